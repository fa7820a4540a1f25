using System.Text;
using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

public class DamagedSaveTests
{
    private const long Noon = 1_778_760_000;

    private static string Encrypted(string json) => EncryptionUtil.Encrypt(json, BuildSettings.Current.savePassPhrase);

    private static IEnumerable<TestCaseData> DamagedTexts =>
        [
            new TestCaseData("not Base64!").SetName("A text that is not Base64"),
            new TestCaseData(Encrypted("{}")[..100]).SetName("A text that is cut"),
            new TestCaseData(Encrypted("{\"walletController\":")).SetName("Half a JSON"),
            new TestCaseData(Encrypted("null")).SetName("JSON without a save"),
            new TestCaseData(Encrypted("{\"friendsController\":{\"specialUsers\":7}}")).SetName("A number in place of a list"),
        ];

    [TestCaseSource(nameof(DamagedTexts))]
    public void ADamagedSaveIsKeptAndTheLastGoodCopyGoesOn(string stored)
    {
        using var game = new TestGame();
        game.Earn(500);
        game.Restart();
        int coins = game.Coins;

        game.StartWithStored(stored);
        game.gameController.Save(async: false);
        game.Top<DamagedSaveVC>().OnRetryPressed();
        game.Scene.Step(frames: 2);
        Assert.That(game.Host.Store.GetText(SaveGameUtil.Key), Is.EqualTo(stored));

        game.Click(game.Top<DamagedSaveVC>().copyButton);
        game.FinishLoading();
        Assert.That(game.Coins, Is.EqualTo(coins));
        // Read byte by byte: the checksum in front of the text may begin like a text of another encoding.
        var kept = Directory.GetFiles(Path.Combine(game.Host.DataFolder, "store"), "localcache_damaged*").Select(File.ReadAllBytes);
        Assert.That(kept.Select(Encoding.Latin1.GetString), Has.Some.EndsWith(stored));
    }

    /// <summary>No value is known that breaks a controller, so one of the last to be handed its record is broken by hand.</summary>
    [Test]
    public void AGameThatIsOnlyHalfLoadedIsNeverSaved()
    {
        using var game = new TestGame();
        game.Earn(500);
        game.Restart();
        int coins = game.Coins;
        string stored = Encrypted(game.SaveWith(save => save.explorationController!.level = 9));

        // It runs when the next scene is composed and has not yet started.
        SynchronizationContext.Current!.Post(_ => game.gameController.dailyRewardsController.rewards.Clear(), null);
        game.StartWithStored(stored);
        Assert.That(game.gameController.LoadFailure, Is.InstanceOf<ArgumentException>());
        game.gameController.Save(async: false);
        Assert.That(game.Host.Store.GetText(SaveGameUtil.Key), Is.EqualTo(stored));

        game.Top<DamagedSaveVC>().OnRetryPressed();
        game.FinishLoading();
        Assert.That((game.Coins, game.gameController.explorationController.level), Is.EqualTo((coins, 9)));
    }

    [Test]
    public void TheCloudsCopyGoesOnAndIsNotWrittenOverByANewGame([Values] bool beginsAnew)
    {
        using var game = new TestGame();
        game.Earn(500);
        int coins = game.Coins;
        game.gameController.Save(async: false);
        game.FinishUpload();
        game.gameController.playfabController.WriteSaveGame();
        game.FinishUpload();

        game.StartWithStored("damaged");
        var damaged = game.gameController;
        if (beginsAnew)
        {
            game.Top<DamagedSaveVC>().OnNewGamePressed();
            game.Top<GeneralDialogVC>().OnYesPressed();
            game.FinishLoading();
            game.gameController.characterController.wasCharacterSetup = true;
            game.Click(game.WaitFor<MergeConflictVC>().serverCell.useButton);
            damaged = game.gameController;
        }
        else
            game.Top<DamagedSaveVC>().OnCloudPressed();
        game.Scene.StepUntil(() => game.gameController != damaged);
        Assert.That(game.Coins, Is.EqualTo(coins));
    }

    [Test]
    public void WithoutACloudCopyThatItCanPlayTheOtherWaysRemain([Values] bool hasNewerCopy)
    {
        using var game = new TestGame();
        if (hasNewerCopy)
        {
            game.FinishUpload();
            string newer = game.SaveWith(save => save.gameController!.gameStateVersion = SaveGameData.GetMostRecentVersion() + 1);
            game.Await(game.Backend.UpdateUserData(SaveCopy.CloudRecord, CompressUtil.CompressString(newer)));
        }
        else
            game.Host.Store.Delete("cdid");
        game.StartWithStored("damaged");
        game.Top<DamagedSaveVC>().OnCloudPressed();
        game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
        Assert.That(game.TopScreen, Is.InstanceOf<DamagedSaveVC>());

        var spinner = game.gameController.hudVC.simpleLoadingScreenVc;
        spinner.Show(game);
        spinner.Hide(game);
        Assert.That(spinner.Active, Is.False, "nobody waits any more");
    }

    [Test]
    public void ABannedPlayerWhoAsksForTheCloudsCopyCanReadWhy()
    {
        using var game = new TestGame();
        game.Backend.SetBanned(game.gameController.playfabController.uid, true);
        game.StartWithStored("damaged");
        game.Top<DamagedSaveVC>().OnCloudPressed();
        game.WaitFor<GeneralDialogVC>();
        Assert.That(game.gameController.hudVC.simpleLoadingScreenVc.Active, Is.False);
    }

    [TestCase("localcache_v1.entry", "cut", false)]
    [TestCase("localcache_v1.entry", "flip", false)]
    [TestCase("localcache_v1.*", "empty", true)]
    [TestCase("localcache_v1.*", "delete", true)]
    [TestCase("backend.sqlite*", "cut", false)]
    [TestCase("backend.sqlite*", "flip", false)]
    [TestCase("title-data.json", "cut", false)]
    [TestCase("cdid.*", "flip", false)]
    public void DamagedFilesCostNoProgress(string files, string damage, bool asksPlayer)
    {
        var options = new Options { DataFolder = Directory.CreateTempSubdirectory("vornhollow").FullName };
        using (var first = new HeadlessGame(options))
        {
            first.Start(Noon);
            first.gameController.explorationController.level = 9;
            first.Restart();
            first.gameController.Save(async: false);
        }
        foreach (string path in Directory.GetFiles(options.DataFolder, files, SearchOption.AllDirectories))
        {
            byte[] bytes = File.ReadAllBytes(path);
            if (damage == "flip")
                bytes[10] ^= 0xFF;
            File.WriteAllBytes(
                path,
                damage switch
                {
                    "cut" => bytes[..(bytes.Length / 2)],
                    "empty" => [],
                    _ => bytes,
                }
            );
            if (damage == "delete")
                File.Delete(path);
        }

        using (var game = new HeadlessGame(options))
        {
            bool wasAsked = false;
            game.Host.StartsWithoutMap = true;
            game.Scene.Step();
            game.Scene.StepUntil(() =>
            {
                var top = game.gameController.navigationController.GetTopMostViewController();
                wasAsked |= top is DamagedSaveVC;
                (top as DamagedSaveVC)?.OnCopyPressed();
                (top as GeneralDialogVC)?.OnYesPressed();
                return !game.gameController.IsLoading;
            });
            Assert.That((game.gameController.explorationController.level, wasAsked), Is.EqualTo((9, asksPlayer)));
        }
        Directory.Delete(options.DataFolder, recursive: true);
    }

    [Test, Platform(Exclude = "Win", Reason = "there only files are protected")]
    public void ACopyFromAWriteProtectedBackupIsPlayedOn()
    {
        var options = new Options { DataFolder = Directory.CreateTempSubdirectory("vornhollow").FullName };
        Directory.CreateDirectory(Path.Combine(options.DataFolder, "cache", "figures"));
        string letters = Directory.CreateDirectory(Path.Combine(options.DataFolder, "the player's own letters")).FullName;
        using (new HeadlessGame(options)) { }
        Assert.That(Protected(), Is.Empty);
        foreach (string path in Everything())
            File.SetAttributes(path, File.GetAttributes(path) | FileAttributes.ReadOnly);

        using (new HeadlessGame(options))
            Assert.That(Protected(), Is.EqualTo([letters]));
        File.SetAttributes(letters, FileAttributes.Normal);
        Directory.Delete(options.DataFolder, recursive: true);

        string[] Everything() =>
            [options.DataFolder, .. Directory.GetFileSystemEntries(options.DataFolder, "*", SearchOption.AllDirectories)];
        IEnumerable<string> Protected() => Everything().Where(path => File.GetAttributes(path).HasFlag(FileAttributes.ReadOnly));
    }
}

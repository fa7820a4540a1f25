using System.Globalization;

namespace Vornhollow.Game.Tests;

public class ConfigTests
{
    [Test]
    public void MissingSwitchesAreOffButMissingAndUnreadableNumbersStay()
    {
        using var game = new TestGame();
        var config = game.gameController.configController;
        config.Apply(new Dictionary<string, string> { ["bossFightCooldown"] = "60", ["bossFightRewardXpMultiplier"] = "1.5" });
        config.Apply(
            new Dictionary<string, string>
            {
                ["featureWeatherEnabled"] = " TRUE ",
                ["featureGuildsEnabled"] = "true",
                ["platformAzureEnabled"] = "false",
                ["useOsmBackup"] = "yes",
                ["launchDialogEnabled"] = "true",
                ["bossFightRewardXpMultiplier"] = "NaN",
            }
        );

        Assert.That(config.featureWeatherEnabled, Is.True);
        Assert.That(
            new[]
            {
                config.featureBossesEnabled,
                config.featureGuildsEnabled,
                config.featureChatEnabled,
                config.useOsmBackup,
                config.launchDialogEnabled,
            },
            Is.All.False
        );
        Assert.That(
            (config.bossFightCooldown, config.bossFightRewardXpMultiplier, config.interSaveMinuteDelay),
            Is.EqualTo((60, 1.5f, 15))
        );
    }

    [Test]
    public void TheLanguageIsThePlayersChoiceOrElseTheComputers()
    {
        using var game = new TestGame();
        string[] computers = ["pt-BR", "de-AT", "zh-HK", "zh-Hans-CN", "fi-FI"];
        Assert.That(computers.Select(LanguageOn), Is.EqualTo(new[] { "pt-BR", "de", "zh-TW", "zh-CN", "en" }));
        game.gameController.settingsController.ChooseLanguage(Language.English);
        Assert.That(computers.Select(LanguageOn), Is.All.EqualTo("en"));

        string LanguageOn(string computer) => SettingsController.GetLanguage(game.Host.Store, new CultureInfo(computer)).Code;
    }
}

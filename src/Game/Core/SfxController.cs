namespace Vornhollow.Game;

/// <summary>Plays the one tune that fits the place, and short sounds over it. Both are names of content/scores.</summary>
public class SfxController : Controller
{
    public readonly string upperLoop = "upper",
        underLoop = "under",
        battleLoop = "battle",
        cityLoop = "settlement";
    public readonly string eatSfx = "Eat",
        drinkSfx = "Drink",
        teleportSfx = "Teleport";
    public readonly string swordHitSfx = "SwordHit",
        bowHitSfx = "BowHit",
        magicHitSfx = "MagicHit";
    public readonly string[] enemyHitSfx = ["CreatureGrunt", "CreatureYelp", "CreatureScreech"];
    public string? currentBgLoop;
    public bool bgLoopEnabled;

    private string? currentVersion;

    public bool AreEffectsOn => gameController.settingsController.sfxEnabled;

    private SoundBoard Sounds => gameController.host.Sounds;

    /// <param name="version">Such as "night", for tunes that have one.</param>
    public void StartBgLoop(string loop, string? version = null)
    {
        currentBgLoop = loop;
        currentVersion = version;
        Sounds.PlayMusic(bgLoopEnabled ? loop : null, version);
    }

    public void SetBgLoop(bool isOn)
    {
        if (bgLoopEnabled == isOn)
            return;
        bgLoopEnabled = isOn;
        if (currentBgLoop != null)
            StartBgLoop(currentBgLoop, currentVersion);
    }

    /// <param name="pan">−1 is left, 1 is right.</param>
    public void Play(string effect, float pan = 0, float volume = 1)
    {
        if (AreEffectsOn)
            Sounds.Play(effect, pan, volume);
    }

    /// <summary>A few bars for a great moment: "Victory", "LevelUp" … They are music, and silent with it.</summary>
    public void PlayStinger(string name)
    {
        if (bgLoopEnabled)
            Sounds.PlayStinger(name);
    }

    public void PlayRandomEnemyHitSfx() => Play(enemyHitSfx[RandomUtil.Next(enemyHitSfx.Length)]);

    public void PlayClick() => Play("Click");

    public void PlayCollect() => Play("Collect");

    public void PlaySuccess() => Play("Success");

    public void PlayCoins() => Play("Coins");

    public void PlayChestOpen() => Play("ChestOpen");

    public void PlayLockpickBreak() => Play("LockpickBreak");

    public void PlayFishingRod() => Play("FishingRod");
}

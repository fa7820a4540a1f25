namespace Vornhollow.Game;

/// <summary>The gnome's day and the gifts he gives only once, between sessions.</summary>
public class GnomeControllerSaveData
{
    public string? currentDay;
    public bool activeDayCompleted;
    public int activeGnomeRewardType;
    public bool wasSPClaimed,
        wasSTClaimed;
}

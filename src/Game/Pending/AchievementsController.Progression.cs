namespace Vornhollow.Game;

public partial class AchievementsController
{
    public void CheckStats() { }
    public void CheckInventory() { }
    public void CheckPlayerLevel() { }
    public void CheckCompanions() { }
}

namespace Vornhollow.Game;

public partial class MonthlyChallengesController { public void OnMovedDistance(int distance) { } }

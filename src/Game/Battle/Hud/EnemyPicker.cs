namespace Vornhollow.Game;

/// <summary>The mark on an opponent who can be picked. It takes the click on him and on his panel.</summary>
public class EnemyPicker : WorldPanel
{
    public Button button = null!;
    public Icon keyIcon = null!;

    /// <param name="isLeft">Which arrow key picks him too.</param>
    public void Setup(Vector3 heart, bool isLeft, Action onPressed)
    {
        Point = heart;
        keyIcon.Rotation = isLeft ? -90 : 90;
        button.Click = onPressed;
    }

    [Sample]
    private void Left() => Setup(default, isLeft: true, () => { });
}

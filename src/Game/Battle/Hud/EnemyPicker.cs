namespace Vornhollow.Game;

/// <summary>The mark on an opponent who can be picked. It takes the click on him and on his panel.</summary>
public class EnemyPicker : WorldPanel
{
    /// <summary>The two stand close together: towards the other, a click counts only half the way.</summary>
    private const float InnerInset = 66;

    public Button button = null!;
    public Icon keyIcon = null!;

    /// <param name="isLeft">Which arrow key picks him too.</param>
    public void Setup(Vector3 heart, bool isLeft, Action onPressed)
    {
        Point = heart;
        keyIcon.Rotation = isLeft ? -90 : 90;
        button.SetLeft(isLeft ? 0 : InnerInset);
        button.SetRight(isLeft ? InnerInset : 0);
        button.Click = onPressed;
    }

    [Sample]
    private void Left() => Setup(default, isLeft: true, () => { });
}

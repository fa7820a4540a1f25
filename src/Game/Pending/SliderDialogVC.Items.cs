namespace Vornhollow.Game;

public enum SliderDialogMode { Delete, Shells }

public class SliderDialogVC : ViewController
{
    public void Setup(Item item, SliderDialogMode mode, string title, string description, string confirm, string back, int min, int max, int start, Action<bool, int> e, bool hideValue) { }
}

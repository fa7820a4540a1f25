namespace Vornhollow.Game;

/// <summary>Steps through the symbols and colours of a badge. Only confirming hands it back.</summary>
public class GuildBadgeEditorVC : GuildScreenVC
{
    public GuildBadge badge = null!;
    public Stepper templateStepper = null!,
        fgStepper = null!,
        bgStepper = null!;
    public Button confirmButton = null!,
        cancelButton = null!;

    private GuildBadgeEditorVCListener? listener;

    public void Setup(int badgeIdx, int fgColorIdx, int bgColorIdx, GuildBadgeEditorVCListener? listener)
    {
        this.listener = listener;
        Fill(templateStepper, Guild.guidIcons.Count, badgeIdx);
        Fill(fgStepper, GuildController.BadgeColourCount, fgColorIdx);
        Fill(bgStepper, GuildController.BadgeColourCount, bgColorIdx);
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GuildBadgeEditorOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GuildBadgeEditorCancelPressed");

    private static void Fill(Stepper stepper, int count, int chosen)
    {
        stepper.Choices = [.. Enumerable.Range(1, count).Select(number => $"{number}/{count}")];
        stepper.Show(chosen >= 0 && chosen < count ? chosen : 0);
    }

    private void OnStepped(int chosen)
    {
        Click();
        RefreshDisplay();
        badge.Play("beat");
    }

    private void OnConfirmPressed()
    {
        listener?.OnBadgeUpdated(templateStepper.Selected, fgStepper.Selected, bgStepper.Selected);
        CloseWithClick("GuildBadgeEditorConfirmPressed");
    }

    private void RefreshDisplay() => badge.Show(templateStepper.Selected, fgStepper.Selected, bgStepper.Selected);

    [Sample]
    private void Dragon() => Setup(2, 14, 4, null);
}

/// <summary>The screen that has opened a <see cref="GuildBadgeEditorVC"/>.</summary>
public interface GuildBadgeEditorVCListener
{
    void OnBadgeUpdated(int badgeIdx, int fgColorIdx, int bgColorIdx);
}

namespace Vornhollow.Game;

/// <summary>Covers everything with a spinner while a service is asked. Calls are not counted: one Hide ends it.</summary>
public class SimpleLoadingScreenVC : Widget
{
    public void Show() => Active = true;

    public void Hide() => Active = false;
}

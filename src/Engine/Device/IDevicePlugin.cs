namespace Vornhollow.Engine;

/// <summary>The game's own piece of the device, which knows where north is.</summary>
public interface IDevicePlugin
{
    /// <param name="onCompassUpdate">In place of whoever listened before. Hears each new heading, as degrees with a decimal point.</param>
    void Initialize(Action<string> onCompassUpdate);

    void InitializeAfterFirstLocationReceived();
    void OnPause();
    void OnResume();

    // These two only show a developer that calls arrive.
    void Toast(string text);
    int Add(int first, int second);
}

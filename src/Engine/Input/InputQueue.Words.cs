using System.Text;
using SDL;
using static SDL.SDL3;

namespace Vornhollow.Engine;

// Enter, or a click on "Send", ends the word that an input method still holds, and often arrives before it. Then it waits for the word,
// together with all that follows. Who types without an input method never waits.
public sealed unsafe partial class InputQueue
{
    private const double LateSeconds = .1,
        MomentSeconds = .05;

    /// <summary>Where the word belongs that is waited for. The game hears of what stands behind it only when the word has come.</summary>
    private int? wordPlace;
    private double waitsUntil;

    /// <summary>Until then the input method may send the word that it shows, or has shown until a moment ago.</summary>
    private double wordComesUntil;
    private string shownWord = "";
    private bool isBrokenOff;

    /// <summary>It counted as it was shown. On a busy computer it may still come, and must not be written twice.</summary>
    private string countedWord = "";

    private static double Now => SDL_GetTicksNS() / 1e9;

    /// <summary>Call it when all that has happened is in. A word that the player has erased never comes.</summary>
    internal void EndLongWait()
    {
        if (wordPlace == null || Now < waitsUntil)
            return;
        if (isBrokenOff)
        {
            ShowWord(new TextComposed(Now, ""));
            TakeWord(new TextTyped(Now, shownWord));
            countedWord = shownWord;
        }
        wordPlace = null;
    }

    private void ShowWord(TextComposed word)
    {
        events.Insert(wordPlace ?? events.Count, word);
        wordPlace++;
        if (word.Text != "")
            (shownWord, countedWord) = (word.Text, "");
        wordComesUntil = word.Text != "" ? double.PositiveInfinity : Math.Min(wordComesUntil, Now + MomentSeconds);
    }

    private void TakeWord(TextTyped word)
    {
        if (word.Text != countedWord)
            events.Insert(wordPlace ?? events.Count, word);
        countedWord = "";
        wordPlace = null;
        ForgetWord();
    }

    private void ForgetWord()
    {
        wordComesUntil = 0;
        isBrokenOff = false;
    }

    /// <summary>For what may send the text, or lead away from where the word belongs.</summary>
    private void WaitForWord()
    {
        if (wordPlace != null || Now >= wordComesUntil || !SDL_TextInputActive(window))
            return;
        wordPlace = events.Count;
        waitsUntil = Now + LateSeconds;
    }

    /// <summary>
    /// On X11 an input method hears of no click and would carry its word along. When it has to begin anew, it sends the word. But SDL makes it
    /// begin twice, which often costs the word; then it counts as it was shown. The accent that stands for a dead key, or the dot for
    /// Compose, is no word.
    /// </summary>
    private void EndWordByClick()
    {
        if (
            !double.IsInfinity(wordComesUntil)
            || !shownWord.EnumerateRunes().Any(Rune.IsLetterOrDigit)
            || !SDL_TextInputActive(window)
            || !OperatingSystem.IsLinux()
            || SDL_GetCurrentVideoDriver() == "wayland"
        )
            return;
        WaitForWord();
        isBrokenOff = true;
        SDL_StopTextInput(window);
        SDL_StartTextInput(window);
    }

    private static bool LeadsAway(Key key) =>
        key is Key.Enter or Key.KeypadEnter or Key.Escape or Key.Tab or Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End;
}

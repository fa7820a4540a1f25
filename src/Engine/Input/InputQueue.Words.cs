using System.Text;
using SDL;
using static SDL.SDL3;

namespace Vornhollow.Engine;

// Enter, or a click on "Send", ends the word that an input method still holds, and often arrives before it. Then it waits for the word,
// together with all that follows. Who types without an input method never waits.
public sealed unsafe partial class InputQueue
{
    private const double LateSeconds = .1,
        MomentSeconds = .05,
        SecondsBehindShortcut = .02; // whoever types fast erases a Japanese word with Ctrl+H soon after that

    /// <summary>Where the word belongs that is waited for. The game hears of what stands behind it only when the word has come.</summary>
    private int? wordPlace;
    private double waitsUntil;

    /// <summary>Until then the input method may send the word that it shows, or has shown until a moment ago.</summary>
    private double wordComesUntil;
    private string shownWord = "";
    private bool countsAsShown;

    /// <summary>A word that disappears before then was ended by a key with Ctrl or Alt.</summary>
    private double shortcutEndsUntil;

    /// <summary>It counted as it was shown. On a busy computer it may still come, and must not be written twice.</summary>
    private string countedWord = "";

    private static double Now => SDL_GetTicksNS() / 1e9;

    /// <summary>Call it when all that has happened is in. A word that the player has erased never comes.</summary>
    internal void EndLongWait()
    {
        if (wordPlace == null || Now < waitsUntil)
            return;
        if (countsAsShown)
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
        if (word.Text == "" && Now < shortcutEndsUntil)
            KeepWord();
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
        countsAsShown = false;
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
    /// begin twice, which often costs the word.
    /// </summary>
    private void EndWordByClick()
    {
        if (!double.IsInfinity(wordComesUntil) || !KeepWord())
            return;
        SDL_StopTextInput(window);
        SDL_StartTextInput(window);
    }

    /// <summary>
    /// SDL keeps back what an input method sends while Ctrl or Alt is down. The word that such a key ends disappears a moment before or after
    /// it; of a key that erases the word, as Ctrl+H does in Japanese, the game hears nothing.
    /// </summary>
    private void EndWordByShortcut()
    {
        if (double.IsInfinity(wordComesUntil))
            shortcutEndsUntil = Now + SecondsBehindShortcut;
        else
            KeepWord();
    }

    /// <summary>
    /// For what may cost the word on X11, such as a look at another window: if it does not come soon, it counts as it was shown. The accent
    /// that stands for a dead key, or the dot for Compose, is no word.
    /// </summary>
    private bool KeepWord()
    {
        if (
            Now >= wordComesUntil
            || !shownWord.EnumerateRunes().Any(Rune.IsLetterOrDigit)
            || !SDL_TextInputActive(window)
            || !OperatingSystem.IsLinux()
            || SDL_GetCurrentVideoDriver() == "wayland"
        )
            return false;
        WaitForWord();
        return countsAsShown = true;
    }

    private static bool LeadsAway(Key key) =>
        key is Key.Enter or Key.KeypadEnter or Key.Escape or Key.Tab or Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End;
}

namespace Vornhollow.Engine;

// What the keys do: moving the caret, selecting, erasing, the clipboard, the way to the next field.
public partial class InputField
{
    private void Handle(KeyPressed pressed)
    {
        bool selects = pressed.Modifiers.HasFlag(KeyModifiers.Shift);
        switch (pressed)
        {
            case { Key: Key.A, Modifiers: KeyModifiers.Command }:
                anchor = 0;
                caret = Text.Length;
                Repaint();
                break;
            case { Key: Key.V, Modifiers: KeyModifiers.Command }:
                Insert(InputQueue.Clipboard);
                break;
            case { Key: Key.C or Key.X, Modifiers: KeyModifiers.Command } when caret != anchor && !Password:
                InputQueue.Clipboard = Text[From..To];
                if (pressed.Key == Key.X)
                    Insert("");
                break;
            case { Key: Key.Left or Key.Right }:
                // Arabic goes on at the left, also through an English word: turned round there, the caret would not get past it.
                int direction = (pressed.Key == Key.Left) == Layout.StartsRight ? 1 : -1;
                MoveTo(pressed.Modifiers.HasFlag(KeyModifiers.Command) ? WordStep(caret, direction) : Step(direction), selects);
                break;
            case { Key: Key.Up or Key.Down } when Multiline:
                MoveTo(LineStep(pressed.Key == Key.Up ? -1 : 1), selects);
                break;
            case { Key: Key.Tab }:
                FocusNeighbour(selects ? -1 : 1);
                break;
            case { Key: Key.Home }:
                MoveTo(0, selects);
                break;
            case { Key: Key.End }:
                MoveTo(Text.Length, selects);
                break;
            case { Key: Key.Backspace }:
                Erase(-1);
                break;
            case { Key: Key.Delete }:
                Erase(1);
                break;
            case { Key: Key.Enter or Key.KeypadEnter } when Multiline:
                Insert("\n");
                break;
            case { Key: Key.Enter or Key.KeypadEnter } when Submitted != null:
                Submitted();
                break;
            case { Key: Key.Enter or Key.KeypadEnter or Key.Escape }:
                Root!.GiveFocus(null);
                break;
        }
    }

    /// <summary>Goes round the fields that can be seen, in the order in which they stand.</summary>
    private void FocusNeighbour(int direction)
    {
        var fields = FieldsIn(Root!).ToList();
        if (fields.IndexOf(this) is >= 0 and var own)
            fields[(own + direction + fields.Count) % fields.Count].Focus();

        static IEnumerable<InputField> FieldsIn(Widget widget) =>
            widget is InputField field ? [field] : widget.Children.Where(child => child.Active && child.Interactable).SelectMany(FieldsIn);
    }

    private void Erase(int direction)
    {
        if (caret == anchor)
            anchor = Step(direction);
        Insert("");
    }

    /// <summary>Next caret place; never between the two halves of one character.</summary>
    private int Step(int direction)
    {
        int next = Math.Clamp(caret + direction, 0, Text.Length);
        return next > 0 && next < Text.Length && char.IsLowSurrogate(Text[next]) ? next + direction : next;
    }

    /// <summary>The next beginning of a word on that side. A password tells nothing about its words.</summary>
    private int WordStep(int from, int direction)
    {
        int at = from;
        if (direction < 0)
        {
            while (at > 0 && !IsInWord(at - 1))
                at--;
            return StartOfWord(at);
        }
        at = EndOfWord(at);
        while (at < Text.Length && !IsInWord(at))
            at++;
        return at;
    }

    private void SelectWord(int letter)
    {
        anchor = StartOfWord(letter);
        caret = EndOfWord(letter);
        Repaint();
    }

    private int StartOfWord(int letter)
    {
        while (letter > 0 && IsInWord(letter - 1))
            letter--;
        return letter;
    }

    private int EndOfWord(int letter)
    {
        while (letter < Text.Length && IsInWord(letter))
            letter++;
        return letter;
    }

    private bool IsInWord(int letter) =>
        Password || !(char.IsWhiteSpace(Text[letter]) || char.IsPunctuation(Text[letter]) && Text[letter] is not ('\'' or '’'));

    private int LineStep(int direction)
    {
        var here = Layout.CaretAt(caret);
        return Layout.LetterAt(new Vector2(here.Left, here.MidY + direction * here.Height), Text.Length);
    }

    private void MoveTo(int letter, bool selects)
    {
        // Whoever hears of a change may have shortened the text.
        caret = Math.Min(letter, Text.Length);
        if (!selects)
            anchor = caret;
        blink = 0;
        Repaint();
    }
}

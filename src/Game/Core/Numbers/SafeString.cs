namespace Vornhollow.Game;

/// <summary>A text that never lies in memory as it reads.</summary>
public struct SafeString
{
    private readonly int offset = RandomUtil.Range(-1000, 1000);
    private string? str;

    public SafeString(string value) => str = SecureText(value, offset);

    public static implicit operator SafeString(string value) => new(value);

    public static implicit operator string(SafeString value) => value.GetValue();

    public static string SecureText(string str, int offset) => string.Concat(str.Select(letter => (char)(letter + offset)));

    public static string UnSecureText(string str, int offset) => SecureText(str, -offset);

    public readonly string GetValue() => UnSecureText(str ?? "", offset);

    public override readonly string ToString() => GetValue();

    public void Dispose() => str = "";
}

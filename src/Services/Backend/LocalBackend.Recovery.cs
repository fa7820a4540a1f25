using System.Security.Cryptography;

namespace Vornhollow.Services;

// A forgotten password. No mail leaves this machine: the letter is a file.
public sealed partial class LocalBackend
{
    private const int RecoverySeconds = 3600,
        RecoveryPasswordLength = 12;

    /// <summary>None that can be taken for another.</summary>
    private const string PasswordLetters = "abcdefghjkmnpqrstuvwxyz23456789";

    public string Mailbox => Path.Combine(folder, "mailbox");

    /// <summary>An unknown address gets the same answer, and no letter.</summary>
    public Task SendAccountRecoveryEmail(string email, string titleId) =>
        Answer(
            nameof(SendAccountRecoveryEmail),
            () =>
            {
                CheckAddress(email);
                if (FindByEmail(email) is not { } id)
                    return true;
                string password = RandomNumberGenerator.GetString(PasswordLetters, RecoveryPasswordLength);
                database.Execute(
                    "UPDATE accounts SET recovery_hash = $1, recovery_until = $2 WHERE id = $0",
                    id,
                    PasswordHash.Of(password),
                    Now + RecoverySeconds
                );
                WriteLetter(
                    id,
                    $"""
                    To: {email.Trim()}
                    Subject: Your new password for Vornhollow

                    {password}

                    Log in with it within an hour, and it becomes your password.
                    Until then your old one still works.

                    """
                );
                return true;
            }
        );

    /// <summary>The first login with the letter's password makes it the account's.</summary>
    private bool TryRecover(string playerId, string password)
    {
        if (
            !PasswordHash.Matches(
                database.Text("SELECT recovery_hash FROM accounts WHERE id = $0 AND recovery_until >= $1", playerId, Now),
                password
            )
        )
            return false;
        database.Execute("UPDATE accounts SET password_hash = recovery_hash, recovery_hash = NULL WHERE id = $0", playerId);
        return true;
    }

    private string LetterTo(string playerId) => Path.Combine(Mailbox, $"new-password-{playerId}.txt");

    /// <summary>It replaces the last one, whose password is void now.</summary>
    private void WriteLetter(string playerId, string text)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Directory.CreateDirectory(Mailbox);
        using var letter = new StreamWriter(LetterTo(playerId), options);
        letter.Write(text);
    }

    private void DeleteLetter(string playerId)
    {
        if (File.Exists(LetterTo(playerId)))
            File.Delete(LetterTo(playerId));
    }
}

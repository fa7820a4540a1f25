using System.Security.Cryptography;

namespace Vornhollow.Services;

/// <summary>What is kept in place of a password: rounds, salt and a hash that is slow to make.</summary>
internal static class PasswordHash
{
    private const int Rounds = 210_000,
        Bytes = 32;

    public static string Of(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(Bytes);
        return $"{Rounds}:{Convert.ToBase64String(salt)}:{Convert.ToBase64String(Derive(password, salt, Rounds))}";
    }

    public static bool Matches(string? kept, string password) =>
        kept?.Split(':') is [var rounds, var salt, var hash]
        && CryptographicOperations.FixedTimeEquals(
            Derive(password, Convert.FromBase64String(salt), int.Parse(rounds)),
            Convert.FromBase64String(hash)
        );

    private static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, Bytes);
}

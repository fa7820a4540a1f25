using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

namespace Vornhollow.Game;

/// <summary>The stored form of the save: Base64 of salt, vector and the text in Rijndael with blocks of 256 bits.</summary>
public static class EncryptionUtil
{
    private const int BlockBytes = 32,
        Iterations = 1000;

    private static readonly UTF8Encoding StrictUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string Encrypt(string plainText, string passPhrase)
    {
        byte[] salt = Generate256BitsOfRandomEntropy(),
            vector = Generate256BitsOfRandomEntropy();
        return Convert.ToBase64String([
            .. salt,
            .. vector,
            .. Cipher(encrypts: true, passPhrase, salt, vector).DoFinal(Encoding.UTF8.GetBytes(plainText)),
        ]);
    }

    /// <summary>A damaged text or another pass phrase is an <see cref="InvalidDataException"/>.</summary>
    public static string Decrypt(string cipherText, string passPhrase)
    {
        try
        {
            byte[] bytes = Convert.FromBase64String(cipherText);
            if (bytes.Length < 3 * BlockBytes)
                throw new InvalidDataException($"{bytes.Length} bytes are too few for an encrypted text");
            var cipher = Cipher(encrypts: false, passPhrase, bytes[..BlockBytes], bytes[BlockBytes..(2 * BlockBytes)]);
            return StrictUtf8.GetString(cipher.DoFinal(bytes[(2 * BlockBytes)..]));
        }
        catch (Exception e) when (e is FormatException or CryptoException or DataLengthException or DecoderFallbackException)
        {
            throw new InvalidDataException($"The text cannot be decrypted: {e.Message}", e);
        }
    }

    public static byte[] Generate256BitsOfRandomEntropy() => RandomNumberGenerator.GetBytes(BlockBytes);

    private static PaddedBufferedBlockCipher Cipher(bool encrypts, string passPhrase, byte[] salt, byte[] vector)
    {
        byte[] key = Rfc2898DeriveBytes.Pbkdf2(passPhrase, salt, Iterations, HashAlgorithmName.SHA1, BlockBytes);
        var cipher = new PaddedBufferedBlockCipher(new CbcBlockCipher(new RijndaelEngine(8 * BlockBytes)), new Pkcs7Padding());
        cipher.Init(encrypts, new ParametersWithIV(new KeyParameter(key), vector));
        return cipher;
    }
}

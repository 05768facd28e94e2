/*
 * Offers ciphering of byte arrays and texts as static calls, with all the work done by TextCipher.
 * Methods that take a password make a new cipher for each call, while the Default ones and their
 * aliases share TextCipher.Content. The Random pair puts salt bytes in front of the text itself,
 * so a text from one must be read by the other, with the same password.
 */
using System.Security.Cryptography;
using System.Text;

namespace SkilletStorm;

/// <summary>Enciphers and deciphers texts as the content files are. Every failure reaches the caller.</summary>
public static class EncryptUtils
{
    const int SaltLength = 8;

    public static byte[] AES_Encrypt(byte[] bytesToBeEncrypted, byte[] passwordBytes) =>
        new TextCipher(passwordBytes).Encrypt(bytesToBeEncrypted);
    public static byte[] AES_Decrypt(byte[] bytesToBeDecrypted, byte[] passwordBytes) =>
        new TextCipher(passwordBytes).Decrypt(bytesToBeDecrypted);

    public static string EncryptText(string input, string password) => new TextCipher(password).Encrypt(input);
    public static string DecryptText(string input, string password) => new TextCipher(password).Decrypt(input);
    public static string DecryptText(ref string input) => DecryptStringDefault(input);

    public static string EncryptStringDefault(string data) => TextCipher.Content.Encrypt(data);
    public static string EncryptStringDefault2(string data) => EncryptStringDefault(data);
    public static string DecryptStringDefault(string data) => TextCipher.Content.Decrypt(data);
    public static string DecryptStringEditor(string data) => DecryptStringDefault(data);

    /// <summary>Equal texts give different results.</summary>
    public static string EncryptStringRandom(string text, string password) =>
        Convert.ToBase64String(new TextCipher(password).Encrypt([.. GetRandomBytes(), .. Encoding.UTF8.GetBytes(text)]));

    /// <summary>
    /// Drops the first 8 deciphered bytes, which are the salt: "abc" was enciphered as 8 + 3 = 11
    /// bytes, and the last 3 come back. Fewer than 8 deciphered bytes throw.
    /// </summary>
    public static string DecryptStringRandom(string text, string password) =>
        Encoding.UTF8.GetString(new TextCipher(password).Decrypt(Convert.FromBase64String(text))[SaltLength..]);

    public static byte[] GetRandomBytes() => RandomNumberGenerator.GetBytes(SaltLength);
    public static int GetSaltLength() => SaltLength;
}

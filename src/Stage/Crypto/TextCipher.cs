using System.Security.Cryptography;
using System.Text;

namespace Stage;

/// <summary>
/// Enciphers the content's tables, so that they lie in the build and on the file server unreadable to a casual eye.
/// AES-256 in CBC mode; key and vector come from the password alone, so that a text always gives the same file.
/// </summary>
public sealed class TextCipher
{
    const int Rounds = 1000;
    static readonly byte[] salt = Convert.FromHexString(BuildSettings.Get("ContentSalt"));

    /// <summary>The cipher of this build's content.</summary>
    public static TextCipher Content { get; } = new(BuildSettings.Get("ContentPassword"));

    readonly byte[] key, vector;

    public TextCipher(string password) : this(SHA256.HashData(Encoding.UTF8.GetBytes(password))) { }

    public TextCipher(byte[] secret)
    {
        var derived = Rfc2898DeriveBytes.Pbkdf2(secret, salt, Rounds, HashAlgorithmName.SHA1, 48);
        key = derived[..32];
        vector = derived[32..];
    }

    public string Encrypt(string text) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(text)));

    /// <summary>Throws for a text that is damaged or was not enciphered with this password.</summary>
    public string Decrypt(string text) => Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(text)));

    public byte[] Encrypt(byte[] bytes)
    {
        using var aes = NewAes();
        return aes.EncryptCbc(bytes, vector);
    }

    public byte[] Decrypt(byte[] bytes)
    {
        using var aes = NewAes();
        return aes.DecryptCbc(bytes, vector);
    }

    Aes NewAes()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}

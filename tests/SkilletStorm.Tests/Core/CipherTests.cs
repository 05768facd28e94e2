/*
 * Checks the encryption of texts by sending them there and back: the default form gives the same
 * cipher each time, the random one a new cipher, and damaged or foreign input does not give the
 * text back.
 */
using System.Security.Cryptography;

namespace SkilletStorm.Tests.Core;

public sealed class CipherTests
{
    /// <summary>
    /// The lengths are those of Base64 over padded blocks of 16 bytes. 15 bytes fit into one block,
    /// which makes 24 characters; 16 bytes need a second one for the padding, and 32 bytes make 44.
    /// </summary>
    [Theory]
    [InlineData("", 24)]
    [InlineData("fifteen letters", 24)]
    [InlineData("sixteen letters!", 44)]
    [InlineData("""{"name":"Phở – Bánh mì"}""", 44)]
    public void Every_text_comes_back_and_gives_the_same_cipher_each_time(string text, int length)
    {
        var cipher = EncryptUtils.EncryptStringDefault(text);
        Assert.Equal((length, text), (cipher.Length, EncryptUtils.DecryptStringDefault(cipher)));
        Assert.Equal(cipher, EncryptUtils.EncryptStringDefault2(text));
    }

    [Fact]
    public void The_random_form_never_repeats_itself()
    {
        string a = EncryptUtils.EncryptStringRandom("soup", "pot"), b = EncryptUtils.EncryptStringRandom("soup", "pot");
        Assert.NotEqual(a, b);
        Assert.Equal(["soup", "soup"], [EncryptUtils.DecryptStringRandom(a, "pot"), EncryptUtils.DecryptStringRandom(b, "pot")]);
    }

    [Fact]
    public void Damaged_and_foreign_texts_are_refused()
    {
        var cipher = EncryptUtils.EncryptText("a table of the game", "one password");
        Assert.Throws<FormatException>(() => EncryptUtils.DecryptStringDefault("{}"));
        Assert.ThrowsAny<CryptographicException>(() => EncryptUtils.DecryptText(cipher[..20], "one password"));
        string? read = null;
        // A wrong password need not throw, as the padding may look right by chance. Both outcomes
        // pass, as long as the true text does not appear.
        try { read = EncryptUtils.DecryptText(cipher, "another"); }
        catch (CryptographicException) { }
        Assert.NotEqual("a table of the game", read);
    }
}

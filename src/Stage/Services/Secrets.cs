/*
 * Keeps named tokens in memory and in a file enciphered with AES-GCM, under a random key in a
 * second file beside it. The first Get reads the store; each Set that changes something writes the
 * whole store again through Save. Forget only drops the memory, so the next Get reads the disk,
 * while DeleteAll writes an empty store. File faults are logged and not thrown.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Stage;

/// <summary>Sign-in tokens, in an enciphered file of their own that only the owner can read. They outlive a wipe of the settings.</summary>
public static class Secrets
{
    /// <summary>
    /// The store is nonce, tag, then the enciphered text, which is as long as the plain one: 100
    /// bytes of JSON make a file of 128.
    /// </summary>
    const int NonceSize = 12, TagSize = 16;
    /// <summary>
    /// Null means not read yet, an empty map means that there are no tokens.
    /// </summary>
    static Dictionary<string, string>? values;

    static string StorePath => Path.Combine(Files.Data, "secrets.bin");
    static string KeyPath => Path.Combine(Files.Data, "secrets.key");

    public static string? Get(string key) => (values ??= Read()).GetValueOrDefault(key);

    public static void Set(string key, string? value)
    {
        // Get also loads the values, which the lines below rely on. An unchanged value, or null
        // for a missing key, costs no write.
        if (Get(key) == value) return;
        if (value == null) values!.Remove(key);
        else values![key] = value;
        Write();
    }

    internal static void Forget() => values = null;

    internal static void DeleteAll()
    {
        values = [];
        Write();
    }

    static Dictionary<string, string> Read()
    {
        try
        {
            if (!File.Exists(StorePath)) return [];
            var stored = File.ReadAllBytes(StorePath).AsSpan();
            // A file shorter than 28 bytes gives a negative length, and the OverflowException is
            // caught below.
            var plain = new byte[stored.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(File.ReadAllBytes(KeyPath), TagSize);
            // Also checks the tag: a changed file or a different key throws instead of giving
            // wrong text.
            cipher.Decrypt(stored[..NonceSize], stored[(NonceSize + TagSize)..], stored.Slice(NonceSize, TagSize), plain);
            return JsonSerializer.Deserialize<Dictionary<string, string>>(plain) ?? [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or CryptographicException or ArgumentException or OverflowException or JsonException)
        {
            StageLog.Warning($"The sign-in tokens in {StorePath} cannot be read, so the player has to sign in again: {e.Message}");
            return [];
        }
    }

    static void Write()
    {
        try
        {
            Directory.CreateDirectory(Files.Data);
            var key = File.Exists(KeyPath) ? File.ReadAllBytes(KeyPath) : [];
            // The key is saved before the store, so that no store reaches the disk under a key
            // that was not kept.
            if (key.Length != 32) Save(KeyPath, key = RandomNumberGenerator.GetBytes(32));
            var plain = JsonSerializer.SerializeToUtf8Bytes(values);
            var stored = new byte[NonceSize + TagSize + plain.Length];
            // GCM must never see the same nonce twice under one key, so every write draws a new
            // one.
            RandomNumberGenerator.Fill(stored.AsSpan(0, NonceSize));
            using var cipher = new AesGcm(key, TagSize);
            cipher.Encrypt(stored.AsSpan(0, NonceSize), plain, stored.AsSpan(NonceSize + TagSize), stored.AsSpan(NonceSize, TagSize));
            Save(StorePath, stored);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The memory keeps the new values, and the next change tries to write all of them
            // again.
            StageLog.Error($"The sign-in tokens cannot be written to {StorePath}: {e.Message}");
        }
    }

    /// <summary>Whole or not at all, and never readable by others, not even for a moment.</summary>
    static void Save(string path, byte[] bytes)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // The access mode counts only when a file is created; a leftover would keep its old one.
        File.Delete(path + ".new");
        using (var file = new FileStream(path + ".new", options))
        {
            file.Write(bytes);
            // The bytes must be on disk before the move, or a power cut could leave the final name
            // on an incomplete file.
            file.Flush(true);
        }
        File.Move(path + ".new", path, true);
    }
}

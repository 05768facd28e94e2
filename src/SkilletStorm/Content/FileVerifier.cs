using System.Security.Cryptography;

namespace SkilletStorm;

/// <summary>Whether a download is the file that the manifest means.</summary>
public static class FileVerifier
{
    public static bool IsValid(string md5Hash, byte[] data) => GetMd5Hash(data) == md5Hash;

    /// <summary>32 large hexadecimal digits.</summary>
    public static string GetMd5Hash(byte[] data) => Convert.ToHexString(MD5.HashData(data));
}

using System.Security.Cryptography;
using System.Text;

namespace SkilletStorm;

public static class Md5Utils
{
    /// <summary>32 small hexadecimal digits. Caches and the server count a character outside ASCII as "?".</summary>
    public static string CreateMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(input)));
}

using System.Security.Cryptography;
using System.Text;

namespace SkilletStorm;

public static class Md5Utils
{
    /// <summary>32 small hexadecimal digits. Names of caches and the server's checks are made so: a character outside ASCII counts as "?".</summary>
    public static string CreateMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(input)));
}

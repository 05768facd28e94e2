namespace SkilletStorm;

/// <summary>For developers: enciphers and deciphers JSON files by hand. The build does it by itself for all content.</summary>
public sealed class EncryptJsonEditor : Component
{
    /// <summary>Texts of the build, by their paths.</summary>
    public List<string> listJsonFiles = [];

    public void Encrypt() => WriteAll("encrypt", EncryptUtils.EncryptStringDefault);
    public void Decrypt() => WriteAll("decrypt", EncryptUtils.DecryptStringDefault);

    void WriteAll(string folder, Func<string, string> change)
    {
        folder = Path.Combine("Json_Files", folder);
        Directory.CreateDirectory(folder);
        foreach (var path in listJsonFiles)
            File.WriteAllText(Path.Combine(folder, Path.GetFileName(path) + ".json"), change(Content.Get<string>(path)!));
    }

    /// <summary>Enciphers the files of each restaurant in "encrypt_res" where they lie.</summary>
    public void EncyrptRestaurantFolder()
    {
        foreach (var folder in Directory.EnumerateDirectories(Path.Combine(Files.Build, "encrypt_res")))
            foreach (var file in Directory.GetFiles(folder).Where(f => Path.GetExtension(f) == ".json"))
                File.WriteAllText(file, EncryptUtils.EncryptStringDefault(File.ReadAllText(file)));
    }

    public static bool IsBase64Encoded(string str) =>
        str.Replace(" ", "").Length % 4 == 0 && Convert.TryFromBase64String(str, new byte[str.Length], out _);
}

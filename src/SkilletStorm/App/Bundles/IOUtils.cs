namespace SkilletStorm;

/// <summary>Pictures kept on the device, and pictures out of bytes.</summary>
public static class IOUtils
{
    static readonly TimeSpan keptFor = TimeSpan.FromDays(4);

    /// <summary>The folder of avatars. Setting it has no effect.</summary>
    public static string USER_PROFILE_AVATAR
    {
        get => Path.Combine(Files.Data, "user_datas");
        set { }
    }

    /// <summary>Replaces a file of that name. Neither name may lead out of the data folder.</summary>
    public static void SaveCache(string folderPath, string fileName, byte[] bytes)
    {
        var path = Own(Path.Combine(folderPath, fileName));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".part", bytes);
        File.Move(path + ".part", path, true); // never half a file under its name
    }

    public static byte[] LoadCache(string savePath) => File.ReadAllBytes(savePath);

    public static Sprite LoadSpriteFromCache(string assetPath) => CreateSpriteFromBytes(LoadCache(assetPath));

    /// <summary>PNG or JPEG.</summary>
    public static Sprite CreateSpriteFromBytes(byte[] bytes)
    {
        var texture = Texture.FromImage(bytes) ?? new Texture(2, 2);
        return new Sprite(texture, new Box(0, 0, texture.Width, texture.Height), new(0.5f));
    }

    /// <summary>Removes the files of a folder that were made four days ago or earlier.</summary>
    public static void ClearCacheFiles(string assetPath)
    {
        if (!Directory.Exists(assetPath)) return;
        try
        {
            foreach (var file in Directory.GetFiles(assetPath))
                if (Clock.Utc - File.GetCreationTimeUtc(file) >= keptFor) File.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            StageLog.Error("ClearCacheFiles : " + exception.Message);
        }
    }

    public static void DeleteFolder(string path)
    {
        if (Directory.Exists(path)) Directory.Delete(Own(path), true);
    }

    public static void DeleteFile(string path)
    {
        if (File.Exists(path)) File.Delete(Own(path));
    }

    /// <summary>Takes whole paths below the data folder, and paths as seen from it.</summary>
    static string Own(string path)
    {
        var relative = Path.IsPathRooted(path) ? Path.GetRelativePath(Files.Data, path) : path;
        return Files.Inside(Files.Data, relative) is { } own && !string.IsNullOrEmpty(relative) && relative != "."
            ? own
            : throw new UnauthorizedAccessException($"{path} lies outside of the game's data");
    }
}

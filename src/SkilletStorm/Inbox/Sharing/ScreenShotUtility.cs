namespace SkilletStorm;

/// <summary>Pictures of a part of the screen. Without a window there are none.</summary>
public static class ScreenShotUtility
{
    /// <summary>What the player sees inside a rectangle.</summary>
    public static void GetScreenShot(Node rect, Action<Texture?> callback) => Take(rect, null, callback);

    /// <summary>The rectangle's own branch on a clear ground, without what lies behind it or over it.</summary>
    public static void GetScreenShotEx(Node rect, Action<Texture?> callback)
    {
        rect.Active = true;
        Take(rect, rect, callback);
    }

    static void Take(Node rect, Node? alone, Action<Texture?> callback)
    {
        var corners = rect.WorldCorners;
        Vector2 from = Screen.FromWorld(new(corners.LowerLeft, 0)), to = Screen.FromWorld(new(corners.UpperRight, 0));
        App.TakePicture(screen => callback(screen == null ? null : Cut(screen, from, to)), alone);
    }

    /// <summary>The window has the screen in its middle, in a size of its own.</summary>
    static Texture Cut(Texture window, Vector2 from, Vector2 to)
    {
        var scale = Math.Min(window.Width / Screen.Width, window.Height / Screen.Height);
        var bars = new Vector2(window.Width - Screen.Width * scale, window.Height - Screen.Height * scale) / 2;
        Vector2 low = bars + from * scale, high = bars + to * scale;
        int left = Math.Clamp((int)MathF.Round(low.X), 0, window.Width - 1), bottom = Math.Clamp((int)MathF.Round(low.Y), 0, window.Height - 1),
            width = Math.Clamp((int)MathF.Round(high.X - low.X), 1, window.Width - left),
            height = Math.Clamp((int)MathF.Round(high.Y - low.Y), 1, window.Height - bottom);
        var all = window.Pixels;
        var pixels = new Color32[width * height];
        for (var y = 0; y < height; y++) Array.Copy(all, (bottom + y) * window.Width + left, pixels, y * width, width);
        return new Texture(width, height) { Pixels = pixels };
    }

    /// <returns>The path of the file in the data folder, if it was written.</returns>
    public static string? Write(Texture? picture, string name)
    {
        if (picture == null) return null;
        var file = Path.Combine(Files.Data, name);
        try
        {
            File.WriteAllBytes(file, picture.ToPng());
            return file;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"The picture could not be written: {exception.Message}");
            return null;
        }
    }
}

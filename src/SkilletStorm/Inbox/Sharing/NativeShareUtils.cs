namespace SkilletStorm;

/// <summary>What the player shows to friends outside the game: a text, or a text with a picture of the screen.</summary>
public static class NativeShareUtils
{
    const string Title = "Skillet Storm", Picture = "screenshot.png";

    /// <summary>A picture is being taken.</summary>
    static bool isProcessing;

    static NativeShareUtils() => StageHost.Stopped += () => isProcessing = false;

    /// <summary>Invites somebody.</summary>
    public static void ShareTextMsg(string message)
    {
        Services.Sharing.Share(Title, message, null, _ => { });
        DailyQuestManager.TrackInviteFriend();
    }

    public static void ShareTextMsgWithTexture(string title, string message, string? file) => Services.Sharing.Share(title, message, file, _ => { });

    /// <summary>Shares a part of the screen. Where no picture can be taken, the text goes alone.</summary>
    public static void ShareScreenShot(Node rect, string title, string message)
    {
        if (isProcessing) return;
        isProcessing = true;
        GetScreenShot(rect, picture =>
        {
            isProcessing = false;
            ShareTextMsgWithTexture(title, message, picture == null ? null : Write(picture));
        });
    }

    static string? Write(Texture picture)
    {
        var file = Path.Combine(Files.Data, Picture);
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

    /// <summary>What the player sees inside a rectangle.</summary>
    public static void GetScreenShot(Node rect, Action<Texture?> callback)
    {
        var corners = rect.WorldCorners;
        Vector2 from = Screen.FromWorld(new(corners.LowerLeft, 0)), to = Screen.FromWorld(new(corners.UpperRight, 0));
        App.TakePicture(screen => callback(screen == null ? null : Cut(screen, from, to)));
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
}

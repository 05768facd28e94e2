namespace SkilletStorm;

/// <summary>
/// The film before a server popup. The game has no decoder, so a video file is a bundle with a template "Video" that moves by itself and has
/// this component.
/// </summary>
public sealed class EventPopupVideo : Component
{
    const string Template = "Video";

    [FromTemplate] Node picture = null!;
    [FromTemplate] float seconds = 3;

    /// <summary>A file that is not there, or is no film, shows nothing.</summary>
    public static void Play(string? file)
    {
        if (!File.Exists(file) || Bundle.Open(file) is not { } bundle) return;
        if (bundle.Get<Node>(Template) is { } film && film.Get<EventPopupVideo>() != null) film.Copy(null);
        bundle.Close();
    }

    protected override void OnCreated()
    {
        var fit = Node.Area.Size / picture.Area.Size;
        picture.LocalScale = new(MathF.Min(fit.X, fit.Y));
        Tween.Delay(seconds, Node.Destroy).InRealTime().For(this);
    }
}

namespace SkilletStorm;

/// <summary>Clouds, hills and a lock before an island; they part when it opens.</summary>
public sealed class EffectUnlockRestaurant : Component
{
    const float ClosesSeconds = 0.1f;

    [FromTemplate] Node cloudRight = null!, cloudLeft = null!, grassLeft = null!, grassRight = null!;
    [FromTemplate] Skeleton spineLock = null!;
    [FromTemplate] Image imgBg = null!;
    [FromTemplate] float timeRunEffect = 2;

    (Node Part, Vector2 Closed, Vector2 Open)[] Curtain =>
    [
        (cloudLeft, new(-533, 298), new(-965, 570)), (cloudRight, new(533, 298), new(965, 570)),
        (grassLeft, new(-397, -326), new(-1007, -545)), (grassRight, new(400, -326), new(1007, -545)),
    ];

    /// <summary>The whole curtain is as much larger as the screen is, so that it has no gaps.</summary>
    static float Zoom => Math.Max(Screen.Width / Screen.HeartWidth, Screen.Height / Screen.HeartHeight);

    public void SetStatusMapNormal()
    {
        foreach (var (part, closed, _) in Curtain) (part.LocalPosition, part.LocalScale) = (new(closed * Zoom, 0), new(Zoom));
        PlayLock("Lock_Idle", true);
        imgBg.FadeTo(ClosesSeconds, 1);
    }

    /// <param name="isUnlock">The lock springs open; otherwise it is just gone.</param>
    public void RunEffectUnlock(bool isUnlock)
    {
        foreach (var (part, _, open) in Curtain) part.MoveLocal(timeRunEffect, open.X * Zoom, open.Y * Zoom).InRealTime();
        if (isUnlock) PlayLock("Lock_Unlock", false);
        else spineLock.Node.Active = false;
        imgBg.FadeTo(timeRunEffect, 0).InRealTime().Finally(() => Node.Active = false);
    }

    void PlayLock(string animation, bool loop)
    {
        spineLock.Node.Active = true;
        spineLock.Restart();
        spineLock.Play(animation, loop);
    }
}

namespace SkilletStorm;

/// <summary>An arc of levels that rises from the lower edge of the map.</summary>
public sealed class PopupChooseLevel : Component
{
    const float Hidden = 70, Dipped = 100, Risen = 370;

    [FromTemplate] Node strip = null!;
    [FromTemplate] ScrollPopupChooseLevel scrollLevel = null!;

    /// <summary>It dips first, and changes its levels out of sight.</summary>
    public void ShowPopupChooseLevel()
    {
        Node.Active = true;
        Move(0.8f, Dipped).OnDone(() =>
        {
            scrollLevel.OnChangeRestaurant();
            Move(1, Risen);
        });
    }

    public void HidePopupChooseLevel() => Move(1, Hidden);

    Tween Move(float seconds, float y)
    {
        Tween.KillAll(strip);
        return strip.MoveLocal(seconds, 0, y).InRealTime();
    }
}

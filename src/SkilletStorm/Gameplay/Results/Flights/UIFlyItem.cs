/*
 * Copies an item from its template, flies it to the target and hides the popup after telling the
 * caller.
 */
using KD.Event.Common;

namespace SkilletStorm;

/// <summary>Shows what a win has brought for the one-hour race. It closes by itself.</summary>
public sealed class UIFlyItem : FlightPopup
{
    [FromTemplate] Node startPosObj = null!, flyItemPrefab = null!;

    public void Fly(Action? onFinish, Destination targetFlyPos)
    {
        var copy = flyItemPrefab.Copy(root ?? Node);
        UIUtils.Reset(copy);
        var item = copy.Get<FlyItem>()!;
        // Hidden before the load starts, so that a sprite delivered at once can still switch it
        // on.
        copy.Active = false;
        ResourceManager.LoadSpriteFromCommonAtlas("collectible", sprite =>
        {
            // The sprite may come after the item is gone.
            if (!item.IsAlive()) return;
            copy.Active = true;
            item.Setup(sprite);
        });
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Tik_Tok);
        item.PlayAnimationCollect(startPosObj.WorldPosition, targetFlyPos, () =>
        {
            onFinish?.Invoke();
            OnHide();
        });
    }
}

/*
 * Draws a sticker either as a picture or as a skeleton animation. Both public Show overloads
 * reduce their record to the same plain values and pass them to the private one, which switches
 * each of the two nodes on only if its resource was found.
 */
namespace SkilletStorm;

/// <summary>A sticker, still or moving: the style "sticker".</summary>
public sealed class StickerView : Component
{
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Skeleton moving = null!;

    /// <summary>
    /// A null sticker becomes type 0 with an empty name, scale 1 and no offset.
    /// </summary>
    public void Show(SocialSticker? sticker) =>
        Show((STICKER_TYPE)(sticker?.type ?? 0), sticker?.resource ?? "", sticker?.anim_name, sticker?.scale ?? 1, sticker?.pos_x ?? 0, sticker?.pos_y ?? 0);

    /// <summary>The one that a page is known by.</summary>
    public void Show(SocialStickerCate page) => Show((STICKER_TYPE)page.type, page.icon ?? "", page.anim_name, page.scale, page.pos_x, page.pos_y);

    /// <summary>One that this game does not know stays away.</summary>
    void Show(STICKER_TYPE type, string name, string? animation, float scale, float x, float y)
    {
        imgIcon.Sprite = type == STICKER_TYPE.IMAGE ? ResourceManager.LoadChatStickerSprite(name) : null;
        imgIcon.Node.Active = imgIcon.Sprite != null;
        var data = type == STICKER_TYPE.IMAGE ? null : ResourceManager.LoadChatStickerSkeleton(name);
        moving.Node.Active = data != null;
        imgIcon.Node.AnchorOffset = moving.Node.AnchorOffset = new(x, y);
        // The same skeleton again leaves here, so a running animation is not started over and its
        // scale is kept.
        if (data == null || moving.Data == data) return;
        moving.Node.LocalScale = new(scale, scale, 1);
        moving.Data = data;
        // Without a configured name the skeleton's first animation plays.
        moving.Play(animation ?? data.Animations[0].Name, true);
    }
}

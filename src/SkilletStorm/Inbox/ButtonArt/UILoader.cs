/*
 * Looks up a sprite and skeleton data by name in the static maps of ListUILoader, once, when the
 * component is created; a picture that enters the maps later does not reach a button that already
 * exists.
 */
namespace SkilletStorm;

/// <summary>Gives a button the picture that the server has for it.</summary>
public sealed class UILoader : Component
{
    public string imageName = "", skeletonName = "";
    public Image? imgButton;
    public Skeleton? skeletonIcon;

    public static Sprite? GetSpriteName(string name) => ListUILoader.ListSpriteMap.GetValueOrDefault(name);

    public static SkeletonData? GetSkeletonName(string name) => ListUILoader.ListSkeletonMap.GetValueOrDefault(name);

    protected override void OnCreated()
    {
        if (imgButton != null && GetSpriteName(imageName) is { } sprite) imgButton.Sprite = sprite;
        if (skeletonIcon != null && GetSkeletonName(skeletonName) is { } data) skeletonIcon.Data = data;
    }
}

namespace SkilletStorm;

/// <summary>Two avatars that run upwards without end, each with the next picture when it comes from below again.</summary>
public sealed class VerticalCarouselRunningEffect : Component
{
    const int Avatars = 19;
    /// <summary>Where the leading picture leaves.</summary>
    public float yLocalToLost;
    public float distance;
    public float speed = 5;
    public Image item_1 = null!, item_2 = null!;
    Image headItem = null!;
    int curSpriteIdx = 2;

    protected override void OnFirstFrame()
    {
        Show(item_1, 1);
        Show(item_2, 2);
        headItem = item_1;
    }

    protected override void OnFrame()
    {
        var other = headItem == item_1 ? item_2 : item_1;
        if (headItem.Node.LocalPosition.Y >= yLocalToLost)
        {
            curSpriteIdx = curSpriteIdx % Avatars + 1;
            Show(headItem, curSpriteIdx);
            (headItem, other) = (other, headItem);
        }
        headItem.Node.LocalPosition = new(0, headItem.Node.LocalPosition.Y + speed * Clock.Delta, 0);
        other.Node.LocalPosition = new(0, headItem.Node.LocalPosition.Y - distance, 0);
    }

    static void Show(Image item, int avatar) => item.Sprite = Content.Get<Sprite>($"userAvatarAtlas/avt_{avatar}");
}

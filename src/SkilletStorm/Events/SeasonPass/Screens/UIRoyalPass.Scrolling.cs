namespace RoyalPass;

// Along the steps, and what stands beside them.
public sealed partial class UIRoyalPass
{
    const float timeScroll = 0.5f, Fades = 0.5f, Gap = 24, Rim = 12;

    [FromTemplate] Scroll scrollRect = null!;

    /// <summary>The part of the list that is seen. It gets wider when the offer beside it goes.</summary>
    [FromTemplate] Node scrollRectMask = null!;

    /// <summary>The offer of the pass, and a way back from the list's end.</summary>
    [FromTemplate] Group left_canvasGroup = null!, right_canvasGroup = null!;
    [FromTemplate] Button btn_Back = null!;
    [FromTemplate] Line horizontalLayoutGroup = null!;

    /// <summary>How far the list has to be for the offer to give way.</summary>
    [FromTemplate] float startFadeInLeftContentNormalizePos = 0.9410135f;

    float leftPadding;
    bool? isAtEnd;

    float StepWidth => lsItems[0].Node.Size.X;
    float FarEnd => Math.Max(0, scrollRect.Content.Size.X - scrollRect.Node.Size.X);

    void SetUpSides()
    {
        LayOutSides();
        btn_Back.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            // Back to the present step, or to the start if that lies at the end too.
            var present = OffsetOf(data.Get_RPLevel());
            ScrollTo(present < FarEnd * startFadeInLeftContentNormalizePos ? present : 0, timeScroll);
        });
        scrollRect.Moved.Add(position =>
        {
            msgReward.Set_OffBubble();
            UpdateLeftAndRightContent(position.X, Fades);
        });
    }

    void LayOutSides()
    {
        var isOffered = !data.Is_BuyPass();
        left_canvasGroup.Node.Active = isOffered;
        leftPadding = isOffered ? left_canvasGroup.Node.Size.X + Gap : 0;
        horizontalLayoutGroup.Padding = new(leftPadding + Gap, 0, Gap, 0);
        Layout.Rebuild(scrollRect.Content);
        isAtEnd = null;
        UpdateLeftAndRightContent(0, 0);
    }

    void UpdateLeftAndRightContent(float position, float seconds)
    {
        var isEnd = position >= startFadeInLeftContentNormalizePos && FarEnd > 0;
        if (isEnd == isAtEnd) return;
        isAtEnd = isEnd;
        Fade(left_canvasGroup, !isEnd);
        Fade(right_canvasGroup, isEnd);
        Tween.KillAll(scrollRectMask);
        var edge = isEnd || leftPadding == 0 ? Rim : leftPadding;
        Tween.Value(seconds, scrollRectMask.LowerOffset.X, edge, x => scrollRectMask.LowerOffset = new(x, scrollRectMask.LowerOffset.Y)).For(scrollRectMask);

        void Fade(Group side, bool isSeen)
        {
            Tween.KillAll(side);
            side.TakesHits = isSeen;
            side.FadeTo(seconds, isSeen ? 1 : 0);
        }
    }

    /// <summary>Brings a step to where its neighbours are seen too.</summary>
    /// <param name="seconds">0 for at once.</param>
    void Set_ScrollToItem(int id, float seconds) => ScrollTo(OffsetOf(id), seconds);

    float OffsetOf(int id) => (id + 0.5f) * StepWidth - (scrollRect.Node.Size.X - leftPadding) / 2;

    void ScrollTo(float x, float seconds, Ease ease = Ease.OutQuad)
    {
        scrollRect.Velocity = Vector2.Zero;
        x = -Math.Clamp(x, 0, FarEnd);
        Tween.KillAll(scrollRect.Content);
        if (seconds > 0) scrollRect.Content.MoveAnchored(seconds, x: x).Eased(ease);
        else scrollRect.Content.AnchorOffset = new(x, scrollRect.Content.AnchorOffset.Y);
    }

    /// <summary>For steps that go on when it is there.</summary>
    Wait Glide(float x, float seconds, Ease ease = Ease.OutQuad)
    {
        ScrollTo(x, seconds, ease);
        return Wait.Seconds(seconds);
    }

    static float Get_TimeScroll(int count) => RoyalPassItem.timeFill * count + timeScroll;

    float Get_TimeBack(int level) => Get_TimeScroll(lsItems.Count - level);
}

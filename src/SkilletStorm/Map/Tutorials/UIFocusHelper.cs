namespace SkilletStorm;

/// <summary>
/// Darkens the screen but for up to six holes, with a hand that shows what to tap. Nothing below takes taps: whoever shows a hole says
/// what a tap inside and outside does.
/// </summary>
public sealed partial class UIFocusHelper : SingletonPersistent<UIFocusHelper>
{
    const string Template = "Prefabs/UI/Common/UIFocusHelper";
    const float VeilAlpha = 0.6f, LongestHalf = 500, Rounding = 26;

    /// <summary>The pictures of the rings have a rim of air.</summary>
    const float RingGap = 14;

    [FromTemplate] HoleImage _coverImage = null!;

    /// <summary>One for each kind of hole. It catches the taps there.</summary>
    [FromTemplate] Image[] imgFocus = [];
    [FromTemplate] Node rootNode = null!;
    [FromTemplate] Button btnBackground = null!;
    [FromTemplate] Node handImg = null!, handAnimRoot = null!, doubleClickRoot = null!;
    [FromTemplate] Skeleton skeletonHand = null!;

    readonly SortedDictionary<UIFocusType, (Vector2 Center, Vector2 HalfSize)> holes = [];
    readonly SortedDictionary<UIFocusType, FocusTaps> taps = [];
    float coverImgDefaultAlpha;
    Tween? coroutineDelayCircle;

    /// <summary>The hole that is still to come has been placed already.</summary>
    bool changedOldPosAndSize;

    sealed record FocusTaps(Action? Outside, Action? Inside, Action? Double, Action? SkipAll);

    /// <summary>Made when somebody first asks for it, in whatever scene.</summary>
    public static new UIFocusHelper Instance => IsInstanced ? SingletonPersistent<UIFocusHelper>.Instance : Make();

    static UIFocusHelper Make() => Content.Get<Node>(Template)!.Copy(null).Get<UIFocusHelper>()!;

    protected override void OnCreated()
    {
        base.OnCreated();
        coverImgDefaultAlpha = _coverImage.Alpha;
        btnBackground.Clicked.Add(OnClickBackground);
        for (var i = 0; i < imgFocus.Length; i++) imgFocus[i].Node.GetOrAdd<FocusActionHandle>().focusIndex = (UIFocusType)i;
        ResetView();
    }

    public static bool IsActiveFocus() => IsInstanced && Instance.rootNode.Active;

    public void HideForcus() => ResetView();

    public void ResetAlphaCover() => _coverImage.Alpha = coverImgDefaultAlpha;

    public void ResetView()
    {
        coroutineDelayCircle.Kill();
        Veil.Hide(rootNode);
        handImg.Active = false;
        foreach (var image in imgFocus) image.Node.Active = false;
        holes.Clear();
        taps.Clear();
        Cut();
    }

    /// <summary>Shows this hole alone.</summary>
    /// <inheritdoc cref="AddOneFocus"/>
    public void SetFocusOne(UIFocusType type, bool isShowImage, UIFocusHandAnim handIndex, Action? OnClickBackgroundCallback, Action? OnClickFocusCallback,
        Action? OnDoubleClickFocusCallback, Action? OnclickSkipAllCallback, Vector3 center, Vector2 size, float delayCircleTime = 0, float blurAlpha = -1,
        UIFocusHandDirection handDirection = UIFocusHandDirection.BOTTOM_RIGHT, bool enableOverlay = true, bool fadeBgAnim = false, bool fadeCircleImg = false)
    {
        ResetView();
        AddOneFocus(type, isShowImage, handIndex, OnClickBackgroundCallback, OnClickFocusCallback, OnDoubleClickFocusCallback, OnclickSkipAllCallback,
            center, size,
            delayCircleTime, blurAlpha, handDirection, enableOverlay, fadeBgAnim, fadeCircleImg);
    }

    /// <summary>Shows one hole more. A second rectangle takes the place of all others.</summary>
    /// <param name="isShowImage">With a ring around it.</param>
    /// <param name="center">In the world.</param>
    /// <param name="size">Half of its width and height.</param>
    /// <param name="blurAlpha">How dark all else is; -1 is the usual.</param>
    public void AddOneFocus(UIFocusType type, bool isShowImage, UIFocusHandAnim handIndex, Action? OnClickBackgroundCallback, Action? OnClickFocusCallback,
        Action? OnDoubleClickFocusCallback, Action? OnclickSkipAllCallback, Vector3 center, Vector2 size, float delayCircleTime = 0, float blurAlpha = -1,
        UIFocusHandDirection handDirection = UIFocusHandDirection.BOTTOM_RIGHT, bool enableOverlay = true, bool fadeBgAnim = false, bool fadeCircleImg = false)
    {
        if (IsRectangle(type) && holes.Count > 0 && holes.Keys.All(IsRectangle)) ResetView();
        ShowCover(enableOverlay, blurAlpha, fadeBgAnim);
        rootNode.Active = true;
        changedOldPosAndSize = false;
        coroutineDelayCircle.Kill();
        if (delayCircleTime > 0) coroutineDelayCircle = Tween.Delay(delayCircleTime, PlaceHole).InRealTime().For(this);
        else
        {
            PlaceHole();
            AudioManager.Instance?.PlaySoundBtn();
        }

        void PlaceHole()
        {
            taps[type] = new(OnClickBackgroundCallback, OnClickFocusCallback, OnDoubleClickFocusCallback, OnclickSkipAllCallback);
            if (changedOldPosAndSize) changedOldPosAndSize = false;
            else Place(type, center, size, isShowImage, handIndex, handDirection, fadeCircleImg);
        }
    }

    /// <summary>Moves a hole, also one that is still to come.</summary>
    public void ChangeOldFocusPositionSize(UIFocusType type, Vector3 center, Vector2 size, bool isShowImage, UIFocusHandAnim handIndex,
        UIFocusHandDirection handDirection)
    {
        changedOldPosAndSize = true;
        Place(type, center, size, isShowImage, handIndex, handDirection, false);
    }

    void ShowCover(bool dark, float alpha, bool fades)
    {
        Tween.KillAll(_coverImage);
        if (!dark) _coverImage.Alpha = 0;
        else if (fades)
        {
            _coverImage.Alpha = 0;
            Veil.Come(_coverImage, alpha < 0 ? VeilAlpha : alpha, coverImgDefaultAlpha);
        }
        else _coverImage.Alpha = alpha < 0 ? coverImgDefaultAlpha : alpha;
    }

    static bool IsRectangle(UIFocusType type) => type >= UIFocusType.Rect1;
}

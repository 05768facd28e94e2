namespace SkilletStorm;

/// <summary>One reward pops up, flies to its counter and goes up in light.</summary>
public sealed class OneItemReward : Component
{
    const float PopSeconds = 0.2f, VanishSeconds = 1, Waits = 0.2f;

    [FromTemplate] Image imgBlur = null!, iconReward = null!;
    [FromTemplate] Label txtNumber = null!;
    [FromTemplate] Node objMove = null!;
    [FromTemplate] Node objRotate = null!;
    [FromTemplate] Button btnBlur = null!;

    /// <summary>It has reached its counter, and is still to vanish. Whoever waits for that hears of it also when it is cut short.</summary>
    public Action? OnArrived { get; set; }

    Tween? mySequence;
    GameRewardItem? reward;
    Action? onHide;
    bool isAddReward, isEnded, holdsTopBar;

    public void PlaceAt(Vector3 position) => objMove.WorldPosition = position;

    public void SetAlphaBlur(float alpha) => imgBlur.Alpha = alpha;

    public void SetupToFly(GameRewardItem rewardItem, Node endPoint, float timeDuration, Action? onShow, Action? onHide, bool isAddReward, bool activeText,
        bool canTouchOutSide, bool selfDestroyOnFinish)
    {
        (reward, this.onHide, this.isAddReward, isEnded) = (rewardItem, onHide, isAddReward, false);
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        Sort();
        HoldTopBar(true);
        onShow?.Invoke();
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName2(rewardItem), sprite =>
        {
            if (iconReward.IsAlive()) iconReward.Sprite = sprite;
        });
        txtNumber.Node.Active = activeText;
        txtNumber.Text = UIUtils.GetFormatRewardText(rewardItem);
        if (canTouchOutSide) btnBlur.Clicked.Add(OnTapOutside);

        mySequence = new Sequence()
            .Then(objMove.ScaleTo(0.1f, 1.2f)).Then(objMove.ScaleTo(0.2f, 0.9f)).Then(objMove.ScaleTo(0.1f, 1))
            .For(this).OnDone(() => Tween.Delay(Waits, () => Fly(endPoint, timeDuration, selfDestroyOnFinish)).For(this).InRealTime());
    }

    /// <summary>To where the counter is now: it may have slid in meanwhile.</summary>
    void Fly(Node endPoint, float seconds, bool selfDestroy)
    {
        var end = endPoint.IsAlive() ? endPoint.WorldPosition : objMove.WorldPosition;
        mySequence = new Sequence()
            .Then(objMove.MoveWorld(seconds, end.X, end.Y).Eased(Ease.InOutQuart))
            .Then(objMove.ScaleTo(PopSeconds, 1.2f))
            .Call(Land).Call(Arrive)
            .Then(objMove.ScaleTo(VanishSeconds, 0))
            .For(this).OnDone(() => End(selfDestroy));
    }

    void Arrive()
    {
        ShowLight();
        Credit();
        TellArrival();
    }

    void TellArrival()
    {
        var told = OnArrived;
        OnArrived = null;
        told?.Invoke();
    }

    void Credit()
    {
        if (!isAddReward) return;
        isAddReward = false;
        GameUtils.SaveGameRewardItem(reward!, true, null, CURRENCY_CHANGE_TYPE.EARNED);
    }

    void OnTapOutside()
    {
        Credit();
        End(true);
    }

    void End(bool destroy)
    {
        if (isEnded) return;
        isEnded = true;
        onHide?.Invoke();
        HoldTopBar(false);
        if (destroy) Node.Destroy();
    }

    /// <summary>Whatever ends the effect early, the reward is paid and the bar answers again.</summary>
    protected override void OnDestroyed()
    {
        mySequence.Kill();
        if (!isEnded && !App.IsQuitting) Credit();
        HoldTopBar(false);
        if (!App.IsQuitting) TellArrival();
    }

    protected override void OnQuit() => Credit();

    /// <summary>The bar takes no taps while something flies into it.</summary>
    void HoldTopBar(bool isHeld)
    {
        if (isHeld == holdsTopBar) return;
        holdsTopBar = isHeld;
        if (UITopbarManager.IsInstanced) UITopbarManager.Instance.canTouchTopBar = !isHeld;
    }

    /// <summary>The veil under the top bar, the icon above all popups.</summary>
    void Sort()
    {
        if (Node.Get<Canvas>() is not { } canvas) return;
        canvas.Order = (UITopbarManager.IsInstanced ? UITopbarManager.Instance.GetTopBarOrder() : PopupManager.popupOrderInLayer) - 1;
        objMove.GetOrAdd<Canvas>().Order = PopupManager.popupOrderInLayer + 3;
    }

    static void Land() => AudioManager.Instance?.PlayMusicNormal(TypeAudio.Reward_Land);

    void ShowLight() => objRotate.Active = true;

    // Icons that a screen has placed itself. They credit nothing.

    public void FlyGameWin(Action? onComplete) => FlyTo(TopbarMap.Instance.GetPosCoin(), 0.8f, ShowLight, () =>
    {
        Node.Active = false;
        onComplete?.Invoke();
    });

    public void FlyAchievement(Action? onFinish) => FlyAndEnd(TopbarMap.Instance.GetPosGem(), 0.6f, onFinish);

    public void FlyToPos(Vector3 toPos, Action? onFinish) => FlyAndEnd(toPos, 1, onFinish);

    void FlyAndEnd(Vector3 target, float seconds, Action? onFinish)
    {
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        FlyTo(target, seconds, () =>
        {
            ShowLight();
            onFinish?.Invoke();
        }, Node.Destroy);
    }

    void FlyTo(Vector3 target, float seconds, Action onPopped, Action onGone)
    {
        Sort();
        txtNumber.Node.Active = false;
        isEnded = true;
        mySequence = new Sequence()
            .Then(objMove.MoveWorld(seconds, target.X, target.Y).Eased(Ease.Linear))
            .Then(objMove.ScaleTo(PopSeconds, 1.2f)).Call(Land).Call(onPopped)
            .Then(objMove.ScaleTo(VanishSeconds, 0))
            .For(this).OnDone(onGone);
    }
}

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

    GameRewardItem? reward;
    bool isAddReward;

    public void PlaceAt(Vector3 position) => objMove.WorldPosition = position;

    public void SetAlphaBlur(float alpha) => imgBlur.Alpha = alpha;

    /// <summary>The bar takes no taps while something flies into it. Whatever ends the flight early, the reward is paid.</summary>
    public void SetupToFly(GameRewardItem rewardItem, Node endPoint, float timeDuration, Action? onShow, Action? onHide, bool isAddReward, bool activeText,
        bool canTouchOutSide, bool selfDestroyOnFinish)
    {
        (reward, this.isAddReward) = (rewardItem, isAddReward);
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        Sort();
        var bar = UITopbarManager.IsInstanced ? UITopbarManager.Instance : null;
        bar?.canTouchTopBar = false;
        onShow?.Invoke();
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName2(rewardItem), sprite =>
        {
            if (iconReward.IsAlive()) iconReward.Sprite = sprite;
        });
        txtNumber.Node.Active = activeText;
        txtNumber.Text = UIUtils.GetFormatRewardText(rewardItem);
        if (canTouchOutSide) btnBlur.Clicked.Add(OnTapOutside);

        new Sequence()
            .Then(objMove.ScaleTo(0.1f, 1.2f)).Then(objMove.ScaleTo(0.2f, 0.9f)).Then(objMove.ScaleTo(0.1f, 1)).Wait(Waits)
            .Call(() => Fly(endPoint, timeDuration)).Wait(timeDuration)
            .Then(objMove.ScaleTo(PopSeconds, 1.2f)).Call(Land).Then(Tween.Delay(0).Finally(() =>
            {
                Credit();
                OnArrived?.Invoke();
            }))
            .Then(objMove.ScaleTo(VanishSeconds, 0))
            .For(this).Finally(() =>
            {
                onHide?.Invoke();
                bar?.canTouchTopBar = true;
                if (selfDestroyOnFinish) Node.Destroy();
            });
    }

    /// <summary>To where the counter is now: it may have slid in meanwhile.</summary>
    void Fly(Node endPoint, float seconds)
    {
        if (endPoint.IsAlive()) objMove.MoveWorld(seconds, endPoint).Eased(Ease.InOutQuart);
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
        Node.Destroy();
    }

    protected override void OnQuit() => Credit();

    /// <summary>The veil under the top bar, the icon above all popups.</summary>
    void Sort()
    {
        if (Node.Get<Canvas>() is not { } canvas) return;
        canvas.Order = (UITopbarManager.IsInstanced ? UITopbarManager.Instance.GetTopBarOrder() : PopupManager.popupOrderInLayer) - 1;
        objMove.GetOrAdd<Canvas>().Order = PopupManager.popupOrderInLayer + 3;
    }

    void Land()
    {
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Reward_Land);
        objRotate.Active = true;
    }

    // Icons that a screen has placed itself. They credit nothing.

    /// <summary>The icon hides at its end, and can fly again.</summary>
    public void FlyGameWin(Action? onComplete) => FlyTo(PlaceOf(bar => bar.GetPosCoin()), 0.8f, () => OnArrived?.Invoke(), () =>
    {
        Node.Active = false;
        onComplete?.Invoke();
    });

    public void FlyAchievement(Action? onFinish) => FlyAndEnd(PlaceOf(bar => bar.GetPosGem()), 0.6f, onFinish);

    public void FlyToPos(Destination toPos, Action? onFinish) => FlyAndEnd(toPos, 1, onFinish);

    /// <summary>Without a top bar the icon goes up in light where it is.</summary>
    Destination PlaceOf(Func<TopbarMap, Destination> counter) => TopbarMap.Instance.IsAlive() ? counter(TopbarMap.Instance) : objMove.WorldPosition;

    void FlyAndEnd(Destination target, float seconds, Action? onFinish)
    {
        AudioManager.Instance?.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        FlyTo(target, seconds, () => onFinish?.Invoke(), Node.Destroy);
    }

    void FlyTo(Destination target, float seconds, Action onLanded, Action onGone)
    {
        Sort();
        (txtNumber.Node.Active, objRotate.Active, objMove.LocalScale) = (false, false, Vector3.One);
        new Sequence()
            .Then(objMove.MoveWorld(seconds, target).Eased(Ease.Linear))
            .Then(objMove.ScaleTo(PopSeconds, 1.2f)).Call(Land).Then(Tween.Delay(0).Finally(onLanded))
            .Then(objMove.ScaleTo(VanishSeconds, 0))
            .For(this).Finally(onGone);
    }
}

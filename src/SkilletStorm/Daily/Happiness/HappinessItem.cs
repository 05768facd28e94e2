/*
 * Draws one task and sends the player to the popup that fits it. The row keeps no state of its
 * own: UpdateState reads claims and the timer from HappinessManager each time and picks the
 * picture and button. Rewards go through the controller's Claim, whether a popup reports the task
 * done or the player presses the button of a finished timer.
 */
namespace SkilletStorm;

/// <summary>One happiness task.</summary>
public sealed class HappinessItem : Component
{
    const float Slides = 0.4f, Away = 1600;
    const string Input = "Prefabs/UI/Map/happiness/UIHappinessInput", Timer = "Prefabs/UI/Map/happiness/UIHappinessTimer";

    [FromTemplate] Node slider = null!, timerRoot = null!, groupReward = null!, done = null!, objLock = null!;
    [FromTemplate] Image imgBG = null!, imgIcon = null!, iconRewards = null!;
    [FromTemplate] Label txtContent = null!, txtRewards = null!, txtTimer = null!;
    [FromTemplate] Button btnClaim = null!, btnClaimFinishTime = null!;
    [FromTemplate] Sprite happinessNormal = null!, happinessSpecial = null!, happinessDone = null!;

    HappinessController controller = null!;

    public HappinessData Data { get; private set; } = null!;

    public Vector3 RewardPlace => iconRewards.Node.WorldPosition;

    static HappinessManager Manager => HappinessManager.Instance;

    public void Init(HappinessController controller, HappinessData data)
    {
        (this.controller, Data) = (controller, data);
        // Listeners are only added, so Init is meant to run once for each copy of the row.
        btnClaim.Clicked.Add(OnClickBtnClaim);
        btnClaimFinishTime.Clicked.Add(OnClaim);
        txtContent.SetTextI18n(data.showType == ShowType.ReadOnly ? "Happiness/title_read_only" : "Happiness/content_" + DataUtils.Key(data.id));
        if (data.icon != null) imgIcon.Sprite = Content.Get<Sprite>(data.icon);
        if (data.Reward is { } reward)
        {
            ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(reward, false), sprite => iconRewards.Sprite = sprite);
            txtRewards.Text = reward.GetQuantityText();
        }
        UpdateState();
        // The row refreshes each second, so that the claim button replaces the countdown without a
        // touch.
        if (data.show_timer == 1) this.InvokeRepeatingSafe(UpdateState, 1, 1);
    }

    /// <summary>A task that takes its time goes on without the player.</summary>
    public void UpdateState()
    {
        bool isClaimed = Manager.IsTaskClaimed(Data.id), isOpen = !Data.IsSpecial || Manager.ClaimedAllHappiness();
        var left = Manager.GetCurrentTaskTimer(out var taskId);
        // The save holds one timer for all tasks, so the id must match. Clearing it leaves the id
        // in place and makes the seconds -1, which would pass for a finished task; the text tells
        // the two apart.
        var isStarted = !isClaimed && taskId == Data.id && Manager.GetTaskTimerString() != "";
        imgBG.Sprite = isClaimed ? happinessDone : Data.IsSpecial ? happinessSpecial : happinessNormal;
        done.Active = isClaimed;
        groupReward.Active = !isClaimed;
        timerRoot.Active = isStarted && left > 0;
        if (timerRoot.Active) txtTimer.ShowTime(left);
        objLock.Active = !isOpen && !isClaimed;
        btnClaim.Node.Active = !isClaimed && !isStarted && !Data.IsSpecial;
        // An ordinary task shows the start button first, none while seconds are left, and this one
        // at 0 or below. A special task never starts a timer and shows it once enough others are
        // claimed.
        btnClaimFinishTime.Node.Active = !isClaimed && (Data.IsSpecial ? isOpen : isStarted && left <= 0);
    }

    void OnClickBtnClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Old members have nothing to type, so their Fill tasks go to the timer popup as well.
        if (Data.showType == ShowType.Fill && !HappinessManager.IsOldMember)
            PopupManager.Instance.OpenPopupWindows(Input, popup => (popup as HappinessInputController)?.Init(Data, () => controller.Claim(this)));
        else
        {
            // Stored before the popup opens, so the time runs on if it is closed early. Starting
            // another such task replaces this timer.
            if (Data.show_timer == 1) Manager.SetTaskTimer(Data.id, Data.time);
            PopupManager.Instance.OpenPopupWindows(Timer, popup => (popup as HappinessTimerController)?.Init(Data, () => controller.Claim(this)),
                onHideCallBack: () =>
                {
                    // A claim may have rebuilt the list and destroyed this row before the popup is
                    // hidden.
                    if (this.IsAlive()) UpdateState();
                });
        }
        GameAnalyticManager.TrackEvent("happiness_click_id", new() { ["id"] = Data.id });
    }

    void OnClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        controller.Claim(this);
    }

    /// <summary>The tasks of the new day come in one after the other.</summary>
    public void PlayFadeAnim(float delay)
    {
        // Starts beyond the left edge, further out on wider screens, and slides to its place at 0.
        slider.AnchorOffset = new(-Away - Screen.More.X, 0);
        slider.MoveAnchored(Slides, x: 0).After(delay).InRealTime();
    }
}

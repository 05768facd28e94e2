using KD.Event.Common;

namespace TsmEvent;

/// <summary>What the book and the screen of one event share: the time, the help, the bubble of a gift, and cooking.</summary>
public abstract class MealScreen : UIPopWindows
{
    /// <summary>Catches all taps while something moves.</summary>
    [FromTemplate] Node blockTouch = null!;
    [FromTemplate] UIEventCookPanel uiEventCookPanel = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgReward = null!;
    [FromTemplate] UIHelpInfor helpEventInfor = null!;

    /// <summary>A level, a gift and a meal.</summary>
    [FromTemplate] protected List<Sprite> helpPictures = [];

    /// <summary>The event for which it was opened. Another may have begun meanwhile.</summary>
    EventConfig? shownEvent;

    public int eventID => shownEvent?.id ?? 0;

    public abstract void OnClickBtnCook();

    /// <summary>An ingredient of that page has given its gift.</summary>
    public abstract void UpdateAllItemProgressBar(UITsmBookItemPage items, bool playAnim);

    protected void StartUpdateTimeText()
    {
        shownEvent = EventManager.GetEventConfig();
        txtTime.CountDown(() => shownEvent?.GetTimeRemain() ?? 0);
    }

    /// <summary>The ingredients fly into the food, then it shows what it is.</summary>
    protected void Cook(UITsmBookItemPage ingredients, Node food, Action<Action> reveal, Action onCooked)
    {
        if (blockTouch.Active || !ingredients.CanCook) return;
        EventManager.Log(this, nameof(OnClickBtnCook));
        ShowTouchBlock();
        ingredients.HideAllButtons();
        HideRewardInfor();
        uiEventCookPanel.Show(food, ingredients, () => reveal(() =>
        {
            if (!this.IsAlive()) return; // the meal can be cooked again
            HideTouchBlock();
            onCooked();
        }));
    }

    public void OnClickBtnInfor()
    {
        AudioManager.Instance.PlaySoundBtn();
        helpEventInfor.Show(step => $"TSMEvent/help_{step}", helpPictures);
    }

    /// <summary>Levels bring the ingredients.</summary>
    public void PlayNextLevel() => EventLevels.CloseAndPlayNext(this);

    /// <summary>What a gift holds; a second tap hides it.</summary>
    public void ShowRewardInfor(Node gift, GameRewards rewards) => msgReward.ShowAt(gift, rewards);

    public void HideRewardInfor() => msgReward.Hide();

    public void ShowTouchBlock() => blockTouch.Active = true;
    public void HideTouchBlock() => blockTouch.Active = false;
}

/*
 * Shows the event's postcards, gifts and remaining time, and leads to the next level. OnShow reads
 * the event and the highest level won into eventData and currentLevel, which the Show methods and
 * the news of the last level work from. Play goes by way of the heart check to the goal popup of
 * level currentLevel + 1. Both ways of closing pass through CloseWith, which puts the letter, if
 * it is due, between this screen and the map's next popup.
 */
using Gameplay;
using KD.Event.Common;

namespace EventSP;

/// <summary>The postcards of the event: those of won levels show their picture. Back from a level the newest one is turned over.</summary>
public sealed partial class UISpecialEvent : UIPopWindows
{
    public const string Template = "Prefabs/UI/Map/UISpecialEvent";
    const string Letter = "Prefabs/UI/Map/UILetter", LevelGoal = "Prefabs/UI/Map/UILevelGoalSpecialEvent";

    /// <summary>A picture and its back for each level, first level first.</summary>
    [FromTemplate] List<Image> cards = [], cardBg = [];
    [FromTemplate] List<ItemCard> gift = [];
    [FromTemplate] Button btnPlay = null!, btnHelp = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgReward = null!;
    [FromTemplate] UIHelpInfor objEventInfor = null!;

    /// <summary>A level, a card and a gift.</summary>
    [FromTemplate] List<Sprite> helpPictures = [];

    /// <summary>
    /// Without a running configuration an empty event stands in: it has no gifts, and num_level
    /// keeps its default of 10.
    /// </summary>
    EventData eventData = new();
    int currentLevel;

    public override void InitBtnEvents()
    {
        btnPlay.Clicked.Add(OnClickBtnPlay);
        btnHelp.Clicked.Add(OnClickBtnHelp);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
        btnHelp.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        // Both fields have to be set before the Show calls below, and the news comes last because
        // it changes what they have laid out.
        eventData = SpecialEventManager.eventData ?? new();
        currentLevel = SpecialEventManager.GetLevel();
        completedRoot.Active = false;
        ShowCards();
        ShowButtons();
        ShowGifts();
        txtTime.CountDown(SpecialEventManager.GetTimeRemainingEvent);
        CheckShowUnlockCard();
    }

    void ShowCards()
    {
        for (var i = 0; i < cards.Count; i++)
        {
            var level = i + 1;
            cards[i].Sprite = SpecialEventManager.GetCard(level);
            // A won level needs its card turned as well. Back from winning level 3, cards 1 and 2
            // show pictures, while card 3 shows its back until OnCardTurned draws the cards again.
            cards[i].Node.Active = level <= currentLevel && SpecialEventManager.IsShowUnlockCard(level);
            cardBg[i].Node.Active = !cards[i].Node.Active;
            cardBg[i].Node.GetBelow<Label>(true)!.Text = DataUtils.Key(level);
            cardBg[i].Node.Find("next")?.Active = level == currentLevel + 1 && btnPlay.Node.Active;
            // Hides places beyond the event's levels: with 10 cards and num_level 7, the last
            // three disappear.
            cardBg[i].Node.Parent!.Active = level <= eventData.num_level;
        }
    }

    void ShowButtons()
    {
        btnPlay.Node.Active = btnHelp.Node.Active = SpecialEventManager.GetTimeRemainingEvent() > 0 && currentLevel < eventData.num_level;
        // The "next" mark depends on whether the play button is active, so the cards are drawn
        // again after the button is set.
        ShowCards();
    }

    /// <summary>Those that are still to be had.</summary>
    void ShowGifts()
    {
        for (var i = 0; i < gift.Count; i++)
        {
            // ItemCard gets the index in reward_state, not the level: with gifts at levels 3 and
            // 7, the card of level 7 gets index 1. ShowRewarBox expects the same kind of index.
            var index = eventData.reward_state.FindIndex(state => state.num_level == i + 1);
            gift[i].Node.Active = index >= 0 && !SpecialEventManager.IsClaimGiftLevel(i + 1);
            if (gift[i].Node.Active) gift[i].InitData(this, index);
        }
    }

    /// <summary>What a gift holds; a second tap hides it.</summary>
    public void ShowRewarBox(Node place, int indexReward)
    {
        if (eventData.reward_state.ElementAtOrDefault(indexReward)?.reward is { config.Count: > 0 } reward) msgReward.ShowAt(place, reward);
    }

    protected override void OnPointerDown(in Pointer pointer) => msgReward.Hide();

    void OnClickBtnPlay()
    {
        AudioManager.Instance.PlaySoundBtn();
        HeartController.IsHasHeartOrInfinityHeart(OpenNextLevel, () => UIBuyHeart.Open());
    }

    /// <summary>It costs no heart, but nobody cooks without one.</summary>
    void OpenNextLevel()
    {
        var level = currentLevel + 1;
        SpecialEventManager.testersVoyage = null;
        // A level missing from the data is logged, and this screen stays open.
        if (GameplayDataManager.Instance.GetSpecialLevel(eventData.restaurantId, level) is not { } row)
        {
            StageLog.Error($"Restaurant {eventData.restaurantId} has no special level {level}");
            return;
        }
        PopupManager.Instance.OpenPopupWindows(LevelGoal, popup => (popup as UILevelGoal)?.SetData(row.gameplay, level));
    }

    void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        objEventInfor.Show(["Event/ft_help_1", "Event/ft_help_2", "Event/ft_help_3"], helpPictures,
            new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(eventData.restaurantId) });
    }

    // Closing. All cards together bring the letter.

    public override void OnClickBtnClose() => CloseWith(base.OnClickBtnClose);

    public override void OnClickBtnOutSide() => CloseWith(base.OnClickBtnOutSide);

    /// <summary>
    /// Swaps the callback for one that may show the letter first. The old one is kept in next and
    /// runs once, from GoOn, either directly or after the letter is hidden. The swap has to come
    /// before close(), which may run the callback.
    /// </summary>
    void CloseWith(Action close)
    {
        var next = CacheAndSetNullOnHideCallBack();
        onHideCallBack = () =>
        {
            // Asked when the screen hides, not when it opened, since the last gift may have been
            // claimed in between.
            if (SpecialEventManager.IsCompleteEvent()) MapController.OpenOrGoOn(Letter, GoOn);
            else GoOn();
        };
        WorldMapUIController.Instance?.specialEventButton.ScrollTo();
        close();

        // The next cards may be due, but not before the letter of these.
        void GoOn()
        {
            // UpdateButton renews the event, and the letter picks its text and cards by the Voyage
            // of the moment. That is why this waits until the letter is closed.
            WorldMapUIController.Instance?.specialEventButton.UpdateButton();
            next?.Invoke();
        }
    }
}

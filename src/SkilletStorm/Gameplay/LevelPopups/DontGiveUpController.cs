/*
 * Warns a player who is about to give up, with a row of what would be lost. Ask opens the popup,
 * stores the asker in CurrentPopupType and lets SetupUi build the row from the data. That stored
 * type then steers both ways out: OnClosedpButton completes giving up, while OnContinueButton uses
 * GoOn to return to where the player was. Decide lets just the first of these choices through.
 */
using Gameplay;
using RirarerEdedu;

namespace SkilletStorm;

/// <summary>Shows what would be lost besides the level. <see cref="GameplayManager.CurrentPopupType"/> tells who asked.</summary>
public sealed partial class DontGiveUpController : GameplayPopupBaseController
{
    /// <summary>In the place of a popup that asks.</summary>
    public const GAMEPLAY_POPUP_TYPE BackKey = GAMEPLAY_POPUP_TYPE.GAMEPLAY_POPUP_TYPE_COUNT;

    /// <summary>Left and right of a row that is smaller because it is long.</summary>
    const float Margin = 20;

    /// <summary>Below it the first one is copied for each thing.</summary>
    [FromTemplate] Node itemRootObj = null!;
    [FromTemplate] Button continueButton = null!;

    /// <summary>The level stands still while it asks.</summary>
    public static void Ask(GAMEPLAY_POPUP_TYPE asker, DontGiveUpData data)
    {
        GameplayManager.Instance.OnActivePopup(GAMEPLAY_POPUP_TYPE.DONT_GIVEUP, true);
        // Has to be set before SetupUi, because CoinsAtStake reads it, and it must last until a
        // button is pressed.
        GameplayManager.Instance.CurrentPopupType = asker;
        (Instance as DontGiveUpController)?.SetupUi(data);
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        GameplayManager.Instance.WarningPopupShowTimesIndex_GiveUp++;
        continueButton.Clicked.Add(OnContinueButton);
    }

    public void SetupUi(DontGiveUpData data)
    {
        // The first child serves as the pattern: it stays hidden, and its copies are switched on.
        var first = itemRootObj.Child(0);
        first.Active = false;
        if (CoinsAtStake() is > 0 and var coins) AddCommon("coin_group", coins);
        var isStarGala = data.krEventType == EVENT_TYPE.GOLDEN_STAR_GALA;
        // The gala uses the same star picture, so both causes share one item with the number 1,
        // and the gala's score is left out of the event items below.
        if (data.activeGoldenStar || isStarGala && data.krScore > 0) AddCommon("golden_star", 1);
        if (data.eventCLIngr is { } ingredient) EventCL.EventManager.LoadIcon(ingredient.GetFlyIcon(), Add(ingredient.add_score));
        if (data.krScore > 0 && !isStarGala) RirarerEdedu.EventManager.LoadIconEvent(data.krEventType, "", Add(data.krScore));
        if (data.championScore > 0) RirarerEdedu.EventManager.LoadIconEvent(EVENT_TYPE.GOLDEN_KNIFE, "_s", Add(data.championScore));
        if (data.event1HourScore > 0) AddCommon("collectible", data.event1HourScore);
        if (data.eventRace1vs1Score > 0) AddCommon("flag_race_1vs1", data.eventRace1vs1Score);
        // Without a picture there is no item, which matches the condition in CanAutoPopup.
        if (data.eventRoyalpassScore > 0 && RoyalPass.EventRoyalPassController.Get_ItemCollect() is { } star) Add(data.eventRoyalpassScore)(star);
        if (data.tsmItemData is { } card) AddCommon("tsm_card", card.add_score);
        Layout.Rebuild(itemRootObj);
        // Needs the size from the rebuilt layout. In a parent 600 wide, a row of 800 is scaled by
        // (600 - 40) / 800 = 0.7; a row of 400 would give 1.4 and stays at 1.
        itemRootObj.LocalScale = new(Math.Min(1, (itemRootObj.Parent!.Size.X - 2 * Margin) / itemRootObj.Size.X));

        // Creates the item with its number at once and returns the setter for its picture, so the
        // order of the items does not depend on when pictures arrive.
        Action<Sprite?> Add(int number)
        {
            var item = first.Copy(itemRootObj);
            item.Active = true;
            item.GetBelow<Label>(true)!.Text = number.ToShown();
            return sprite => item.GetBelow<Image>(true)!.Sprite = sprite;
        }
        void AddCommon(string icon, int number) => ResourceManager.LoadSpriteFromCommonAtlas(icon, Add(number));
    }

    /// <summary>Who leaves the kitchen gets none of them, a lost level pays its consolation.</summary>
    static int CoinsAtStake()
    {
        if (APILevelSupport.IsLevelReplay()) return 0; // such a level pays none
        var coins = GameplayManager.Instance.GetCoinByMode();
        // After a warning the consolation is still paid, so just the rest is at stake. A result of
        // 0 adds no item.
        return GameplayManager.Instance.CurrentPopupType == GAMEPLAY_POPUP_TYPE.WARNING ? coins - UIGameLose.Consolation(coins) : coins;
    }

    /// <summary>
    /// Closing this popup means giving up; staying is the continue button's part.
    /// </summary>
    public override void OnClickBtnClose() => OnClosedpButton();

    /// <summary>A tap beside it gives nothing up.</summary>
    public override void OnClickBtnOutSide() { }

    public void OnClosedpButton()
    {
        if (!Decide()) return;
        Click();
        switch (GameplayManager.Instance.CurrentPopupType)
        {
            case GAMEPLAY_POPUP_TYPE.LOST_HEART:
                // LostHeartController leaves these steps out when it hands over to this popup, so
                // they have to be done here.
                TutorialMapManager.Instance.CheckInitTutorialCondition(true);
                LevelQuit.TrackingQuitGame();
                LevelQuit.CountAsLost();
                Close(GameplayManager.Instance.OnLostHeartPopupButtonPressed_OK);
                break;
            case GAMEPLAY_POPUP_TYPE.WARNING:
                Close(static () => GameplayManager.Instance.OnWarningPopupButtonPressed_Close(true));
                break;
            default:
                Close(GameManager.Instance.TryQuitApp);
                break;
        }
        // Applies to each of the three ways of giving up; ResetStreaks itself skips levels that do
        // not count.
        LevelQuit.ResetStreaks();
    }

    public void OnContinueButton()
    {
        if (!Decide()) return;
        Click();
        GoOn(this);
    }

    /// <summary>Back to where the player wanted to give up.</summary>
    internal static void GoOn(GameplayPopupBaseController popup)
    {
        var level = GameplayManager.Instance;
        switch (level.CurrentPopupType)
        {
            case GAMEPLAY_POPUP_TYPE.WARNING:
                // This branch opens the next popup itself. Close would also call OnInactivePopup
                // after that, which OnCloseImmediately does not.
                popup.OnCloseImmediately(() => level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, false, level.CurrentWarningPopupType, hideFocus: true));
                break;
            case GAMEPLAY_POPUP_TYPE.LOST_HEART:
                popup.Close(() => level.OnPausePopupButtonPressed_Resume(false, false, false, false, false, true));
                break;
            default:
                popup.Close(() => level.OnPressedEscape("resume"));
                break;
        }
    }
}

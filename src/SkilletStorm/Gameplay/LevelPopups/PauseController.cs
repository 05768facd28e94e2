/*
 * Runs the pause popup of a level and hands the chosen boosters back to it. UpdateUI wires the
 * buttons and fills volumes, boosters, title and support dot; resuming and going back close the
 * popup with a callback into GameplayManager. The static savedBoostButton fields outlive the
 * popup: BuyBoost fills them before it makes way for the shop, and OnFirstFrame clears them after
 * the popup has been opened again.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>The level is paused: volumes, help, and boosters for the rest of it.</summary>
public sealed partial class PauseController : GameplayPopupBaseController
{
    /// <summary>What was chosen before the player went to buy a booster.</summary>
    public static BOOL_EXTRA savedBoostButton_Teflon, savedBoostButton_MoneyMaker, savedBoostButton_FlashFry, savedBoostButton_Combo,
        savedBoostButton_HappyHand;

    /// <summary>
    /// Static fields would carry choices over a stop of the stage, so they are reset to USELESS
    /// there.
    /// </summary>
    static PauseController() => StageHost.Stopped += () => SaveBoostButtons(null);

    [FromTemplate] BoosterShelf boosters = null!;
    [FromTemplate] Button pausePopupResumeButton = null!, pausePopupBackButton = null!, btnSupport = null!;
    [FromTemplate] Node redDotMsg = null!;

    /// <summary>The ribbons: red, blue for hard levels, violet for the hardest.</summary>
    [FromTemplate] Node headerNormal = null!, headerHard = null!, headerSuperHard = null!;
    [FromTemplate] Image imgBg = null!;
    [FromTemplate] Sprite[] sprBg = [];

    public override void UpdateUI()
    {
        base.UpdateUI();
        pausePopupResumeButton.Clicked.Add(OnPressed_Resume);
        pausePopupBackButton.Clicked.Add(OnPressed_Back);
        btnSupport.Clicked.Add(OnClickBtnSupport);
        btnSupport.Node.Active = AIHelpServiceManager.IsAvailable;
        SetupVolumes();
        boosters.Fit(root!);
        // Endless play gets no recommendation, and neither does a level without a data row.
        if (!GameplayManager.IsEndless && GameplayDataManager.Instance.GetCurrentGamePlayDataRow() is { } row) ShowRecomentBooster(row.isFinish);
        ShowTitle();
        RefreshSupport();
        // The event is static and would hold on to this popup and call it after it is gone;
        // OnDisabled therefore has to remove the same handler.
        AIHelpServiceManager.onAiHelpNewMsg += RefreshSupport;
    }

    /// <summary>The boosters have seen by now what was saved.</summary>
    protected override void OnFirstFrame() => SaveBoostButtons(null);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        AIHelpServiceManager.onAiHelpNewMsg -= RefreshSupport;
    }

    void ShowTitle()
    {
        // Stays 0 for endless play, special events and world tours, so these get the look of
        // hardness 0. Only the last branch reads a hardness.
        var hard = 0;
        string term;
        Dictionary<string, string>? values = null;
        if (GameplayManager.IsEndless) term = APIItemMapSupport.GetTermOfName(GameplayManager.CurrentRestaurant);
        else if (EventSP.SpecialEventManager.IsPlaySpecialEvent()) (term, values) = ("GamePlay/level_special", Value("LEVEL", GameplayManager.CurrentLevel));
        else if (WorldTourManager.isPlaying) (term, values) = ("Event/world_tour_level_format", WorldTourManager.LevelName);
        else
        {
            hard = GameplayDataManager.Instance.GetCurrentGamePlayDataRow()?.hardLvl ?? 0;
            // A replayed level takes the champion title whatever its hardness, but hard still
            // picks its ribbon and background.
            var isReplay = GameplayManager.IsReplayedLevel;
            term = isReplay ? "GamePlay/champion_level"
                : hard switch { 1 => "GamePlay/hard_level_format", 2 => "GamePlay/super_hard_level_format", _ => "GamePlay/LEVEL_FORMAT" };
            values = Value("LEVEL", isReplay ? GameplayManager.CurrentReplayLevelDisplayText : GameplayManager.CurrentLevelDisplayText);
            values["TIER"] = isReplay ? "99" : $"{GameplayManager.CurrentClass}";
        }
        Node[] headers = [headerNormal, headerHard, headerSuperHard];
        // The look is an index into both headers and sprBg, so it has to lie between 0 and 2 and
        // sprBg needs a sprite for it. The shelf is given the raw hardness instead.
        var look = Hardness.LookOf(hard);
        imgBg.Sprite = sprBg[look];
        boosters.ShowHardness(hard);
        for (var i = 0; i < headers.Length; i++) headers[i].Active = i == look;
        // The text goes to the label below the chosen header, so a new header needs a label of its
        // own.
        headers[look].GetBelow<Label>(true).SetTextI18n(term, values);
    }

    // Boosters

    void ShowRecomentBooster(int isFinish)
    {
        // Boosters already at work in the level are passed over, since recommending them would
        // gain the player nothing.
        foreach (var type in BoosterShelf.Helping(isFinish))
            if (!IsRunning(type)) boosters.Recommend(type);
    }

    /// <summary>
    /// The var pattern matches anything and merely names the instance, so the switch alone decides.
    /// A type without its own case reads the auto-serve flag: a new booster needs a case here, or
    /// it is judged by the wrong one.
    /// </summary>
    static bool IsRunning(BOOST_TYPE type) => GameplayManager.Instance is var level && type switch
    {
        BOOST_TYPE.MONEY_MAKER => level.IsUsingBoost_MoneyMaker, BOOST_TYPE.TEFLON => level.IsUsingBoost_Teflon,
        BOOST_TYPE.FLASH_FRY => level.IsUsingBoost_FlashFry,
        BOOST_TYPE.COMBO => level.IsUsingBoost_Combo, _ => level.IsUsingBoost_HelpingHand_AutoServe,
    };

    /// <summary>Comes back here afterwards, with the same ones chosen.</summary>
    public void BuyBoost(BOOST_TYPE type)
    {
        if (!Decide()) return;
        Click();
        // Must come before the close, while the shelf still holds the player's choices.
        SaveBoostButtons(this);
        CloseWithOutUpdateTopBar(() => GameplayManager.Instance.OnActivePopup(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PAUSE, false, boost: type));
    }

    /// <summary>
    /// Null resets all five fields. With a popup where just the combo is chosen, the combo becomes
    /// TRUE and the other four FALSE.
    /// </summary>
    static void SaveBoostButtons(PauseController? popup)
    {
        savedBoostButton_MoneyMaker = Of(popup?.boosters.boostDoubCoin);
        savedBoostButton_Teflon = Of(popup?.boosters.boostNoBurn);
        savedBoostButton_FlashFry = Of(popup?.boosters.boostTime);
        savedBoostButton_Combo = Of(popup?.boosters.boostCombo);
        savedBoostButton_HappyHand = Of(popup?.boosters.boostHappyHand);

        // Three states, so that "not chosen" (FALSE) can be told from "nothing saved" (USELESS).
        static BOOL_EXTRA Of(UsingPrePlayBoost? booster) => booster == null ? BOOL_EXTRA.USELESS : booster.isUseBoost ? BOOL_EXTRA.TRUE : BOOL_EXTRA.FALSE;
    }

    // The ways out

    public override void OnClickBtnClose() => OnPressed_Resume();
    /// <summary>
    /// A tap outside counts as resuming, so the chosen boosters are used then as well.
    /// </summary>
    public override void OnClickBtnOutSide() => OnPressed_Resume();

    public void OnPressed_Resume()
    {
        if (!Decide()) return;
        Click();
        GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.PAUSE_SREEN);
        // Needs both: a booster that is chosen but has no unlimited use is just passed on below,
        // and an unlimited one that isn't chosen is left alone.
        foreach (var booster in boosters.Boosters)
            if (booster is { isUseBoost: true, HasUnlimit: true }) GameplayManager.Instance.SetBoostUnlimited(booster.BoostType);
        // The flags are read when the callback runs, not at the click, so the shelf has to keep
        // its choices until then. Their order must match the parameters: coins, no burning, time,
        // combo, happy hand.
        Close(() => GameplayManager.Instance.OnPausePopupButtonPressed_Resume(boosters.boostDoubCoin.isUseBoost, boosters.boostNoBurn.isUseBoost,
            boosters.boostTime.isUseBoost, boosters.boostCombo.isUseBoost, boosters.boostHappyHand.isUseBoost, true));
    }

    /// <summary>Another popup needs the place: the level goes on under it with nothing chosen.</summary>
    public override void OnCloseImmediately(Action? onHideDone) => base.OnCloseImmediately(() =>
    {
        // The level is resumed before onHideDone, so whoever waits for the place finds it no
        // longer paused by this popup.
        GameplayManager.Instance.OnPausePopupButtonPressed_Resume(false, false, false, false, false, true);
        onHideDone?.Invoke();
    });

    /// <summary>
    /// Leaves without passing on the boosters: what was chosen here is dropped.
    /// </summary>
    public void OnPressed_Back()
    {
        if (!Decide()) return;
        Click();
        Close(GameplayManager.Instance.OnPausePopupButtonPressed_Back);
    }

    // Help

    void RefreshSupport() => redDotMsg.Active = AIHelpServiceManager.Instance.hasNewMessage;

    /// <summary>
    /// Doesn't go through Decide, because help opens without closing the popup and the other
    /// buttons must still work afterwards.
    /// </summary>
    void OnClickBtnSupport()
    {
        AudioManager.Instance.PlaySoundBtn();
        AIHelpServiceManager.Instance.OpenHelp();
    }
}

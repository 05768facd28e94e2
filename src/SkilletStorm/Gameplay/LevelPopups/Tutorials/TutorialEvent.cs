/*
 * Lists the moments that are handed to SetupStep to move a lesson on; None doubles as the mark in
 * tutingGeneral that no general lesson is running.
 */
namespace Gameplay;

/// <summary>What a tutorial step waits for.</summary>
public enum TutorialEvent
{
    None = 0,
    SetupLevel = 1,
    FoodBubbleShowed = 2,
    OnClickBackgroundTutorial = 3,
    OnClickFocus = 4,
    OnDoubleClickFocus = 5,
    ChangedStateCooked = 6,
    StartGameplay = 7,
    ShowAdsButton = 8,
    BurntFood = 9,
    TrashedFood = 10,
    CustomerLeaved = 11,
    GetFullStage = 12,
    GameplayLostHeart = 13,
    CatchUp = 14,
    CloseMenu = 15,
    BeforeShowWarningPopup_NMC_NMT = 16,
    AfterShowWarningPopup_NSC = 17,
    OnClickAnywhere = 18,
    ComboUnlocked = 19,
    OnClickBtnOK = 20,
    OnAfterServe = 21,
}

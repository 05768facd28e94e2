using Hearthkit;

namespace Gameplay;

/// <summary>The developers' switches. Without the object, which is in no scene that players see, none of them acts.</summary>
public sealed partial class Hero : SingletonPersistent<Hero>
{
    public BOOL_EXTRA notFinishedTutorial = BOOL_EXTRA.FALSE;
    public bool logTimer, logTutorial, logUpgradeIndex, logFireCus, logDataRow, logOrders, logGenerateOrdersDetail, logChangeSpineState;

    /// <summary>One dish for every order.</summary>
    public string overrideOrder = "";

    // What to follow closely: an item, and one entry of it.
    public string unlockedDebugItemName = "", autoCookingOrderFood = "";
    public string interactToChangeStateItemName = "", interactToCreateOtherItemName = "", changeStateToChangeStateItemName = "",
        createOtherItemWhenChangeSpineStateItemName = "";
    public int interactToChangeStateElementIndex = -1, interactToCreateOtherItemElementIndex = -1, changeStateToChangeStateElementIndex = -1,
        createOtherItemWhenChangeSpineStateItemNameElementIndex = -1;

    /// <summary>A tap opens a restaurant.</summary>
    public bool cheatUnlockRest;

    /// <summary>Burnt food, thrown food and lost customers do not count.</summary>
    public bool notCallBurntTrashCusLeave;

    public static bool LogChangeSpineState => IsInstanced && Instance.logChangeSpineState;
}

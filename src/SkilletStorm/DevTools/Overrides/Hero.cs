using Hearthkit;

namespace Gameplay;

/// <summary>
/// The developers' switches and keys in a level. Where the tools are closed it leaves at once, so that none of them acts. Its values are set
/// in the template "DevTools/Developer".
/// </summary>
public sealed partial class Hero : SingletonPersistent<Hero>
{
    public BOOL_EXTRA notFinishedTutorial = BOOL_EXTRA.USELESS;

    // Tries out other places for a hole of the lessons.
    public bool isCheatTutFocusOffset, isCheatTutFocusSize;
    public Vector2 cheatTutFocusOffset, cheatTutFocusSize;
    public int cheatTutFocusOffsetIndex, cheatTutFocusSizeIndex;

    /// <summary>The boosters recommended in a level are shown, and for an ad.</summary>
    public bool forceAdsMode_DynamicOffersRecommendedBoosters;

    public bool logTimer, logSetupSpineTimescale, logTutorial, logUpgradeIndex, logFireCus, logDataRow, logOrders, logGenerateOrdersDetail, logChangeSpineState;

    /// <summary>Prints orders for so many dishes, customers and orders of three.</summary>
    public bool logDemoCalcMenu;
    public float floatVar = 1, floatVar2 = 2, floatVar3 = 2;

    /// <summary>One dish for every order.</summary>
    public string overrideOrder = "";

    // What to follow closely.
    public string unlockedDebugItemName = "", autoCookingOrderFood = "";

    // One rule of a kitchen item, by its place in the list: when it does not act, the log says what it asks for and how things stand.
    public string interactToChangeStateItemName = "", interactToCreateOtherItemName = "", changeStateToChangeStateItemName = "",
        createOtherItemWhenChangeSpineStateItemName = "";
    public int interactToChangeStateElementIndex = -1, interactToCreateOtherItemElementIndex = -1, changeStateToChangeStateElementIndex = -1,
        createOtherItemWhenChangeSpineStateItemNameElementIndex = -1;

    /// <summary>A tap opens a restaurant.</summary>
    public bool cheatUnlockRest;

    /// <summary>Burnt food, thrown food and lost customers do not count.</summary>
    public bool notCallBurntTrashCusLeave;

    /// <summary>What is not tried out is shown here, to begin from.</summary>
    public void AdjustFocus(int index, ref Vector2 offset, ref Vector2 size)
    {
        if (!isCheatTutFocusOffset) cheatTutFocusOffset = offset;
        else if (index == cheatTutFocusOffsetIndex) offset = cheatTutFocusOffset;
        if (!isCheatTutFocusSize) cheatTutFocusSize = size;
        else if (index == cheatTutFocusSizeIndex) size = cheatTutFocusSize;
    }

    public static bool LogChangeSpineState => IsInstanced && Instance.logChangeSpineState;

    protected override void OnCreated()
    {
        if (App.IsDeveloper) base.OnCreated();
        else this.Destroy();
    }

    protected override void OnFirstFrame()
    {
        if (logDemoCalcMenu) ShowDemoOrders();
    }

    void ShowDemoOrders()
    {
        int foods = (int)floatVar, customers = (int)floatVar2, large = (int)floatVar3;
        Utilities.Log("calc demo", $"total food {foods}", $"total cus{customers}", $"ot3 = {large}");
        if (GameplayDataManager.Instance.GenerateNullOrdersWithNumberOfOT3(foods, customers, large) is not { } orders) StageLog.Info("no such orders");
        else CustomersManager.Instance.LogOrders([.. orders.Select(order => order.ConvertAll(_ => "food"))], true);
    }

    protected override void OnFrame()
    {
        if (!GameplayManager.LevelStarted || Input.IsTyping) return;
        var level = GameplayManager.Instance;
        if (Input.KeyPressed(Key.W)) level.EndForTester(true);
        else if (Input.KeyPressed(Key.L)) level.EndForTester(false);
        else if (Input.KeyPressed(Key.O)) CustomersManager.Instance.ActiveBoost_LollipopOrGroceries(false, false);
        else if (Input.KeyPressed(Key.P)) CustomersManager.Instance.ActiveBoost_LollipopOrGroceries(true, true);
        else if (Input.KeyPressed(Key.B)) Clock.Scale = Clock.Scale == 0 ? 1 : 0;
        if (Utilities.IsPressed_Num() is var speed and >= 0) Clock.Scale = Input.KeyHeld(Key.Control) ? speed / 10f : speed;
    }
}

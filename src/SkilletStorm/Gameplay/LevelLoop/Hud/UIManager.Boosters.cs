/*
 * Runs the buttons of Happy Hour, Lollipop and Groceries, from the tap to the countdown.
 * InitBoosters ties the taps and keeps the template's placement, and SetupBoosters then shows the
 * unlocked buttons for a level. A tap goes through Press, which lets it pass or offers a purchase;
 * only after that is GameplayManager told to activate the booster. UpdateBoostValue redraws a
 * button after a use, a currency change or the end of Happy Hour.
 */
using Hearthkit;

namespace Gameplay;

// The three boosters that can be pressed while the level runs.
public sealed partial class UIManager
{
    readonly record struct BoostButton(Node Go, PointerDownHandler Handler, Node Value, Node Plus, Label Number);

    /// <summary>
    /// Needs configs to be set and throws for a booster without a button, so methods that take any
    /// type from outside filter it first.
    /// </summary>
    BoostButton Of(BOOST_TYPE type)
    {
        var ui = configs!;
        return type switch
        {
            BOOST_TYPE.HAPPY_HOUR => new(ui.boostHappyHourGo, ui.boostHappyHourButton, ui.boostValueGo_HappyHour, ui.boostPlusGo_HappyHour,
                ui.boostHappyHourNumberText),
            BOOST_TYPE.LOLLIPOP => new(ui.boostLollipopGo, ui.boostLollipopButton, ui.boostValueGo_Lollipop, ui.boostPlusGo_Lollipop,
                ui.boostLollipopNumberText),
            BOOST_TYPE.GROCERIES => new(ui.boostGroceriesGo, ui.boostGroceriesButton, ui.boostValueGo_Groceries, ui.boostPlusGo_Groceries,
                ui.boostGroceriesNumberText),
            _ => throw new ArgumentException($"{type} has no button"),
        };
    }

    /// <summary>
    /// The template's X and spacing, kept so that SetAnchorBoost can return to them after another
    /// screen shape has changed both.
    /// </summary>
    float boostersAtHome, boostersApart;
    /// <summary>The shape of the screen that they were placed for.</summary>
    float boostersFit;

    void InitBoosters()
    {
        (boostersAtHome, boostersApart) = (configs!.boosters.AnchorOffset.X, configs.boosters.Get<Row>()!.Spacing);
        Of(BOOST_TYPE.HAPPY_HOUR).Handler.AddAction(0, () => OnBoostButtonPressed_HappyHour(false));
        Of(BOOST_TYPE.LOLLIPOP).Handler.AddAction(0, () => OnBoostButtonPressed_Lollipop(false, false));
        Of(BOOST_TYPE.GROCERIES).Handler.AddAction(0, () => OnBoostButtonPressed_Lollipop(true, false));
    }

    void SetupBoosters()
    {
        // The last level may have ended while Happy Hour ran.
        ActiveBoostHappyHourCountdownText = false;
        // Has to come before the loop: UpdateBoostValue takes an active root for a running Happy
        // Hour and would hide both number and plus.
        configs!.boostHappyHourActiveRoot.Active = configs.boostHappyHourCheck.Active = false;
        foreach (var type in (ReadOnlySpan<BOOST_TYPE>)[BOOST_TYPE.HAPPY_HOUR, BOOST_TYPE.LOLLIPOP, BOOST_TYPE.GROCERIES])
        {
            var go = Of(type).Go;
            go.Active = APIManager.Instance.IsUnlockedBoost(type);
            if (go.Active) UpdateBoostValue(type);
        }
    }

    void DataManagerEvent_onCurrencyChange(DATA_CURRENCY type, int delta)
    {
        // Any currency may have changed, and all three buttons are redrawn without a look at type
        // or delta. Outside a level nothing is done, since SetupBoosters draws the unlocked ones
        // afresh.
        if (configs == null || !GameplayManager.LevelStarted) return;
        UpdateBoostValue(BOOST_TYPE.GROCERIES);
        UpdateBoostValue(BOOST_TYPE.LOLLIPOP);
        UpdateBoostValue(BOOST_TYPE.HAPPY_HOUR);
    }

    /// <summary>How many the player has, or a plus that leads to more.</summary>
    public void UpdateBoostValue(BOOST_TYPE type)
    {
        if (configs == null || type is not (BOOST_TYPE.HAPPY_HOUR or BOOST_TYPE.LOLLIPOP or BOOST_TYPE.GROCERIES)) return;
        var button = Of(type);
        var owned = APIManager.Instance.GetBoost(type);
        var runs = type == BOOST_TYPE.HAPPY_HOUR && configs.boostHappyHourActiveRoot.Active; // its time stands there
        // Three owned shows the number 3, none owned shows the plus, and a running Happy Hour
        // shows neither on its own button.
        button.Value.Active = owned >= 1 && !runs;
        button.Plus.Active = owned < 1 && !runs;
        if (owned >= 1) button.Number.Text = owned.ToShown();
    }

    public bool ActiveBoostGo_HappyHour { get => IsShown(BOOST_TYPE.HAPPY_HOUR); set => Show(BOOST_TYPE.HAPPY_HOUR, value); }
    public bool ActiveBoostGo_Lollipop { get => IsShown(BOOST_TYPE.LOLLIPOP); set => Show(BOOST_TYPE.LOLLIPOP, value); }
    public bool ActiveBoostGo_Groceries { get => IsShown(BOOST_TYPE.GROCERIES); set => Show(BOOST_TYPE.GROCERIES, value); }

    bool IsShown(BOOST_TYPE type) => configs != null && Of(type).Go.Active;

    void Show(BOOST_TYPE type, bool show)
    {
        if (configs != null) Of(type).Go.Active = show;
    }

    public bool ActiveBoostHappyHourCountdownText
    {
        set
        {
            if (configs?.boostHappyHourCountdownText is { } text) text.Node.Active = value;
        }
    }

    public string BoostHappyHourCountdownText
    {
        get;
        set
        {
            // Stored even without a HUD, so the getter returns the last text given.
            field = value;
            if (configs?.boostHappyHourCountdownText is { } text) text.Text = value;
        }
    } = "";

    /// <summary>
    /// Gives zero when there is no HUD or the booster has no button, instead of letting Of throw.
    /// </summary>
    public Vector3 BoostButtonWorldPosition(BOOST_TYPE type) =>
        configs != null && type is BOOST_TYPE.LOLLIPOP or BOOST_TYPE.HAPPY_HOUR or BOOST_TYPE.GROCERIES ? Of(type).Handler.Node.WorldPosition : Vector3.Zero;

    public void OnBoostButtonPressed_HappyHour(bool useByTutorial)
    {
        const BOOST_TYPE type = BOOST_TYPE.HAPPY_HOUR;
        // The running booster is tested before Press, so a tap during Happy Hour makes no sound
        // and offers no purchase.
        if (GameplayManager.Instance.IsUsingBoost_HappyHour || !Press(type, useByTutorial)) return;
        TellUse();
        GameplayManager.Instance.OnActiveBoosts(type, false, false);

        var ui = configs!;
        ActiveBoostHappyHourCountdownText = true;
        ui.boostHappyHourActiveRoot.Active = ui.boostHappyHourCheck.Active = true;
        ui.boostHappyHourActiveProcess.FillAmount = 1;
        UpdateBoostValue(type);
        // The picture empties from 1 to 0 in level time, so it waits with a paused level. If the
        // level ends first, the tween is cleared without its end call, and these nodes stay on
        // until SetupBoosters hides them.
        GameplayTweenManager.Add(new(1, 0, ConfigsManager.Instance.RushHourBoostTime, () =>
        {
            ui.boostHappyHourActiveRoot.Active = ui.boostHappyHourCheck.Active = false;
            // The root is off by now, so the number or the plus comes back.
            UpdateBoostValue(type);
        }, left => ui.boostHappyHourActiveProcess.FillAmount = left, type.ToString()));
    }

    public void OnBoostButtonPressed_Lollipop(bool isGroceries, bool useByTutorial)
    {
        var type = isGroceries ? BOOST_TYPE.GROCERIES : BOOST_TYPE.LOLLIPOP;
        // A likely second tap is dropped for a lollipop. For groceries it counts as long as one is
        // owned, and is dropped only when none is left, where it would open the purchase popup.
        if (SecondClick.IsLikely && (!isGroceries || APIManager.Instance.GetBoost(type) < 1)) return; // one was meant
        // Press runs first, so the click, the glow and the purchase offer come even when no
        // customer has an open order; the booster itself is then not used. A lollipop is also held
        // back while Happy Hour runs.
        if (!Press(type, useByTutorial) || !CustomersManager.Instance.HasBubbleActiveAndNotCompleted()
            || !isGroceries && GameplayManager.Instance.IsUsingBoost_HappyHour) return;
        TellUse();
        // Groceries tapped by the player do not arm the check above, so several can be used in
        // quick succession.
        if (!isGroceries || useByTutorial) SecondClick.Expect();
        GameplayManager.Instance.OnActiveBoosts(type, useByTutorial, false);
        UpdateBoostValue(type);
    }

    /// <returns>False when the player has none and is offered some.</returns>
    bool Press(BOOST_TYPE type, bool useByTutorial)
    {
        // Set before the count is tested, so that the booster being explained passes even with
        // none owned.
        if (useByTutorial) GameplayManager.BeingTutorialBoost = type;
        APIManager.Instance.PlaySound(TypeAudio.Sound_Click_Button);
        PlayBoostPressEffect(Of(type).Handler.Node);
        if (APIManager.Instance.GetBoost(type) >= 1 || GameplayManager.BeingTutorialBoost == type) return true;
        GameplayManager.Instance.OnActivePopup(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PLAY, true, boost: type);
        return false;
    }

    static void TellUse()
    {
        GameAnalyticManager.SetUseBoostInLocation();
        GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.GAMEPLAY);
    }

    /// <summary>On high screens they stand closer together, and on very wide ones nearer to the kitchen.</summary>
    public void SetAnchorBoost()
    {
        if (configs is not { } ui) return;
        boostersFit = GameUtils.GetScreenRatio();
        var isHigh = GameUtils.IsScreenIpad();
        // The high screen comes before the notch rule: X is -60 there, notchBoostsPos above the
        // ratio limit, and the template's own value otherwise.
        var x = isHigh ? -60 : Utilities.ScreenRatio(true) > ui.notchScreenRatio ? ui.notchBoostsPos : boostersAtHome;
        ui.boosters.AnchorOffset = ui.boosters.AnchorOffset with { X = x };
        ui.boosters.LocalScale = new(isHigh ? 0.9f : 1);
        ui.boosters.Get<Row>()!.Spacing = isHigh ? 0 : boostersApart;
    }
}

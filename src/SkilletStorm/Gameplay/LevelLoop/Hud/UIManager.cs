/*
 * Owns the HUD's nodes and leads them through their life. Init copies the template, keeps the
 * UIConfigs found in it and lets goal, effects, menu and boosters set themselves up; until that
 * succeeds configs is null and OnSetupLevel does nothing. OnSetupLevel refreshes the parts from
 * the state of GameplayManager, so the level has to be chosen before. OnStartGameplay and
 * OnQuitGameplay bracket the time in which a loss of focus can pause, and Reset frees the HUD from
 * a restaurant that goes.
 */
using Hearthkit;

namespace Gameplay;

/// <summary>What the player sees around the kitchen: the goal, what is left, combos and boosters, and what flies there.</summary>
public sealed partial class UIManager : SingletonPersistent<UIManager>
{
    [NonSerialized] public UIConfigs? configs;
    Canvas? graphicRaycaster;
    SupportUIGameplay? supporter;

    /// <summary>Builds the HUD, once.</summary>
    /// <param name="template">"UI Canvas" of the shared gameplay bundle.</param>
    public void Init(Node template)
    {
        if (configs != null) return;
        var hud = template.Copy(GameplayHierachyManager.IsInstanced ? GameplayHierachyManager.Instance.UICanvasFather : null);
        if (hud.GetBelow<UIConfigsController>(true) is not { } controller) return; // nothing to see, as in tools
        // Has to be set before the Init calls below, which rely on it without a check.
        configs = controller.configs;
        controller.Destroy();
        graphicRaycaster = configs.uiCanvas!;
        supporter = hud.GetBelow<SupportUIGameplay>(true);

        InitGoal();
        InitEffects();
        InitMenu();
        InitBoosters();
        configs.pauseButton.AddAction(0, OnButtonPressed_Pause);
        // Paired with OnDestroyed; a handler left behind would keep this object reachable and go
        // on being called.
        DataManagerEvent.onCurrencyChange += DataManagerEvent_onCurrencyChange;
    }

    protected override void OnDestroyed() => DataManagerEvent.onCurrencyChange -= DataManagerEvent_onCurrencyChange;

    protected override void OnFrame()
    {
        // The top bar of a popup has the place of the boosters.
        if (configs?.boosters is { } boosters && boosters.Active == (UITopbarManager.Instance?.IsShown == true)) boosters.Active = !boosters.Active;
        // Compared each frame, so a rotated or resized screen is noticed without an event.
        if (boostersFit != GameUtils.GetScreenRatio()) SetAnchorBoost();
        FollowMenu();
    }

    public void OnFirstLoadedOrSwitchedRestaurant() => PlaceCoinDownEffects();

    public void OnSetupLevel()
    {
        if (configs is not { } ui) return;
        SetupBoosters();
        // Comes before SetUpTopbar, which takes the number of rules and finds the icon list
        // already filled.
        var rules = SetupRules(ui);
        SetupGoal();
        ComboFill = 0;
        SetComboIndex(-1);
        UpdateMenu();
        ui.menuButton.Node.Active = ConfigsManager.Instance.GetRestConfig().hasMenu;

        var isTimed = GameplayManager.Instance.IsMode(MODE_GAMEPLAY.TIME);
        ui.countdownIcon.Node.Parent!.Active = !GameplayManager.IsEndless;
        ui.endlessIcon.Active = GameplayManager.IsEndless;
        ui.countdownIcon.Sprite = isTimed ? ui.timeSprite : ui.customerSprite;
        // In a timed level the text is left alone here, as the remaining orders are not what is
        // counted.
        if (!isTimed) SetCountdownText(CustomersManager.Instance.RemainOrdersCount, false);
        supporter?.SetUpTopbar(!GameplayManager.IsEndless, rules, GameplayManager.IsComboMode);
        ResetShowCloseBubble();
    }

    /// <returns>How many rules the level has.</returns>
    int SetupRules(UIConfigs ui)
    {
        supporter?.ClearListGamePlayModeIcons();
        // The indexes 0, 1 and 2 also pick the icons in SetGameplayIconFail and
        // GameplayIconWorldPosition, so they have to change together. A level with NO_BURNT and
        // NO_TRASH returns 0 + 1 + 1 = 2.
        return Rule(0, MODE_GAMEPLAY.CUSTOMER_NO_LEAVES, ui.noCusLeavesSprite, ui.noCusLeavesSpriteBlue)
            + Rule(1, MODE_GAMEPLAY.NO_BURNT, ui.noBurntSprite, ui.noBurntSpriteBlue)
            + Rule(2, MODE_GAMEPLAY.NO_TRASH, ui.noTrashSprite, ui.noTrashSpriteBlue);

        int Rule(int index, MODE_GAMEPLAY mode, Sprite? on, Sprite? off)
        {
            var icon = ui.gameplayIcons[index];
            icon.Node.Active = true;
            var holds = GameplayManager.Instance.IsMode(mode);
            icon.Sprite = holds ? on : off;
            icon.Node.Parent!.Active = holds; // rules that do not hold would only be in the way
            if (holds) supporter?.listGamePlayModeIcons.Add(mode, icon.Node);
            return holds ? 1 : 0;
        }
    }

    /// <summary>The customers that are left.</summary>
    public void SetCountdownText(int value, bool playAnim)
    {
        if (configs?.countdownText is { } text) text.Text = value.ToString();
    }

    public void OnStartGameplay()
    {
        // Removing first keeps a second start without a quit from subscribing twice; removing an
        // absent handler does nothing.
        MonoManager.DoOnPause -= OnGameFocus;
        MonoManager.DoOnPause += OnGameFocus;
    }

    public void OnQuitGameplay() => MonoManager.DoOnPause -= OnGameFocus;

    /// <summary>The restaurant goes. What of the HUD hangs in it comes back.</summary>
    public void Reset()
    {
        if (configs is { bubbleCoinEffectFather: { } coins, bubbleCoinUpEffectFather: { } sibling } && coins.IsAlive() && sibling.IsAlive())
        {
            // Parent first, then index, because the index counts among the new siblings.
            coins.SetParent(sibling.Parent);
            coins.Index = sibling.Index;
        }
        // The panel shows sprites of this restaurant. With the field null, ChangeMenuState builds
        // a new one for the next.
        uiMenuParams?.Node.Destroy();
        uiMenuParams = null;
    }

    // Where things are, for whoever points at them

    static Vector3 Place(Component? part) => part.IsAlive() ? part.Node.WorldPosition : Vector3.Zero;
    /// <summary>
    /// A missing part gives Vector3.Zero, which a caller cannot tell from a real place at the
    /// origin.
    /// </summary>
    public Vector3 ComboBarWorldPosition => Place(configs?.comboBarFillImage);
    public Vector3 CountdownWorldPosition => Place(configs?.countdownText);
    public Vector3 TopbarIconWorldPosition => Place(configs?.processBarIcon);
    public Vector3 PauseButtonWorldPosition => Place(configs?.pauseButton);
    public Vector3 MenuWorldPosition => Place(configs?.menuButton);

    /// <summary>The first rule of the level.</summary>
    public Vector3 GameplayIconWorldPosition
    {
        get
        {
            var level = GameplayManager.Instance;
            // With several rules the lowest index wins; with none it is icon 0, whose parent
            // SetupRules has hidden.
            var rule = level.IsMode(MODE_GAMEPLAY.CUSTOMER_NO_LEAVES) ? 0
                : level.IsMode(MODE_GAMEPLAY.NO_BURNT) ? 1 : level.IsMode(MODE_GAMEPLAY.NO_TRASH) ? 2 : 0;
            return Place(configs?.gameplayIcons[rule]);
        }
    }

    /// <summary>
    /// Null can mean an unknown code, a HUD that was not built or a sprite that is not set.
    /// </summary>
    public Sprite? GetSprite(string code) => code switch
    {
        "rushhour" => configs?.rushHourSprite,
        "like" => configs?.likeSprite,
        "dish" => configs?.servedFoodSprite,
        "customer" => configs?.customerSprite,
        "customer_goal_icon" => configs?.customerGoalIconSprite,
        _ => null,
    };
}

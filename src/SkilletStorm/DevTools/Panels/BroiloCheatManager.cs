/*
 * Gives testers currency, keys, booster counts and instant level results through a set of
 * canvases, and shows level data errors. OnCreated wires three buttons; the other handlers are
 * marked FromTemplate and take their input from the text fields. Opening a canvas goes through
 * Open, which first closes the other three. Static members check IsInstanced before touching the
 * panel, so game code can call them where it does not exist. ShowErrMsgCanvas fills the error
 * canvas and throws, and ExitErrMsgCanvas leads back to the map.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Hearthkit;

namespace Gameplay;

/// <summary>The testers' panel. It is there in every scene, on the devices of testers alone.</summary>
public sealed partial class BroiloCheatManager : SingletonPersistent<BroiloCheatManager>
{
    /// <summary>Tells builds apart in reports.</summary>
    const string DEBUG_TEMP_TEXT = "fixnsc";
    /// <summary>
    /// Exclusive upper bound for WinEverywhere: restaurant 8 is still won, 9 is not.
    /// </summary>
    const int REST_NUM = 9;
    const float WinAgainAfter = 5;

    /// <summary>
    /// Taken once, when the class is initialised; 7 March gives 7/3 whatever the device's culture.
    /// </summary>
    static readonly string today = Clock.Local.ToString("d/M", CultureInfo.InvariantCulture);

    [FromTemplate] Node cheatCanvas = null!, cheatCanvas2 = null!, boostFather = null!, errMsgCanvas = null!, variables = null!;
    [FromTemplate] Node restaurants = null!;
    [FromTemplate] Button cheatButton = null!, cheatButton2 = null!, applyButton = null!, btnWin = null!;
    [FromTemplate] Label debugText = null!, errMsgCanvasText = null!;
    [FromTemplate] TextInput inputField = null!, fieldCoin = null!, fieldGem = null!, fieldRestId = null!, fieldWorldTourCup = null!;

    /// <summary>
    /// The last valid star count typed, kept until SetPass hands it on; 0 before that.
    /// </summary>
    int royalpassKey;
    /// <summary>
    /// The whole second for which debugText was last built; -1 matches no clock value and so forces
    /// a rebuild.
    /// </summary>
    double shownSecond;

    /// <summary>
    /// Reads whether the node is active in the scene, but sets the node's own flag. Without an
    /// instance, true asks GameManager for the panel and false does nothing.
    /// </summary>
    public static bool IsShowing
    {
        get => IsInstanced && Instance.Node.ActiveInScene;
        set
        {
            if (IsInstanced) Instance.Node.Active = value;
            else if (value) GameManager.Instance.UpdateCheatCanvas(true);
        }
    }

    /// <summary>A text for whatever a developer tries out; null without the panel.</summary>
    public static string? InputFieldText
    {
        // While DebugGo is instanced this field is out of use: reading gives null and writing is
        // ignored.
        get => IsInstanced && !DebugGo.IsInstanced ? Instance.inputField.Text : null;
        set
        {
            if (IsInstanced && !DebugGo.IsInstanced) Instance.inputField.Text = value ?? "";
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A second copy stops here, so it neither takes over VariablesMan.canvas nor wires its
        // buttons.
        if (Instance != this) return;
        VariablesMan.canvas = variables;
        cheatButton.Clicked.Add(() =>
        {
            // Has to be tested before InverseActive flips the canvas: the counts are read afresh
            // on opening and not on closing.
            if (!cheatCanvas.Active) OnSetup();
            InverseActive();
        });
        cheatButton2.Clicked.Add(() => Open(cheatCanvas2));
        applyButton.Clicked.Add(ApplyCoinGem);
    }

    /// <summary>
    /// Zeros in both fields mean that applying without typing adds nothing.
    /// </summary>
    protected override void OnEnabled()
    {
        fieldCoin.Text = fieldGem.Text = "0";
        debugText.Text = "";
        shownSecond = -1;
    }

    protected override void OnFixedStep()
    {
        // Steps come more often than seconds: 12.3 and 12.9 both floor to 12, so the text is built
        // once for them.
        if (Math.Floor(Clock.Real) == shownSecond) return;
        shownSecond = Math.Floor(Clock.Real);
        debugText.Text = $"R{GameplayManager.CurrentRestaurant}, L{GameplayManager.CurrentLevel}, C{GameplayManager.CurrentClass} - {today}\n"
            + $"{Clock.Local.ToLongTimeString()}\n{DEBUG_TEMP_TEXT}";
    }

    /// <summary>One of them at a time.</summary>
    void Open(Node canvas)
    {
        // Remembered before the closing below, which also switches off the canvas itself. An open
        // canvas thus ends closed, a closed one ends as the sole open one.
        var open = !canvas.Active;
        cheatCanvas.Active = cheatCanvas2.Active = variables.Active = false;
        restaurants.Active = false;
        canvas.Active = open;
    }

    [FromTemplate] void InverseActive()
    {
        Open(cheatCanvas);
        applyButton.Node.Active = cheatCanvas.Active;
    }

    [FromTemplate] void OpenRestaurants() => Open(restaurants);

    [FromTemplate] void OpenVariables()
    {
        Open(variables);
        VariablesMan.Show();
    }

    [FromTemplate] void SaveVariables() => VariablesMan.SaveFromCanvas();

    /// <summary>Boosters are shown, not changed.</summary>
    [FromTemplate] void OnSetup()
    {
        // A child's position decides its booster, so the template's order must match
        // BoostFromIndex. Children without a text input are passed over.
        for (var i = 0; i < boostFather.ChildCount; i++)
            if (boostFather.Child(i).GetBelow<TextInput>(true) is { } count)
                count.Text = APIManager.Instance.GetBoost(BoostFromIndex(i)).ToString(CultureInfo.InvariantCulture);
    }

    static BOOST_TYPE BoostFromIndex(int i) => i switch
    {
        0 => BOOST_TYPE.LOLLIPOP,
        1 => BOOST_TYPE.GROCERIES,
        2 => BOOST_TYPE.HAPPY_HOUR,
        3 => BOOST_TYPE.FLASH_FRY,
        4 => BOOST_TYPE.MONEY_MAKER,
        5 => BOOST_TYPE.TEFLON,
        _ => BOOST_TYPE.BOOST_TYPE_COUNT,
    };

    // What the player owns. A field without a number changes nothing.

    static bool Number(TextInput field, out int number) => int.TryParse(field.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);

    [FromTemplate] void OnApply() => ApplyCoinGem();

    /// <summary>
    /// Gems come first, and a gem field that does not parse ends the method before the coins. Signs
    /// are accepted, so -50 takes away; blanks and separators are not, so "1,000" counts as no
    /// number.
    /// </summary>
    void ApplyCoinGem()
    {
        Dictionary<string, object?> origin = new() { ["change_type"] = nameof(EVENT_NAME.CHEAT_BUTTON), ["change_location"] = nameof(EVENT_NAME.CHEAT_BUTTON) };
        if (!Number(fieldGem, out var gems)) return;
        DataManager.GetDataModel().currency.AddGem(gems, new(origin), true);
        if (!Number(fieldCoin, out var coins)) return;
        var restaurant = GameplayManager.CurrentRestaurant;
        // The call sets a total, hence the sum: 300 owned and 50 typed gives 350.
        DataManager.GetInstance().SetRestaurantCoins(restaurant, DataManager.GetInstance().GetRestaurantCoins(restaurant) + coins, origin, true);
    }

    /// <summary>
    /// An id that is not on the map sends the 100 keys to the current restaurant instead; the
    /// unlock gift is marked for map restaurants alone. An empty field does nothing.
    /// </summary>
    [FromTemplate] void ApplyKey()
    {
        if (!Number(fieldRestId, out var restaurant)) return;
        var isOnMap = APIItemMapSupport.ListIdMap.Contains(restaurant);
        DataManager.GetInstance().AddRestaurantKeys(isOnMap ? restaurant : GameplayManager.CurrentRestaurant, 100);
        if (isOnMap) APIItemMapSupport.SetKeyClaimGiftUnlockRest(restaurant);
    }

    [FromTemplate] void AddKey() => DataManager.GetInstance().AddRestaurantKeys(GameplayManager.CurrentRestaurant, 1000);

    /// <summary>
    /// Locks nothing: it adds 500 keys to the current restaurant.
    /// </summary>
    [FromTemplate] void InstanceLock() => DataManager.GetInstance().AddRestaurantKeys(GameplayManager.CurrentRestaurant, 500);

    [FromTemplate] void ClearDataCommon() => DataManager.GetDataModel().common.DeleteAll();

    /// <summary>
    /// Text that is no number, or a negative one, leaves the previous count in place.
    /// </summary>
    [FromTemplate] void FieldRoyalPass(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var stars) && stars >= 0) royalpassKey = stars;
    }

    [FromTemplate] void SetPass() => RoyalPass.EventRoyalPassController.CheatStar(royalpassKey);

    /// <summary>
    /// Replaces the test score with the typed one; nothing is summed.
    /// </summary>
    [FromTemplate] void AddWorldTourCup()
    {
        if (Number(fieldWorldTourCup, out var score)) TeamTreasureManager.FakeScoreTest = score;
    }

    // Levels

    /// <summary>Wins the first level of every restaurant.</summary>
    [FromTemplate] void WinEverywhere()
    {
        foreach (var restaurant in APIItemMapSupport.ListIdMap.Where(id => id < REST_NUM))
        {
            GameUtils.OnGameWin(restaurant, 1, 1, 0, 0, out _);
            StoreGiftManager.IncreaseLevelWin();
        }
    }

    /// <summary>
    /// Ignored unless a level has started. InverseActive toggles, so it closes the canvas from
    /// which the button was pressed.
    /// </summary>
    [FromTemplate] void GameplayCompleted(bool win)
    {
        if (!GameplayManager.LevelStarted) return;
        InverseActive();
        GameplayManager.Instance.EndForTester(win);
        // Blocked after a loss as well as a win, so that a repeated press does not end another
        // level before the delay has passed.
        btnWin.Interactable = false;
        Schedule(() => btnWin.Interactable = true, WinAgainAfter);
    }

    // Errors in a level's data

    /// <summary>Reports an error in a level's data, and ends what was being done with it.</summary>
    [DoesNotReturn]
    public static void ShowErrMsgCanvas(string log)
    {
        var message = $"[{Clock.Local:HH:mm}, R: {GameplayManager.CurrentRestaurant}, L: {GameplayManager.CurrentLevel}, C: {GameplayManager.CurrentClass}]\n\n{log}";
        if (IsInstanced)
        {
            Instance.errMsgCanvas.Active = true;
            Instance.errMsgCanvasText.Text = message;
        }
        // Thrown with or without the panel, so callers can rely on not getting control back.
        throw new InvalidDataException(message);
    }

    /// <summary>
    /// Empties the text but leaves the canvas as it is; ExitErrMsgCanvas is what hides it.
    /// </summary>
    public static void ClearErrMsgCanvas()
    {
        if (IsInstanced) Instance.errMsgCanvasText.Text = "";
    }

    [FromTemplate] void ExitErrMsgCanvas()
    {
        errMsgCanvas.Active = false;
        // On the map there is no level to leave. Elsewhere the map is loaded, and a
        // LoadingController still alive is destroyed.
        if (GameUtils.InSceneMap()) return;
        SceneLoadingHandle.OnLoadScene(SceneName.SCENE_MAP);
        if (LoadingController.Instance.IsAlive()) LoadingController.Instance.Node.Destroy();
    }
}

/*
 * Presses social and event buttons while the server is out of reach and expects a tip text on the
 * screen. Each case opens its popup while the connection still stands, gathers the visible
 * buttons, cuts the connection and then taps. The dictionary supplies both the test cases and the
 * way to each popup.
 */
namespace SkilletStorm.Tests.Net;

public sealed class AwayServerTests
{
    const string Teams = "Prefabs/UI/Map/social/";

    /// <summary>A row for each button whose answer comes another way than the others'.</summary>
    static readonly Dictionary<string, Action> buttons = new()
    {
        ["btnFacebook"] = () => Open("Prefabs/UI/Map/UIRecomentLogin"),
        ["btnAsk"] = () => Open(Teams + "UIAskHeart"),
        ["btnSend"] = () => Open(Teams + "UISendHeart"),
        ["btnStart"] = () => AnHourEvent.UIIntro.Open(new(new(), new() { time_to = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddHours(1)) })),
    };

    public static TheoryData<string> Buttons => [.. buttons.Keys];

    static void Open(string popup) => PopupManager.Instance.OpenPopupWindows(popup);

    [Theory, MemberData(nameof(Buttons))]
    public void Whoever_presses_a_button_is_told_that_it_did_not_work(string button)
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada").State<SkilletStorm.Server.Routes.Identity>().Elsewhere[1] = "home-ada";
        // The sign-in, the saved fbId and the server's Elsewhere entry must all speak of the same
        // player, "home-ada", before the popups open.
        Services.SignIn = new HomeSignIn("Ada");
        (DataManager.GetDataModel().social.fbId, DataLoginUtils.SyncLoginType) = ("home-ada", (int)LOGIN_TYPE.FACEBOOK);
        Open(Teams + "UISocialFriend");
        stage.Advance(2);
        buttons[button]();
        stage.Advance(2);
        // Where the popup has a select-all button, it is tapped before the buttons are gathered
        // and the connection goes.
        if (Scenes.Find("btnSelectAll") is { } everybody) stage.Tap(everybody);
        List<Button> shown = [];
        Scenes.All(shown);

        stage.IsConnected = false;
        stage.Tap(shown.FindLast(newest => newest.Node.Name == button)!.Node); // the popup below has some of the same names
        stage.Until(() => Scenes.First<TipText>() != null, 6, "told");
    }
}

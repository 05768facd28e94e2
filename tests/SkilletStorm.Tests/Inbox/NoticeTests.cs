/*
 * Opens single map popups directly, without waiting for the map to offer them, and checks what one
 * button press leaves behind. Press does the opening, the tap and the waiting, and the tests then
 * compare gems, logged words or the popups that are open. Each case has its own GameStage, which
 * Dispose ends.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Inbox;

public sealed class NoticeTests : IDisposable
{
    const string Popups = "Prefabs/UI/Map/";

    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    void Press(string popup, string button)
    {
        PopupManager.Instance.OpenPopupWindows(Popups + popup);
        game.Stage.Advance(0.5);
        game.Stage.Tap(TestStage.ButtonIn(PopupManager.Instance.GetActiveUIPopup(Popups + popup)!, button).Node);
        game.Stage.Advance(3);
    }

    [Fact]
    public void Only_the_first_rating_pays()
    {
        var gems = GameStage.Data.currency.Gems;
        // The second round presses the same button again, yet the gems may grow by one reward
        // only. Clearing all popups in between removes whatever the press has opened.
        for (var opening = 0; opening < 2; opening++)
        {
            Press("UIRate", "btnRate");
            PopupManager.Instance.ClearAllPopWindows();
        }
        Assert.Equal(gems + GameConfigManager.Instance.tableGlobal.reward_tut_rate!.config![0].quantity, GameStage.Data.currency.Gems);
    }

    [Theory]
    [InlineData(TRACKING_STATUS.AUTHORIZED, "")]
    [InlineData(TRACKING_STATUS.DENIED, "App_Tracking_Show App_Tracking_Denied")]
    public void The_question_about_tracking_closes_with_its_answer(TRACKING_STATUS status, string events)
    {
        Features.AnalyticsTests.StartServices(game.Stage);
        AppTrackingTransparencyManager.SetAuthorizationStatus(status);
        Press("UIAppTracking", "btnNext");
        Assert.False(PopupManager.Instance.IsActivePopup(Popups + "UIAppTracking"));
        // Takes the logged lines apart at blanks and keeps each word that starts with App_Tracking
        // once. A denied status gives the shown and the denied event, an authorized one gives an
        // empty string.
        Assert.Equal(events, string.Join(' ', game.Stage.Log.SelectMany(line => line.Text.Split(' '))
            .Where(word => word.StartsWith("App_Tracking", StringComparison.Ordinal)).Distinct()));
    }

    [Theory]
    [InlineData("btnOk", false)]
    [InlineData("btnNavigation", true)]
    public void A_finished_restaurant_leads_to_the_islands(string button, bool showsIslands)
    {
        Scenes.Load(SceneName.SCENE_MAP);
        game.Stage.Advance(1);
        Press("UINoLevel", button);
        Assert.Equal((false, showsIslands), (PopupManager.Instance.IsActivePopup(Popups + "UINoLevel"), PopupManager.Instance.IsActivePopup(Popups + "UINavigation")));
    }
}

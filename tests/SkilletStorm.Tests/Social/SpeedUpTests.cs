/*
 * Taps the gem button of the speed-up popup on a ServerStage and compares the gems left with and
 * without a connection.
 */
namespace SkilletStorm.Tests.Social;

public sealed class SpeedUpTests
{
    /// <summary>Gems are paid only for a wait that the server has ended.</summary>
    [Theory]
    [InlineData(7, true, 0)]
    [InlineData(7, false, 7)]
    [InlineData(6, true, 6)]
    public void The_wait_for_the_next_request_costs_gems(int gems, bool isConnected, int left)
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        // A wait of 200 minutes costs 7 gems here: a purse of 7 goes down to 0, while 6 are too
        // few and stay.
        DataManager.GetDataModel().currency.SetGem(gems);
        new Node("Socket").Add<GameSocketManager>();
        UIPopWindows? popup = null;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/social/UISocialSpeedUp", opened => popup = opened);
        stage.Advance(1);
        ((ISpeedUpPopup)popup!).Init(TimeUtils.GetStableServerTime().AddMinutes(200));
        // The line is cut after the popup has opened, so it is the purchase that fails.
        stage.ExpectsErrors = !(stage.IsConnected = isConnected);
        List<Button> buttons = [];
        popup.Node.AllBelow(buttons);
        stage.Tap(buttons.Find(button => button.Node.Name == "btnGem")!.Node);
        stage.Advance(30);
        Assert.Equal(left, DataManager.GetDataModel().currency.Gems);
    }
}

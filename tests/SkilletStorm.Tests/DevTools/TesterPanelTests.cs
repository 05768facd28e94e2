using Gameplay;
using Hearthkit;
using StandInServer.Routes;

namespace SkilletStorm.Tests.DevTools;

public sealed class TesterPanelTests
{
    static T Field<T>(string name) where T : Component
    {
        List<T> fields = [];
        BroiloCheatManager.Instance.Node.AllBelow(fields, true);
        return fields.Find(field => field.Node.Name == name)!;
    }

    static void Press(string text)
    {
        List<Button> buttons = [];
        BroiloCheatManager.Instance.Node.AllBelow(buttons, true);
        buttons.Find(button => button.Node.GetBelow<Label>(true)?.Text == text)!.Click();
    }

    static ServerStage Map(bool isTester)
    {
        var stage = new ServerStage();
        stage.LogIn();
        new Node("Application").Add<GameManager>();
        if (isTester) stage.Server.State<Testers>().Devices.Add(DataLoginUtils.GetDeviceID());
        GameManager.Instance.NeedCheckTesterDevice();
        stage.Until(() => stage.Server.Heard("zazizod-odid/utc").Count > 0);
        stage.Advance(0.2);
        return stage;
    }

    [Fact]
    public void Nobody_else_gets_it_whoever_asks()
    {
        using var stage = Map(false);
        BroiloCheatManager.IsShowing = true;
        GameManager.Instance.UpdateCheatCanvas(true);
        Assert.False(BroiloCheatManager.IsShowing);
        Assert.Throws<InvalidDataException>(() => BroiloCheatManager.ShowErrMsgCanvas("bad level"));
    }

    [Fact]
    public void Gems_and_coins_come_as_typed()
    {
        using var stage = Map(true);
        var currency = DataManager.GetDataModel().currency;
        var (gems, coins) = (currency.Gems, currency.Coins);
        Press("Player");
        (Field<TextInput>("fieldGem").Text, Field<TextInput>("fieldCoin").Text) = ("5", "many");
        Press("Add");
        Assert.Equal((gems + 5, coins), (currency.Gems, currency.Coins));
        Field<TextInput>("fieldCoin").Text = "30";
        Press("Add");
        Assert.Equal((gems + 10, coins + 30), (currency.Gems, currency.Coins));

        Assert.Throws<InvalidDataException>(() => BroiloCheatManager.ShowErrMsgCanvas("bad level"));
        Assert.EndsWith("]\n\nbad level", Field<Label>("errMsgCanvasText").Text, StringComparison.Ordinal);
    }
}

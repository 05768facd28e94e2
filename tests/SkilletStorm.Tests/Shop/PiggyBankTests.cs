/*
 * Plays a piggy bank through from filling and buying to resting and starting over, and a full one
 * to the end of its countdown. Bank reads the active data at each use, so expected amounts follow
 * the configuration. The constructor sets the levels and empties the purse; then Win and Wait
 * drive the static managers by levels won and time passed.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Shop;

/// <summary>The piggy bank from the first gem to the next one.</summary>
public sealed class PiggyBankTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    static PiggyBankData Bank => GemPackManager.GetActivePiggyBankData()!;

    public PiggyBankTests()
    {
        GameStage.Player.SetRestaurantLevels(1, 14);
        GameStage.Data.currency.Gems = 0;
    }

    public void Dispose() => game.Dispose();

    static void Win(int levels)
    {
        for (var level = 0; level < levels; level++) GemPackManager.AddGemPackAmount();
    }

    void Wait(int seconds)
    {
        game.Stage.Now = game.Stage.Now.AddSeconds(seconds);
        game.Stage.Step();
    }

    [Fact]
    public void It_fills_up_is_bought_rests_and_begins_anew()
    {
        Win(1);
        Assert.Equal((Bank.addAmmount, false), (GemPackManager.GetGemPackAmount(), GemPackManager.CanBuy()));
        // One win is in already, hence the minus one: if 100 unlock it and a win adds 10, nine
        // more follow. The division must leave no remainder, or the bank stays short of its mark.
        Win(Bank.unlockAmmount / Bank.addAmmount - 1);
        Assert.True(GemPackManager.CanBuy());
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIGemPack", popup => ((GemPackController)popup!).Setup(POPUP_SHOW_TYPE.CLICK_OPEN));
        game.Stage.Advance(1);
        var popup = Scenes.First<GemPackController>()!;
        game.Stage.Tap(popup.Node.Find("root/btnBuy")!);
        game.Stage.Advance(2);
        GameRewardController.Instance!.OnClaimDone();
        game.Stage.Advance(5);
        Assert.Equal((Bank.unlockAmmount, 0, false), (GameStage.Data.currency.Gems, GemPackManager.GetGemPackAmount(), GemPackManager.CanShowGemPackBtn()));
        Assert.False(popup.IsAlive());
        Win(3);
        Assert.Equal(0, GemPackManager.GetGemPackAmount()); // it rests
        Wait(Bank.reactiveInterval);
        Win(1);
        Assert.Equal(Bank.addAmmount, GemPackManager.GetGemPackAmount());
    }

    [Fact]
    public void A_full_one_waits_for_its_time_and_no_longer()
    {
        // Takes the greatest amount as a number of wins, so the bank is pushed past its limit
        // whenever a win adds more than one, and must stop there.
        Win(Bank.maxAmmount);
        Assert.Equal((Bank.maxAmmount, true, false), (GemPackManager.GetGemPackAmount(), GemPackManager.IsCountDown(), GemPackManager.NeedReset()));
        Wait(Bank.countDown);
        Assert.True(GemPackManager.NeedReset());
    }
}

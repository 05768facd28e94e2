/*
 * Taps a paying button of a popup on the map, then the same spot 0.2 seconds later, and expects
 * the gems to fall only the first time.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Shop;

/// <summary>A quick double click pays once, though what stands under the pointer by then costs something too.</summary>
public sealed class SecondClickTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Prefabs/UI/Map/UILollipop", "btnUpgrade")]
    [InlineData("Prefabs/UI/Achievement/UIDailyQuest", "btnRefresh")]
    public void NothingIsPaidTwice(string popup, string button)
    {
        GameStage.WinFirst(29);
        var purse = GameStage.Data.currency;
        purse.Gems = 500;
        Scenes.Load(SceneName.SCENE_MAP);
        game.Stage.Advance(1);
        PopupManager.Instance.OpenPopupWindows(popup);
        game.Stage.Advance(1);
        // Kept as a point and not as a node, because the first tap may change the popup: the
        // second must hit whatever is there by then.
        var place = TestStage.Middle(TestStage.ButtonIn(PopupManager.Instance.GetActiveUIPopup(popup)!, button).Node);
        game.Stage.Tap(place);
        var left = purse.Gems;
        Assert.True(left < 500);
        // Long enough for the popup to react to the first tap, short enough to count as a double
        // click.
        game.Stage.Advance(0.2);
        game.Stage.Tap(place);
        Assert.Equal(left, purse.Gems);
    }
}

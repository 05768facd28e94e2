/*
 * Follows the feed on a special offer through two visits: its messages go one by one, each raising
 * the number on the sign, and the next visit starts from the number reached.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Shop;

/// <summary>The made-up buyers beside a pack.</summary>
public sealed class BuyerFeedTests
{
    [Fact]
    public void They_come_only_when_the_table_lets_them_and_a_pack_seen_again_goes_on_counting()
    {
        using var game = GameStage.WithScreens();
        Assert.False(Open().Active);
        GameConfigManager.Instance.tableFakeIAP.enableFakeMsg = 1;
        var count = 1001;
        for (var visit = 0; visit < 2; visit++)
        {
            var feed = Open();
            var messages = feed.Find("messageRoot")!;
            var buyers = messages.ChildCount;
            Assert.InRange(buyers, 5, 8);
            game.Stage.Advance(0.5);
            Assert.Equal(count + 1, CountOn(feed));
            game.Stage.Advance(15);
            // With 6 buyers the first visit goes from 1001 to 1002 after half a second and to 1007
            // once all are gone; the assignment inside the assertion carries 1007 into the second
            // visit.
            Assert.Equal((count += buyers, 0), (CountOn(feed), messages.ChildCount));
        }
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIGemSpecialOffer");
        Assert.Equal(1001, CountOn(FeedOf(Scenes.First<UIGemSpecialOffer>()!))); // each pack has its own
    }

    static Node Open()
    {
        PopupManager.Instance.ClearAllPopWindows();
        Node? feed = null;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UISpecialOffer", popup =>
        {
            ((SpecialOfferController)popup!).SetPopupShowType(POPUP_SHOW_TYPE.AUTO_POP);
            feed = FeedOf(popup);
        });
        return feed!;
    }

    static Node FeedOf(UIPopWindows popup) => popup.Node.Find("root/buyFeedBack")!;

    /// <summary>
    /// Joins the digits of the sign's text, so words and separators around the number drop out.
    /// </summary>
    static int CountOn(Node feed) => int.Parse(string.Concat(feed.Find("sign/txtPurchasedBy")!.Get<Label>()!.Text.Where(char.IsDigit)));
}

/*
 * Feeds the trophy card with seven trophies and a hand-written server answer, then scrolls, taps
 * and pages through it. The records have to be parsed before the card opens, and the counts are
 * read from the texts that are drawn at that moment.
 */
using System.Text.Json;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Inbox;

public sealed class TrophyTests
{
    const string Card = "Prefabs/UI/Map/profile/UIUserTrophy";

    /// <summary>Three trophies a row; the first record of a restaurant counts, and what was won no time is a shadow.</summary>
    [Fact]
    public void The_card_shows_what_was_won_in_each_restaurant()
    {
        using var game = GameStage.WithScreens();
        GameConfigManager.Instance.tableTrophy.datas =
            [.. Enumerable.Range(1, 7).Select(id => new ModelTrophy { id = id, name_cup = "cup_gold", name_bg = "cup_bg_gold", name_shadow = "cup_shadow" })];
        // Restaurant 1 keeps the 3 of its first record, not the later 9. A zero, a null, a text in
        // place of a number and a null record must neither show a count nor break the parsing.
        APIUserTrophyManager.listUserTrophy =
            Json.Read<List<Dictionary<string, JsonElement>>>("""[{"rest_id":1,"t2":3,"t3":0},{"rest_id":1,"t2":9},{"rest_id":2,"t1":5,"t2":null,"t3":"x"},{"rest_id":"3"},null]""");
        APIUserTrophyManager.ParseJArrayToDic();
        PopupManager.Instance.OpenPopupWindows(Card);
        game.Stage.Advance(0.6);
        Assert.Equal(["×3"], Counts());

        var card = UIUserTrophy.Instance!;
        List<ListView> lists = [];
        card.Node.AllBelow(lists);
        var rows = lists.Find(list => list.Node.Name == "listTrophy")!;
        // Seven trophies at three a row fill rows 0 and 1, which leaves trophy 7 alone in row 2.
        rows.GoTo(2);
        game.Stage.Advance(0.1);
        List<TrophyItem> last = [];
        rows.Shown(2)!.AllBelow(last);
        Assert.Equal([7], last.Select(trophy => trophy.idCup));
        game.Stage.Tap(last[0].Node);
        game.Stage.Step();
        var bubble = GetWorldPos.FindNode("popupInfor")!;
        // The tap has opened the bubble, and dragging the list must hide it.
        game.Stage.Drag(TestStage.Middle(rows.Node), TestStage.Middle(rows.Node) + new Vector2(0, 80));
        Assert.False(bubble.Active);
        game.Stage.Advance(2);
        // Counts sees only what is drawn, so the first row has to be in view again.
        rows.GoTo(0);

        foreach (var (button, restaurant, counts) in new (string, int, string[])[] { ("btnNext", 2, ["×5"]), ("btnPrevious", 1, ["×3"]) })
        {
            game.Stage.Tap(TestStage.ButtonIn(card, button).Node);
            game.Stage.Advance(0.2);
            Assert.Equal(restaurant, card.currentResId);
            Assert.Equal(counts, Counts());
        }

        IEnumerable<string> Counts() => game.Stage.Drawn.Texts.Select(text => text.Text).Where(text => text.StartsWith('×')).Distinct();
    }
}

/*
 * Checks that rewards are booked in the player's save once, whether they are given directly, lie
 * in a box or fly to a counter, and that their pictures, names and texts fit. Give books without a
 * screen, while the box tests create boxes through UIUtils and then claim, destroy or clear them.
 * What open boxes owe is also kept in the save, from which CreditLeftOver pays it later. Every
 * test works on its own GameStage, and those that need windows add the managers as nodes or start
 * with WithScreens.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Results;

/// <summary>Rewards reach the player once, whatever becomes of the box they come in.</summary>
public sealed class RewardTests
{
    /// <summary>
    /// Without a restaurant the number is -1; coins given that way go to restaurant 1 in the test
    /// below.
    /// </summary>
    static GameRewardItem Item(REWARD_TYPE type, int quantity, int restaurant = -1) => new() { type = (int)type, quantity = quantity, resId = restaurant };

    static void Give(params GameRewardItem[] items) => GameUtils.SaveGameRewards(new GameRewards([.. items]), null, true, null, CURRENCY_CHANGE_TYPE.EARNED);

    [Fact]
    public void Each_kind_goes_where_it_belongs()
    {
        using var game = new GameStage();
        var currency = GameStage.Data.currency;
        (currency.Gems, currency.Heart) = (0, 2);
        // The filter drops the counting entry of the enum and anything behind it, which are no
        // boosters.
        foreach (var type in Enum.GetValues<BOOST_TYPE>().Where(type => type < BOOST_TYPE.BOOST_TYPE_COUNT))
        {
            var before = currency.GetBooster(type);
            Give(Item(GameUtils.ConvertBoostTypeToRewardType(type), 3));
            // The type stands on both sides so that a failure names the booster concerned.
            Assert.Equal((type, before + 3), (type, currency.GetBooster(type)));
        }
        foreach (var (reward, type) in new[] { (REWARD_TYPE.MONEY_MAKER_UNLIMIT, BOOST_TYPE.MONEY_MAKER),
            (REWARD_TYPE.HELPING_HAND_UNLIMIT, BOOST_TYPE.HAPPY_HAND) })
        {
            Give(Item(reward, 600), Item(reward, 600));
            // Two gifts of 600 seconds add up to 1200. The range leaves room for a few seconds
            // that may pass before the reading.
            Assert.InRange(currency.GetBoosterUnlimit(type), 1195, 1200);
        }
        // Keys cannot be given this way: the 5 here leave the count at 0. The empty gem gift adds
        // nothing to the 7, and the single heart raises 2 to 3.
        Give(Item(REWARD_TYPE.GEM, 7), Item(REWARD_TYPE.GEM, 0), Item(REWARD_TYPE.KEY, 5), Item(REWARD_TYPE.STAR, 5), Item(REWARD_TYPE.COIN, 30),
            Item(REWARD_TYPE.HEART_ONE, 1));
        Assert.Equal((7, 30, 3, 0), (currency.Gems, GameUtils.GetDataRest(1).Coins, currency.Heart, GameUtils.GetDataRest(1).TotalKeys));
        // This kind is a span of time, not a number of hearts: it starts the endless time and
        // fills the hearts up to 5.
        Give(Item(REWARD_TYPE.HEART, 3600));
        Assert.True(HeartController.CheckHasTimeInfinity());
        Assert.Equal(5, currency.Heart);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)] // the scene changes before the player has taken them
    public void A_box_pays_once(bool isBought, bool isTaken)
    {
        using var game = new GameStage();
        new Node("Bundles").Add<AssetBundleLoader>();
        new Node("Popups").Add<PopupManager>();
        new Node("Effects").Add<EffectManager>();
        GameStage.Data.currency.Gems = 0;
        var claims = 0;
        var gift = new RewardBox([Item(REWARD_TYPE.GEM, 5), Item(REWARD_TYPE.LOLLIPOP, 1)], "TEST") { CollectSeconds = 1, OnTaken = () => claims++ };
        var box = isBought ? UIUtils.CreateGiftBoxIAP(gift) : UIUtils.CreateGiftBox(gift);
        // A second box must not take the place of the first.
        var second = UIUtils.CreateChest(new([Item(REWARD_TYPE.GEM, 100)], "TEST"));
        game.Stage.Advance(4);
        // Opening alone pays nothing; the gems come with the claim or with the end of the box.
        Assert.Equal(0, GameStage.Data.currency.Gems);
        if (isTaken)
        {
            box.OnClaimDone();
            // A repeated claim must neither pay nor call OnTaken again.
            box.OnClaimDone();
            game.Stage.Until(() => claims == 1, 10, "taken");
        }
        else box.Node.Destroy();
        game.Stage.Advance(1);
        // Exactly 5, since the second box with its 100 is still waiting.
        Assert.Equal(5, GameStage.Data.currency.Gems);
        second.Node.Destroy();
        game.Stage.Advance(1);
        // Destroying a box pays its content but does not count as taking it, so OnTaken has run
        // only where the player claimed.
        Assert.Equal((105, isTaken ? 1 : 0), (GameStage.Data.currency.Gems, claims));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // as the server does
    public void The_counter_has_a_gift_when_it_lands(bool isPaidBefore)
    {
        using var game = GameStage.WithScreens();
        GameStage.Data.currency.Coins = 100;
        UITopbarManager.Instance.ShowTopbarMap(1);
        var gift = new RewardBox([Item(REWARD_TYPE.COIN, 30)], "TEST");
        // With Pay the coins are booked before the box is even shown, and the box must not add
        // them again. In both cases the counter stays at 100 while they fly and shows 130 once
        // they have landed.
        var box = UIUtils.CreateGiftBox(isPaidBefore ? gift.Pay() : gift);
        game.Stage.Until(() => GetWorldPos.FindNode("btnClaim") != null, 10, "open");
        box.OnClaimDone();
        game.Stage.Advance(1);
        Assert.Equal(100, TopbarMap.Instance.GetCoin());
        game.Stage.Until(() => !box.IsAlive(), 10, "taken");
        Assert.Equal(130, TopbarMap.Instance.GetCoin());
    }

    [Fact]
    public void A_game_that_breaks_off_keeps_what_lay_in_open_boxes()
    {
        var after = Directory.CreateTempSubdirectory("skillet-left-over-").FullName;
        using (var game = new GameStage())
        {
            new Node("Bundles").Add<AssetBundleLoader>();
            new Node("Popups").Add<PopupManager>();
            new Node("Effects").Add<EffectManager>();
            GameStage.Data.currency.Gems = 0;
            foreach (var gems in new[] { 1, 5, 100 }) UIUtils.CreateGiftBox(new([Item(REWARD_TYPE.GEM, gems)], "TEST"));
            // The current box is the last one created, so ending it pays 100. The other two, with
            // 1 and 5, stay owed.
            GameRewardController.Instance!.Node.Destroy();
            game.Stage.Advance(1);
            Assert.Equal(100, GameStage.Data.currency.Gems);
            // Writes the settings out before the files are copied; the copy then stands for a game
            // that stopped with two boxes open.
            Settings.Flush();
            foreach (var file in Directory.GetFiles(game.Stage.DataFolder)) File.Copy(file, Path.Combine(after, Path.GetFileName(file)));
        }
        using (new GameStage(after))
        {
            GameRewardController.CreditLeftOver();
            // The second call must find nothing left: 100 + 1 + 5 gives 106, not 112.
            GameRewardController.CreditLeftOver();
            Assert.Equal(106, GameStage.Data.currency.Gems);
        }
        Directory.Delete(after, true);
    }

    [Theory]
    [InlineData(null, 5)] // a lesson clears the screen
    [InlineData("", 0)] // another save was taken, which owes nothing
    [InlineData("""[[{"type":"GEM","quantity":30}]]""", 30)]
    public void When_the_boxes_are_cleared_away_the_save_pays_what_it_owes(string? owedByOtherSave, int gems)
    {
        using var game = new GameStage();
        new Node("Bundles").Add<AssetBundleLoader>();
        new Node("Popups").Add<PopupManager>();
        GameStage.Data.currency.Gems = 0;
        UIUtils.CreateGiftBox(new([Item(REWARD_TYPE.GEM, 5)], "TEST"));
        // Put in after the box was created, so the save no longer knows of its 5 gems. What is
        // paid follows this entry and not the box: nothing for the empty text, 30 for the other
        // list.
        if (owedByOtherSave != null) GameStage.Data.common.SetString("rewards_waiting", owedByOtherSave);
        UIUtils.ClearAllGiftBox();
        game.Stage.Advance(1);
        GameRewardController.CreditLeftOver();
        Assert.Equal(gems, GameStage.Data.currency.Gems);
    }

    [Fact]
    public void What_can_be_won_has_a_picture_a_light_and_a_name()
    {
        using var game = new GameStage();
        new Node("Bundles").Add<AssetBundleLoader>();
        var missing = new List<string>();
        foreach (var type in Enum.GetValues<REWARD_TYPE>())
        {
            var item = Item(type, 1);
            // Kinds without a picture name are passed over, as they have nothing to show.
            if (GameUtils.GetGameRewardItemSpriteName(item, false) == "") continue;
            string[] pictures = [GameUtils.GetGameRewardItemSpriteName(item, true), GameUtils.GetGameRewardItemSpriteName2(item),
                GameUtils.GetSmallItemName(item),
                .. type == REWARD_TYPE.NO_ADS ? (string[])[] : [GameUtils.GetGameRewardItemSpriteNameGlow(item)]];
            // Gaps are collected instead of failing at the first, so one run lists them all.
            missing.AddRange(pictures.Where(name => Content.Get<Sprite>("commonAtlas/" + name) == null));
            var term = GameUtils.GetBoostMultiKeyFromRewardType(type);
            if (!Texts.Has(term) && !Texts.Has("Reward/" + term)) missing.Add("name of " + type);
        }
        for (BOOST_TYPE booster = 0; booster < BOOST_TYPE.BOOST_TYPE_COUNT; booster++)
            if (Content.Get<Sprite>("commonAtlas/" + GameUtils.GetBoostImg(booster)) == null) missing.Add("picture of " + booster);
        Assert.Empty(missing);
    }

    [Theory]
    [InlineData(0.5)] // its scene goes first
    [InlineData(3.0)]
    public void A_reward_on_its_way_is_paid_once_and_gives_the_top_bar_back(double seconds)
    {
        using var game = GameStage.WithScreens();
        var (gems, ends) = (GameStage.Data.currency.Gems, 0);
        var flight = EffectUtils.CreatOneItemCollect(default, new Node("Counter"), new() { type = (int)REWARD_TYPE.GEM, quantity = 5 }, 0.6f, null, () => ends++,
            true, false, false, true)!;
        // The top bar is locked while the reward flies, and must be free again however the flight
        // ends.
        Assert.False(UITopbarManager.Instance.canTouchTopBar);
        game.Stage.Advance(seconds);
        // At 0.5 this cuts the flight short and has to pay the 5 gems and report the end itself.
        // At 3.0 it must not repeat either.
        flight.Node.Destroy();
        game.Stage.Advance(0.1);
        Assert.Equal((gems + 5, 1, true), (GameStage.Data.currency.Gems, ends, UITopbarManager.Instance.canTouchTopBar));
    }

    [Theory]
    [InlineData("5", "imgRewardBG txtRewards")]
    [InlineData("125,000", "imgRewardBGConst txtRewardsConst")]
    public void A_tile_shows_its_amount_once_and_a_long_one_on_the_fixed_ground(string text, string shown)
    {
        using var game = GameStage.WithScreens();
        var tile = Content.Get<Node>("Prefabs/UI/Common/RewardTile")!.Copy(null).Get<RewardItem>()!;
        tile.SetText(text);
        tile.HideImgQtyAndText();
        // Fitting the size after hiding must not bring the amount back; only ShowQuantity does.
        tile.ResizeFitText();
        Assert.Equal("", Shown());
        tile.ShowQuantity();
        Assert.Equal((shown, text), (Shown(), tile.QuantityText));

        // Lists the visible parts by name, so a short and a fixed ground shown together would be
        // noticed.
        string Shown() => string.Join(' ', tile.Node.Nodes.Where(part => part.Active && part.Name.Contains("Reward")).Select(part => part.Name));
    }

    [Fact]
    public void Time_texts_count_what_their_format_leaves()
    {
        using var game = new GameStage();
        // 3700 seconds are 61 minutes and 40 seconds, and the full hour moves out of the minutes
        // only if the format asks for hours. 90000 seconds are 25 hours, hence a day and an hour,
        // while exactly 86400 are still written as 24 hours. Zero gives an empty text.
        Assert.Equal(["61:40", "01:01:40", "1d 1h", "24:00:00", "01d 01h", "24h 00m", ""], new[]
        {
            GameUtils.GetTimeString("%mm:%ss", 3700), GameUtils.GetTimeString("%hh:%mm:%ss", 3700), GameUtils.GetTimeStringMapBtn(90000),
            GameUtils.GetTimeStringMapBtn(86400),
            GameUtils.GetTimeString2(90000), GameUtils.GetTimeStringByTimeSpan(TimeSpan.FromHours(24)), GameUtils.GetTimeString2(0),
        });
    }

    [Theory]
    [InlineData(-5, "a second ago")]
    [InlineData(0, "a second ago")]
    [InlineData(59, "59 seconds ago")]
    [InlineData(61, "a minute ago")]
    public void The_first_minute_is_told_in_seconds(int seconds, string text)
    {
        using var game = GameStage.WithScreens();
        // Minus 5 puts the moment 5 seconds into the future, which reads the same as just now.
        Assert.Equal(text, GameUtils.TimeAgo(Clock.Local.AddSeconds(-seconds)));
    }
}

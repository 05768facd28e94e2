/*
 * Checks how daily quests are dealt out, kept, swapped, paid and followed by others, and how the
 * points of paid quests fill the gift bar. xUnit builds a new instance for each test case, so
 * every case starts with its own game, whose first restaurant the constructor raises to level 18.
 * Tests that need particular quests trim the table before the first check deals them out. Most
 * then look at the slots through Held, write scores straight into the records, and move the clock
 * with GoToDay.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Daily;

/// <summary>Which quests the player holds, and what they pay.</summary>
public sealed class DailyQuestTests : IDisposable
{
    readonly GameStage game = new();
    readonly DateTime start;

    public DailyQuestTests()
    {
        start = game.Stage.Now;
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameStage.Player.SetRestaurantLevels(1, 18);
    }

    public void Dispose() => game.Dispose();

    static DataDailyQuest Records => GameStage.Data.dataDailyQuest;
    static TableDailyQuest Table => GameConfigManager.Instance.tableDailyQuest;

    /// <summary>
    /// Counts from the start and not from the present day, so the time of day stays that of the
    /// start and calling it twice with one number does not add up.
    /// </summary>
    void GoToDay(int day)
    {
        game.Stage.Now = start.AddDays(day);
        game.Stage.Step();
    }

    /// <summary>
    /// The check comes first because it is what drops expired quests and fills slots; the plain
    /// read would still give yesterday's list.
    /// </summary>
    static List<DailyQuestData> Held()
    {
        DailyQuestManager.CheckExpriedTasks();
        return DailyQuestManager.GetCurrentDailyQuests();
    }

    [Fact]
    public void FirstStepsTakeTurnsAndAskingChangesNothing()
    {
        // Reading alone deals nothing out, so the list is empty until the first check.
        Assert.Empty(DailyQuestManager.GetCurrentDailyQuests());
        List<int> ids = [];
        for (var day = 0; day < 4; day++)
        {
            GoToDay(day);
            if (day > 0) Assert.Equal(ids[^1], DailyQuestManager.GetCurrentDailyQuests()[0].id);
            ids.Add(Held()[0].id);
            // The quests of the very first day are not announced as new, only those that replace
            // others.
            Assert.Equal(day > 0, DailyQuestUtils.CanShowBubbleNewQuest());
            // Adds what is left of the local day less half a second: at 10:00:00 that is
            // 13:59:59.5.
            game.Stage.Now += Clock.Local.Date.AddSeconds(86399.5) - Clock.Local;
            game.Stage.Step();
            Assert.Equal(ids[^1], Held()[0].id); // until midnight
        }
        // Three quests take turns in the first slot, and the fourth day is needed to see the turn
        // begin again at 50.
        Assert.Equal([50, 51, 53, 50], ids);
    }

    [Fact]
    public void AnEmptySlotLeavesTheOthersAlone()
    {
        // With no row of type 0 left, the first slot stays empty, and a second check must neither
        // redraw the other two nor wipe their scores.
        Table.config.RemoveAll(row => row.type == 0);
        var held = Held();
        Records.SetScore(held[0].id, 1);
        Assert.Equal(held, Held());
        Assert.Equal((2, 1), (held.Count, Records.GetModelData(held[0].id).score));
    }

    [Fact]
    public void AQuestIsNotFollowedByOneThatItExcludes()
    {
        for (var day = 0; day < 12; day++)
        {
            GoToDay(day);
            var quest = Held()[0];
            // A score equal to the target is what lets Claim pay and name the follower.
            Records.SetScore(quest.id, quest.score);
            Assert.NotEqual(quest.action, DailyQuestManager.Claim(quest).Next.action);
        }
    }

    /// <summary>Records of an older save, looked at today and tomorrow.</summary>
    [Theory]
    [InlineData("", 1, true, true)]
    [InlineData("soon", 1, true, true)]
    [InlineData("2030/05/25 10:00:00", 0, true, false)]
    [InlineData("2030/05/01 10:00:00", 0, false, false)]
    public void TheEndOfAStoredQuest(string time, int endsAtMidnight, bool staysToday, bool staysTomorrow)
    {
        var quest = Held()[0];
        // Replaces the record of a quest already held. An unreadable time such as "soon" does not
        // throw the quest out, while a readable one with the flag 0 decides by itself.
        Records.SaveModelState(new(quest.id, 0, 0, time) { ck_time = endsAtMidnight });
        Assert.Equal(staysToday, Held()[0] == quest);
        GoToDay(1);
        Assert.Equal(staysTomorrow, Held()[0] == quest);
    }

    /// <summary>A second chance forgives the guest who left, the quest does not.</summary>
    [Fact]
    public void AGuestWhoLeftSpoilsAFlawlessWin()
    {
        Table.config.RemoveAll(row => row.type == 1 && row.id != 74);
        // Slots begin with quests of level 1, so the only row left for this slot must have that
        // level to be dealt at once.
        Table.config.Find(row => row.id == 74)!.level = 1;
        DailyQuestManager.OnGameWinEvent();
        GameplayManager.CusLeavedCount2 = 1;
        DailyQuestManager.OnGameWinEvent();
        // Two wins, but only the one without a lost guest counts, so the score is 1.
        Assert.Equal(1, Records.GetModelData(74).score);
    }

    [Fact]
    public void NobodyIsSentToACartThatHasNoRoomForHisLollipop()
    {
        Table.config.RemoveAll(row => row.action != DailyQuestAction.COLLECT_LOLLIPOP);
        // A full stock leaves no quest to offer; one lollipop less and the next check fills the
        // slot that it had left empty.
        GameStage.Data.currency.LollipopBooster = APILollipopSupport.GetCurrentLevelLollipopConfigure().capacity;
        Assert.Empty(Held());
        GameStage.Data.currency.LollipopBooster--;
        Assert.Single(Held());
    }

    /// <summary>A quest that names a place names one that the player can go to, and counts what he does there.</summary>
    [Fact]
    public void QuestsNamePlacesWithinReach()
    {
        // Levels 1 to 12 get a stage, which makes 13 the level that the quest has to name.
        for (var level = 1; level <= 12; level++) GameStage.Player.SetLevelStage(1, level, 1);
        HashSet<DailyQuestAction> seen = [];
        // The draw cannot be foreseen, so quests are swapped until one asks for stars; if 60 turns
        // bring none, the test fails and lists the actions seen.
        for (var turn = 0; turn < 60; turn++)
        {
            var quest = Held()[1];
            seen.Add(quest.action);
            Assert.DoesNotContain("[", DailyQuestUtils.GetDailyQuestName(quest), StringComparison.Ordinal);
            if (quest.action == DailyQuestAction.REACH_STARS)
            {
                var place = DailyQuestManager.GetModel(quest);
                Assert.Equal((1, 13), (place.res_id, place.task_param));
                DailyQuestManager.TrackReachXStarLevel(1, 12, 1);
                Assert.False(DailyQuestManager.CanClaim(quest));
                DailyQuestManager.TrackReachXStarLevel(1, 13, 1);
                Assert.True(DailyQuestManager.CanClaim(quest));
                return;
            }
            DailyQuestManager.ExchangeForAd(quest);
        }
        Assert.Fail(string.Join(' ', seen));
    }

    /// <summary>Each slot leads through three quests a day; what was reached yesterday is still paid, and everything once.</summary>
    [Fact]
    public void QuestsLeadOnAndFillTheBar()
    {
        GameConfigManager.Instance.tableGlobal.unlockDailyQuest.NumLevel = 20;
        Assert.Empty(Held());
        GameStage.Player.SetRestaurantLevels(1, 20);
        Assert.Equal([(0, 1), (1, 1), (2, 1)], Held().Select(quest => (quest.type, quest.level)));
        for (var step = 1; step <= 3; step++)
        {
            // Claim moves the slot on, so the quest is fetched again at each step. After the third
            // there is no follower, and the slot keeps the finished quest.
            var quest = Held()[1];
            Assert.Equal(step, quest.level);
            Assert.Null(DailyQuestManager.Claim(quest).Paid);
            Records.SetScore(quest.id, quest.score);
            Assert.NotNull(DailyQuestManager.Claim(quest).Paid);
            Assert.Null(DailyQuestManager.Claim(quest).Paid);
        }
        Assert.True(DailyQuestManager.IsDone(Held()[1]));

        // One quest is reached but unpaid and the other is not reached: the new day must keep the
        // first as the same object and replace the second.
        DailyQuestData late = Held()[0], missed = Held()[2];
        Records.SetScore(late.id, late.score);
        GoToDay(1);
        var next = Held();
        Assert.Same(late, next[0]);
        Assert.True(next[1].level == 1 && next[2].level == 1 && next[2] != missed);
        var after = DailyQuestManager.Claim(late).Next;
        Assert.True(after.level == 1 && after != late && after == Held()[0]);

        // Three claims in the middle slot and the late one make 4 points; the fifth makes the
        // first gift due.
        Assert.Equal(4, DailyQuestSegment.GetPoint());
        Assert.Null(DailyQuestSegment.GetDueGift());
        DailyQuestSegment.AddPoint();
        var coins = GameStage.Data.currency.Coins;
        var gift = DailyQuestSegment.GetDueGift()!;
        DailyQuestSegment.Claim(gift);
        DailyQuestSegment.Claim(gift);
        Assert.Equal(coins + 200, GameStage.Data.currency.Coins);

        // The next gift is reached, and nobody opens the list again before the bar is over.
        while (DailyQuestSegment.GetDueGift() == null) DailyQuestSegment.AddPoint();
        var (gems, shown) = (GameStage.Data.currency.Gems, 0);
        // Notes the gems at the moment of the event, so the test also fails if listeners are told
        // before the gems are added.
        DataManagerEvent.onCurrencyChange += (_, _) => shown = GameStage.Data.currency.Gems;
        GoToDay(9);
        // Init itself pays the gift that was reached but not taken, then sets points and claimed
        // marks back for the new bar.
        DailyQuestSegment.Init();
        Assert.Equal((gems + 5, gems + 5), (GameStage.Data.currency.Gems, shown));
        Assert.Equal((0, false), (DailyQuestSegment.GetPoint(), DailyQuestSegment.IsSegmentClaimed(gift.segment)));
    }
}

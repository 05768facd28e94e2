using EventCT;
using RirarerEdedu;

namespace SkilletStorm;

// Tournaments and what event screens share.
public static partial class ScreenPreview
{
    static void AddTournaments()
    {
        var end = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddHours(3));
        var cup = new EventCT.ModelEvent
        {
            id = 1, time_to = end, count_by = EventCountType.Dish, join_require = 60, join_reward = """[{"type":1,"quantity":5}]""",
        };
        Openers["UIKRQuest"] = () => UIKRQuest.Open(new() { time_to = end });
        Openers["UIQuestEventCT"] = () => UIQuest.Open(cup, new() { rest_id = 1, score = 40 }, null);
        Openers["UIKRLeaderBoard"] = () => UIKRLeaderBoard.Open(new(new() { id = 1, time_to = end }));
        Samples["UIIntroEventCT"] = (null, popup => ((UIIntro)popup!).Setup(cup.id));
        Openers["UILeaderEventCT"] = () => LoggedIn(() =>
        {
            (EventCT.APIManager.eventModel, EventCT.APIManager.currentEventId) = ([cup], cup.id);
            EventCT.APIManager.dicUserInfor[cup.id] = new() { rest_id = 1 };
            UILeaderBoard.Open(new(), null);
        });
        mapPopups["KRFlyItem"] = (14, () => KRFlyItem.Fly(Content.Get<Sprite>("iconEvent/combo"), UISelectLevel.Instance.Node, null, 12));
        Openers["RankingList"] = ShowRanking;
    }

    static void ShowRanking()
    {
        var board = Content.Get<Node>("Prefabs/UI/Event/Parts/RankingList")!.Copy(PopupManager.Instance.uiCanvas!.Node).Get<RankingList>()!;
        (board.Node.Add<Canvas>().Layer, DataLoginUtils.SyncUserId) = (PopupManager.UI_LAYER, 7);
        board.Icon = Content.Get<Sprite>("iconEvent/combo");
        for (var id = 1; id < 30; id++) SocialManager.dictMemberDatas[id] = new() { id = id, name = $"Chef {id}", avatar_id = id % 19 + 1 };
        board.Show(Enumerable.Range(0, 30).Select(place => new ItemRanking
        {
            isFirst = place is 0 or 4, groupId = place < 4 ? 1 : 2, rank = place, userId = place, score = 400 - place * 7,
            gift = Content.Get<Sprite>("rirarerEdedu/box1"), reward_gift_list = [new() { type = (int)REWARD_TYPE.GEM, quantity = 10 }],
        }));
        Tween.Delay(0.5f, () => board.ShowReward(board.MyPlace, board.Mine!)).InRealTime();
    }
}

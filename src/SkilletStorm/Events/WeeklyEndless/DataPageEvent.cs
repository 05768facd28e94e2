using EventCT;

namespace SkilletStorm;

/// <summary>One of the boards of a week: what it compares, and the slot of its restaurant.</summary>
public readonly record struct PosSelected(WeeklyBoard indexColum, int indexRow);

/// <summary>What is known of one board: its places page by page, and what they win.</summary>
public sealed class DataPageEvent
{
    List<ModelRewardEvent> brackets = [];

    public DataPageEvent(PosSelected pos)
    {
        (Pos, Restaurant) = (pos, APIEventManager.eventModel?.list_res.ElementAtOrDefault(pos.indexRow) ?? 0);
        Places = new(LoadPage, row => (row.user_id, row.team_id));
    }

    /// <summary>A board that needs no server, as in a preview.</summary>
    internal DataPageEvent(PosSelected pos, List<ModelRewardEvent> brackets, List<DataItemEvent> places) : this(pos)
    {
        this.brackets = brackets;
        Places = new((page, onLoaded) => onLoaded(Answer.Of(page == 0 ? places : [])), row => row);
        Places.LoadNext(_ => { });
    }

    public PosSelected Pos { get; }
    public int Restaurant { get; }
    public Pager<DataItemEvent> Places { get; }

    /// <summary>Places cannot be shown without their brackets.</summary>
    void LoadPage(int page, Action<Answer<List<DataItemEvent>>> onLoaded)
    {
        if (brackets.Count > 0) Ask(brackets);
        else APIEventManager.GetRewardEvent(Pos.indexColum, Restaurant, answer => answer.Then(onLoaded, Ask));

        void Ask(List<ModelRewardEvent> table)
        {
            brackets = table;
            APIEventManager.GetHighScore(Pos.indexColum, Restaurant, page, onLoaded);
        }
    }

    /// <summary>The places that share a gift stand in one frame, with a gap before and after it. A place outside all brackets is left out.</summary>
    public List<ItemRanking> CreateListItemRanking()
    {
        List<ItemRanking> rows = [];
        foreach (var group in Places.Rows.Select(ToItem).Where(row => row.groupId > 0).GroupBy(row => row.groupId))
        {
            if (rows.Count == 0) rows.Add(ItemRanking.Gap());
            rows.AddRange([.. BracketFrame.Around(group), ItemRanking.Gap()]);
        }
        return rows;
    }

    /// <summary>Whoever has earned nothing wins nothing.</summary>
    public ItemRanking ToItem(DataItemEvent place)
    {
        const int Boxes = 3;
        var index = brackets.FindIndex(bracket => bracket.Has(place.rank));
        ItemRanking row = new() { rank = place.rank, score = place.score, userId = place.user_id, groupId = index + 1 };
        if (Pos.indexColum == WeeklyBoard.Team) row.teamId = place.team_id;
        if (index < 0 || place.score < 1 || brackets[index].NoRewardGift()) return row;
        (row.reward_gift_list, row.has_all_boost) = (GameRewards.Read(brackets[index].reward_gift), brackets[index].has_all_boost);
        row.gift = Content.Get<Sprite>("rirarerEdedu/box" + DataUtils.Key(Math.Max(Boxes - index, 1)));
        return row;
    }
}

/*
 * Turns a player's place into a medal picture and, beyond the medals, a number. The public methods
 * choose a sprite name, and Show loads it and sets the text.
 */
namespace RirarerEdedu;

/// <summary>The player's place in a tournament: a medal, or its number. Before he has one, the tournament's own rosette.</summary>
public sealed class UIKRRankIcon : Component
{
    const int Medals = 3;

    [FromTemplate] Image imgRank = null!;
    [FromTemplate] Label txtRank = null!;

    public void ChangeState(EVENT_TYPE eventType, EventRankData? place)
    {
        // Score 0 with rank 0 counts as no place. Rank 3 gets a medal of its own; rank 4 gets the
        // plain one with its number.
        if (place is null or { score: 0, rank: 0 }) DontJoinEvent(eventType);
        else if (place.rank is > 0 and <= Medals) Show("medal_rank_text" + DataUtils.Key(place.rank));
        else Show("medal_normal", place.rank.ToShown());
    }

    public void DontJoinEvent(EVENT_TYPE eventType) => Show("medal_start" + DataUtils.Key((int)eventType));

    public void GreyOutBadge() => Show("medal_start_greyout");

    public void HideRankImg() => imgRank.Node.Active = false;

    void Show(string medal, string number = "")
    {
        imgRank.Sprite = Content.Get<Sprite>($"{AssetBundleDefine.FILE_BUNDLE_KR_EVENT}/{medal}");
        // A missing sprite hides the image instead of leaving it blank.
        imgRank.Node.Active = imgRank.Sprite != null;
        txtRank.Text = number;
    }
}

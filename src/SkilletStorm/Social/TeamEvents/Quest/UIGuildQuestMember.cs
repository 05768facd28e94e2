namespace Social.Guild;

/// <summary>The player has worked his way up among the members of his team: his row climbs past the others.</summary>
public sealed class UIGuildQuestMember : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/social/UIGuildQuestMember";
    const float Waits = 0.8f, Swells = 0.2f, Climbs = 1, Large = 1.06f;

    /// <summary>From the top down.</summary>
    [FromTemplate] List<MemberItemController> rows = [];
    [FromTemplate] Button btnComplete = null!;
    [FromTemplate] Node rankUp = null!;
    [FromTemplate] Label txtRankUp = null!;

    bool isLocked;

    /// <param name="members">The best first.</param>
    /// <param name="before">Where the player stood: 1 is the first.</param>
    public static void Open(List<GuildQuestRankingData> members, int before, int scoreBefore, Action? next) =>
        MapController.OpenOrGoOn(Template, next, popup => (popup as UIGuildQuestMember)?.Init(members, before - 1, scoreBefore));

    public override void InitBtnEvents() => btnComplete.Clicked.Add(OnClickBtnClose);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnComplete.Clicked.Clear();
    }

    void Init(List<GuildQuestRankingData> members, int before, int scoreBefore)
    {
        var now = members.FindIndex(member => member.user_id == DataLoginUtils.SyncUserId);
        // The player ends in the middle, if there are enough others.
        var first = Math.Clamp(now - rows.Count / 2, 0, Math.Max(0, members.Count - rows.Count));
        var (start, end) = (Math.Min(before - first, Math.Min(rows.Count, members.Count - first) - 1), now - first);
        List<Vector2> places = rows.ConvertAll(row => row.Node.AnchorOffset);
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Node.Active = first + i < members.Count;
            if (rows[i].Node.Active) Show(rows[i], members[first + i], i > end && i <= start ? first + i - 1 : first + i);
        }
        var mine = rows[end];
        mine.Node.Index = rows.Count;
        Show(mine, members[now], before);
        mine.ShowScore(scoreBefore);
        txtRankUp.Text = "+" + DataUtils.Key(before - now);
        rankUp.Active = false;
        isLocked = true;
        Climb(0);
        new Sequence().Wait(Waits).Then(mine.Node.ScaleTo(Swells, Large)).Then(Tween.Value(Climbs, 0, 1, Climb).Eased(Ease.InOutQuad))
            .Then(mine.Node.ScaleTo(Swells, 1)).For(this).InRealTime().OnDone(End);

        // The others make room on the way.
        void Climb(float part)
        {
            mine.Node.AnchorOffset = Vector2.Lerp(places[start], places[end], part);
            mine.ShowScore((int)MathF.Round(scoreBefore + (members[now].score - scoreBefore) * part));
            for (var i = end + 1; i <= start; i++)
                rows[i].Node.AnchorOffset = Vector2.Lerp(places[i - 1], places[i], Math.Clamp(part * (start - end) - (start - i), 0, 1));
        }

        void End()
        {
            for (var i = end; i <= start; i++) Show(rows[i], members[first + i], first + i);
            (rankUp.Active, isLocked) = (true, false);
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Congrat);
        }
    }

    static void Show(MemberItemController row, GuildQuestRankingData place, int rank)
    {
        var member = SocialManager.Instance.memberDatas.Find(member => member.id == place.user_id) ?? new() { id = place.user_id };
        member.rankingData = place;
        row.Init(member, rank);
        row.HideHelp();
    }

    public override void OnClickBtnClose()
    {
        if (!isLocked) base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}

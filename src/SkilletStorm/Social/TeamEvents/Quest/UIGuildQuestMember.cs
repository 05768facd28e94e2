/*
 * Plays the player's climb in the member list as one timed show. Init builds the list as it stood
 * before, with the old score in the old place, and after a pause RunAnim swaps in the final list,
 * leaves a gap at the new place and lets climber cover the way between. PlayAnimRankUp ends it
 * with the number of places gained. imgLock is up for the whole of Takes and blocks closing, so
 * the lengths of the steps and that sum belong together.
 */
namespace Social.Guild;

/// <summary>The player has worked his way up among the members of his team: his row is lifted out of the list, and lands further up.</summary>
public sealed class UIGuildQuestMember : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/social/UIGuildQuestMember", Item = "leader_item";
    const float Waits = 1, Swells = 0.3f, Counts = 1, ScrollsAfter = 1.2f, Scrolls = 1, Lands = 1, Rises = 1, Rise = 60, Fades = 0.15f, Large = 1.2f, Less = 1.1f;
    /// <summary>
    /// Adds up to 5.65 s. The steps run in RunAnim and PlayAnimRankUp, so one made longer there
    /// must grow here too, or the popup can be closed in the middle of the show.
    /// </summary>
    const float Takes = Waits + ScrollsAfter + Scrolls + Lands + Swells + Rises + Fades;
    const int Visible = 5;

    [FromTemplate] ListView scrollRect = null!;
    [FromTemplate] MemberItemController climber = null!;
    [FromTemplate] Button btnComplete = null!;
    [FromTemplate] Group rankUp = null!;
    [FromTemplate] Label txtRankUp = null!;
    [FromTemplate] Node imgLock = null!;

    List<GuildQuestRankingData> currentRankingData = [];
    int startIndex, endIndex;

    /// <summary>The row that is empty while the player's is in the air.</summary>
    int gap = -1;

    /// <param name="members">The best first.</param>
    /// <param name="before">Where the player stood: 1 is the first.</param>
    public static void Open(List<GuildQuestRankingData> members, int before, int scoreBefore, Action? next) =>
        MapController.OpenOrGoOn(Template, next, popup => (popup as UIGuildQuestMember)?.Init(members, before, scoreBefore));

    public override void InitBtnEvents()
    {
        btnComplete.Clicked.Add(OnClickBtnClose);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, scrollRect.Redraw);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnComplete.Clicked.Clear();
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
    }

    /// <summary>The list begins as it was before.</summary>
    void Init(List<GuildQuestRankingData> members, int before, int scoreBefore)
    {
        // Gives -1 when the player is not among the members; the list is then shown as it is, with
        // no lock and no climb.
        endIndex = members.FindIndex(member => member.user_id == DataLoginUtils.SyncUserId);
        // A place beyond the end is drawn in to the last row: before = 7 with 5 members gives
        // index 4.
        startIndex = Math.Min(before, members.Count) - 1;
        // A copy, because the player's row is moved in it while members must keep the final order
        // for RunAnim.
        currentRankingData = [.. members];
        if (endIndex >= 0)
        {
            // Removing first keeps the count equal to members.Count, which the list is set up
            // with. With 5 members, 4 remain and an insert at 4 puts the player last.
            currentRankingData.RemoveAt(endIndex);
            currentRankingData.Insert(startIndex, new() { user_id = DataLoginUtils.SyncUserId, score = scoreBefore });
            imgLock.Active = true;
            Tween.Delay(Takes).For(this).InRealTime().Finally(() => imgLock.Active = false);
            Tween.Delay(Waits, () => RunAnim(members)).For(this).InRealTime();
        }
        scrollRect.Setup(members.Count, OnGetItemByIndex);
        scrollRect.GoTo(FirstShown);
        // Names and avatars may come after the rows are drawn; MEMBER_DATA_LOAD then redraws them,
        // and until then a row reads Loading.
        SocialManager.Instance.GetMemberDataList(members.ConvertAll(member => member.user_id));
    }

    /// <summary>
    /// Puts the player's old row lowest of the five in view: index 7 starts the list at 3, while
    /// index 2 starts it at 0.
    /// </summary>
    int FirstShown => Math.Max(0, startIndex - (Visible - 1));

    Node OnGetItemByIndex(int index)
    {
        var row = scrollRect.NewRow(Item);
        // Made invisible but not left out, so the rows below the gap stay where they are.
        row.GetOrAdd<Group>().Alpha = index == gap ? 0 : 1;
        Show(row.Get<MemberItemController>()!, currentRankingData[index], index);
        return row;
    }

    static void Show(MemberItemController row, GuildQuestRankingData place, int index)
    {
        var member = SocialManager.dictMemberDatas.GetValueOrDefault(place.user_id);
        row.Init(new()
        {
            id = place.user_id, name = member?.name ?? I18nExtension.GetTextI18n("Loading"), avatar_id = member?.avatar_id ?? 0, avatar_url = member?.avatar_url ?? "",
        }, index);
        row.ShowScore(place.score, GuildQuestManager.CurrentIcon);
        row.HideHelp();
    }

    void RunAnim(List<GuildQuestRankingData> members)
    {
        var (mine, pitch) = (climber.Node, climber.Node.Size.Y + scrollRect.Spacing);
        // Brings the new place to the middle of the view where it can: endIndex 6 gives 4, the
        // third row of five. The upper bound keeps the list from scrolling down.
        var lastShown = Math.Clamp(endIndex - Visible / 2, 0, FirstShown);
        // The middle of a row, counted downwards from the top: with rows 100 high and a spacing of
        // 10, row 2 lies at -270.
        float Height(int rowInView) => -pitch * rowInView - mine.Size.Y / 2;

        mine.Active = true;
        mine.AnchorOffset = new(0, Height(startIndex - FirstShown));
        Show(climber, currentRankingData[startIndex], startIndex);
        UIUtils.CountNumberAnimInt(currentRankingData[startIndex].score, members[endIndex].score, Counts, score => climber.ShowScore(score), null).For(this);
        (currentRankingData, gap) = (members, endIndex);
        // The climber already covers the old place, so the rows change to their final order
        // beneath it.
        scrollRect.Redraw();
        // Three swells take 0.9 s of the 1.2 s before the scroll, and the wait fills the rest. The
        // scroll splits its position into a row and a part of the pitch: 3.5 is row 3 and half a
        // pitch.
        new Sequence().Then(mine.ScaleTo(Swells, Large)).Then(mine.ScaleTo(Swells, Less)).Then(mine.ScaleTo(Swells, Large)).Wait(ScrollsAfter - 3 * Swells)
            .Then(Tween.Value(Scrolls, FirstShown, lastShown, at => scrollRect.GoTo((int)at, at % 1 * pitch)).Eased(Ease.InOutQuad))
            .Then(mine.MoveAnchored(Lands, y: Height(endIndex - lastShown)).Eased(Ease.InOutQuad)).Then(mine.ScaleTo(Swells, 1))
            .For(this).InRealTime().OnDone(() =>
            {
                (mine.Active, gap) = (false, -1);
                scrollRect.Redraw();
                // Both are indices from 0, so the difference is the places gained: from 7 to 2
                // shows +5.
                PlayAnimRankUp(startIndex - endIndex, mine.AnchorOffset.Y);
            });
    }

    void PlayAnimRankUp(int delta, float height)
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Congrat);
        txtRankUp.Text = "+" + delta.ToShown();
        (rankUp.Node.Active, rankUp.Alpha, rankUp.Node.AnchorOffset) = (true, 0, rankUp.Node.AnchorOffset with { Y = height });
        // Runs beside the rise, not before it, and so adds nothing to Takes; only the fade at the
        // end does.
        rankUp.FadeTo(Fades, 1).InRealTime();
        new Sequence().Then(rankUp.Node.MoveAnchored(Rises, y: height + Rise)).Then(rankUp.FadeTo(Fades, 0)).For(this).InRealTime()
            .OnDone(() => rankUp.Node.Active = false);
    }

    public override void OnClickBtnClose()
    {
        if (!imgLock.Active) base.OnClickBtnClose();
    }

    /// <summary>
    /// Goes through the same check of imgLock as the button, so a tap beside the popup cannot cut
    /// the show short either.
    /// </summary>
    public override void OnClickBtnOutSide() => OnClickBtnClose();
}

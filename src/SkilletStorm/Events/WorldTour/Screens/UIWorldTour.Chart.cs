/*
 * Runs the chart as a list of Places rows, where the first and last rows are empty edges and row n
 * shows entry n - 1 of listWorldTourData. Init fills it and scrolls to the restaurant played last.
 * Arrows, notches and a finished drag end in Settle, which glides to the start of a row; wasMoved
 * tells OnFrame that a movement still has to settle. The play button jumps through GoTo instead
 * and then clicks the stop for the player.
 */
namespace SkilletStorm;

// The chart. A stop stands behind the other, and it comes to rest with one of them in the middle.
public sealed partial class UIWorldTour
{
    const string Stop = "world_tour_item", Edge = "world_tour_item_padding";
    const float GlideSeconds = 0.35f, Slow = 80, NearEnd = 0.9f, NearStart = 0.1f;

    [FromTemplate] ListView scrollRect = null!;

    bool isInitScroll, wasMoved;

    Scroll Chart => scrollRect.Node.Get<Scroll>()!;

    /// <summary>The stops and an empty place at either end.</summary>
    int Places => listWorldTourData.Count + 2;

    /// <summary>
    /// The width left to scroll: content of 3000 in a window of 1000 gives 2000, and content that
    /// fits gives 0.
    /// </summary>
    float FarEnd => Math.Max(0, Chart.Content.Size.X - scrollRect.Node.Size.X);
    float Seen => Chart.Position.X * FarEnd;

    public void Init(List<WorldTourResData> stops)
    {
        listWorldTourData = stops;
        InitOrReloadScrollView();
    }

    void InitOrReloadScrollView()
    {
        MakeRoom();
        // A later Init only refreshes the rows, so that Moved gets its handler once.
        if (isInitScroll)
        {
            scrollRect.SetCount(Places, true);
            scrollRect.Redraw();
        }
        else
        {
            isInitScroll = true;
            scrollRect.Setup(Places, PlaceAt);
            Chart.Moved.Add(_ => wasMoved = true);
            Chart.Notched = way => Settle(Beside(way));
        }
        // At -1 the chart opens at newestRestCanPlay. With enough stars for the last stop it opens
        // there, but not while a star is due to fly, as that needs the stop of the won level in
        // view.
        if (WorldTourManager.lastRestPlayed == -1) WorldTourManager.lastRestPlayed = newestRestCanPlay;
        else if (!WorldTourManager.playAnimCollectStar && listWorldTourData is [.., var last] && Stars >= last.require_star) WorldTourManager.lastRestPlayed = last.rest_id;
        // A data index used as a row number names the row before the stop: index 0 scrolls to the
        // edge, with the first stop, row 1, beside it.
        if (WorldTourManager.FindIndexRest(WorldTourManager.lastRestPlayed) is >= 0 and var place) BringToMiddle(place);
        UpdateWays();
    }

    /// <summary>Wide windows show more sea before the first stop and behind the last one, so that each can come to the middle.</summary>
    void MakeRoom()
    {
        if (scrollRect.Padding.Left != Screen.More.X) scrollRect.Padding = new(Screen.More.X, 0, Screen.More.X, 0);
    }

    /// <summary>The stop of that place in the data.</summary>
    void BringToMiddle(int place) => scrollRect.GoTo(place, -Screen.More.X);

    Node? PlaceAt(int index)
    {
        if (index < 0 || index >= Places) return null;
        if (index == 0 || index == Places - 1)
        {
            var edge = scrollRect.NewRow(Edge);
            // The end of the route, turned round, is its beginning.
            var way = index == 0 ? 1 : -1;
            edge.LocalScale = new(way, 1, 1);
            edge.Find("route")?.LocalScale = new(1, way, 1);
            return edge;
        }
        var row = scrollRect.NewRow(Stop);
        row.Get<WorldTourChildItem>()!.Init(listWorldTourData[index - 1]);
        return row;
    }

    WorldTourChildItem? ShownStop(int place) => scrollRect.Shown(place)?.Get<WorldTourChildItem>();

    public void UpdateAllLevelButtons()
    {
        // A stop that is not shown is skipped here and gets its marking from Init when PlaceAt
        // builds its row.
        for (var place = 1; place < Places - 1; place++) ShownStop(place)?.UpdateAllLevelButtons();
    }

    public void OnLevelSelected(int rest_id, int level_id)
    {
        (currentSelectedRestId, currentSelectedLevelId) = (rest_id, level_id);
        UpdateAllLevelButtons();
    }

    // Along the stops.

    public void OnClickBtnNext() => Glide(1);

    public void OnClickBtnPrev() => Glide(-1);

    /// <summary>
    /// The edge and the stops before it: with an edge of 200 and stops of 500, row 3 starts at
    /// 1200.
    /// </summary>
    float StartOf(int place) => place <= 0 ? 0
        : scrollRect.Node.Find(Edge)!.Size.X + (place - 1) * scrollRect.Node.Find(Stop)!.Size.X;

    /// <summary>
    /// Rows that start beyond FarEnd count as FarEnd. MinBy takes the first of equals, so at the
    /// far end a step back really moves the chart.
    /// </summary>
    int Nearest() => Enumerable.Range(0, Places).MinBy(place => Math.Abs(Math.Min(StartOf(place), FarEnd) - Seen));

    int Beside(int way) => Math.Clamp(Nearest() + way, 0, Places - 1);

    void Glide(int way)
    {
        AudioManager.Instance.PlaySoundBtn();
        Settle(Beside(way));
    }

    void Settle(int place)
    {
        wasMoved = false;
        // A share of FarEnd, at most 1, and 0 when there is nothing to scroll, which also avoids
        // dividing by zero.
        var to = FarEnd < 1 ? 0 : Math.Min(StartOf(place) / FarEnd, 1);
        Chart.Velocity = Vector2.Zero;
        Tween.KillAll(scrollRect);
        Tween.Value(GlideSeconds, Chart.Position.X, to, x => Chart.Position = new(x, 0)).Eased(Ease.OutQuad).For(scrollRect).InRealTime().OnDone(() =>
        {
            // Moves reported during the glide must not make OnFrame settle once more.
            wasMoved = false;
            UpdateWays();
        });
    }

    /// <summary>Left alone, it comes to rest at a stop.</summary>
    protected override void OnFrame()
    {
        MakeRoom();
        if (!wasMoved || Input.Held || Tween.IsMoving(scrollRect) || Math.Abs(Chart.Velocity.X) > Slow) return;
        Settle(Nearest());
    }

    void UpdateWays()
    {
        var at = Chart.Position.X;
        btnNext.Node.Active = FarEnd > 1 && at <= NearEnd;
        btnPrev.Node.Active = FarEnd > 1 && at >= NearStart;
    }

    // On to the next level.

    public void OnClickBtnPlay()
    {
        if (WorldTourManager.listWorldTourRewardData is not [.., var last]) return;
        AudioManager.Instance.PlaySoundBtn();
        if (Stars >= last.star)
        {
            WorldTourManager.Tell("complete_event");
            return;
        }
        if (WorldTourManager.GetNewestRestCanPlay(out var restaurant, out var level, out _, out var lastOpen))
        {
            GoTo(restaurant)?.levelItems[level - 1].OnClickBtnLevel();
            return;
        }
        if (GoTo(lastOpen) is not { } stop) return;
        // An open stop picks a level itself or says that none is left; a locked one says what is
        // missing.
        if (stop.IsUnLocked) stop.OnClickBtnChooseUnLock();
        else stop.OnClickBtnChoose();
    }

    WorldTourChildItem? GoTo(int restaurant)
    {
        if (WorldTourManager.FindIndexRest(restaurant) is not (>= 0 and var place)) return null;
        Tween.KillAll(scrollRect);
        Chart.Velocity = Vector2.Zero;
        BringToMiddle(place);
        UpdateWays();
        // Data index 0 is row 1, behind the edge.
        return ShownStop(place + 1);
    }

    /// <summary>The lesson about the tour ends with its first level.</summary>
    public void ClickChooseRest1() => ShownStop(1)?.OnClickBtnChooseUnLock();
}

/*
 * Lays out the gifts in a scrolling row and moves the plane along it. Init has to come first,
 * since it sets the data, the controller and airPlaneProgressIdx, from which the current and next
 * items are looked up. CheckProgressReward then finds a gift that is due, locks touch and lets
 * PlayAnimMoveAirPlane bring the plane there. On arrival the index moves on, touch is unlocked and
 * Claim records the gift and opens its box.
 */
namespace SkilletStorm;

/// <summary>The gifts of the tour in a row. A plane waits at the last one taken and flies to the next when its stars are there.</summary>
public sealed class UIWorldTourProgress : Component
{
    const int Seen = 6;
    const float FlightSeconds = 1.5f, speedRouteFly = 1.2f;

    [FromTemplate] ListView scrollRect = null!;

    List<WorldTourRewardData> data = [];
    UIWorldTour? controller;
    float parentWidth;
    bool isInitScrollView;

    /// <summary>Where the plane waits.</summary>
    public static int airPlaneProgressIdx { get; private set; } = -1;

    /// <summary>
    /// The index is static and outlives the component, so it is put back when the stage stops.
    /// </summary>
    static UIWorldTourProgress() => StageHost.Stopped += () => airPlaneProgressIdx = -1;

    /// <summary>
    /// Null while that row is not shown, which callers have to check.
    /// </summary>
    public WorldTourProgressItem? currentProgressItem => ItemAt(airPlaneProgressIdx);
    public WorldTourProgressItem? nextProgressItem => ItemAt(airPlaneProgressIdx + 1);

    static int Stars => DataManager.GetDataModel().dataWorldTourProgress.TotalStars;

    Scroll Bar => scrollRect.Node.Get<Scroll>()!;

    /// <summary>From 0, the start, to 1.</summary>
    public float Position { set => Bar.Position = new(value, 0); }

    WorldTourProgressItem? ItemAt(int index) => scrollRect.Shown(index)?.Get<WorldTourProgressItem>();

    public void Init(List<WorldTourRewardData> milestones, float width, UIWorldTour controller)
    {
        (data, parentWidth, this.controller) = (milestones, width, controller);
        airPlaneProgressIdx = WorldTourManager.FindProgressIndex();
        if (isInitScrollView)
        {
            scrollRect.SetCount(data.Count, true);
            scrollRect.Redraw();
        }
        else scrollRect.Setup(data.Count, OnGetItemByIndex);
        // Rows can be filled again on a later Init, but a second handler must not be added.
        if (!isInitScrollView) Bar.Moved.Add(_ => controller.HideBubbles());
        isInitScrollView = true;
        scrollRect.GoTo(airPlaneProgressIdx);
    }

    Node? OnGetItemByIndex(int idx)
    {
        if (idx < 0 || idx >= data.Count) return null;
        var row = scrollRect.NewRow("progress_item");
        // The width is shared by at most six gifts: 1200 gives 200 each for ten gifts and 300 each
        // for four. Count is not 0 here, as idx has passed the check above.
        row.ExtraSize = row.ExtraSize with { X = parentWidth / Math.Min(Seen, data.Count) };
        row.Get<WorldTourProgressItem>()!.Init(data[idx], idx, idx > 0 ? data[idx - 1] : null, controller!);
        return row;
    }

    public void ForceMoveScrollToEnd() => scrollRect.GoTo(data.Count);

    /// <summary>Takes the next gift whose stars are there. A second one waits for the next visit.</summary>
    public void CheckProgressReward()
    {
        if (WorldTourManager.FindRewardData(out var before, out var index) is not { } gift) return;
        // The lock lasts until the callback, which PlayAnimMoveAirPlane also calls when it has
        // nothing to show.
        controller!.LockTouch();
        PlayAnimMoveAirPlane(before, index, () =>
        {
            controller.UnLockTouch();
            if (gift.star <= Stars) Claim(gift, index); // else the next tour has begun, which pays it
        });
    }

    public void PlayAnimMoveAirPlane(int prevIdx, int currentIdx, Action onFinish)
    {
        // The flight needs both rows in view. If one is missing, the list scrolls to the start row
        // and both are looked up again below.
        if (ItemAt(prevIdx) == null || ItemAt(currentIdx) == null) scrollRect.GoTo(prevIdx);
        if (ItemAt(prevIdx) is not { } start || ItemAt(currentIdx) is not { } end)
        {
            Arrive(); // what nobody sees needs no time
            return;
        }
        end.SetDone();
        start.SetActivePlane(true);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        // Only x is given: the plane flies along the row to where the plane of the end row stands.
        start.airPlane.Node.MoveWorld(FlightSeconds, x: end.airPlane.Node.WorldPosition.X).For(this).InRealTime().Finally(() =>
        {
            if (!this.IsAlive()) return; // the gift waits for the next visit
            // The plane that flew belongs to the start row, so it is put back there before the
            // index moves on.
            start.ResetPlane();
            Arrive();
        });

        // Shared by the flight and the case without one. Redraw comes last, when the index already
        // names the new place.
        void Arrive()
        {
            airPlaneProgressIdx = currentIdx;
            onFinish();
            scrollRect.Redraw();
        }
    }

    void Claim(WorldTourRewardData gift, int index)
    {
        // A gift without rewards is recorded as well, and then ends without a box or a tracked
        // event.
        WorldTourManager.SetClaimIndex(index);
        if (gift.reward is not { Count: > 0 } rewards) return;
        // Each call builds a new dictionary, so the gift box and the tracking do not share one.
        Dictionary<string, object?> Values() => new()
        {
            ["change_type"] = nameof(EVENT_NAME.WORLD_TOUR_PROGRESS_CLAIM), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP),
            ["progress"] = DataUtils.Key(index), ["total_star"] = Stars,
        };
        // With reward_rest_id 0 and gift_type 2 the box is Type2 with Box_1. With reward_rest_id 5
        // it is Type1 with Box_3, and its subtitle tells about stop 5.
        var isPlainGift = gift is { reward_rest_id: 0, gift_type: > 0 };
        UIUtils.CreateGiftBox(new(rewards, Values())
        {
            From = ItemAt(index)?.PositionGift ?? Vector2.Zero, Speed = speedRouteFly, Subtitle = NewsOfStop(gift.reward_rest_id),
            Variant = isPlainGift ? GiftBoxType.Type2 : GiftBoxType.Type1, Look = isPlainGift ? BoxTypeEvent.Box_1 : BoxTypeEvent.Box_3,
            OnShown = () => controller!.corners.Active = false, OnTaken = () => controller!.corners.Active = true,
        });
        GameAnalyticManager.TrackEvent(nameof(EVENT_NAME.WORLD_TOUR_PROGRESS_CLAIM), Values());
    }

    /// <summary>The stars for the next stop are there. Its keys may still be missing.</summary>
    static string? NewsOfStop(int restaurant)
    {
        // Without tour data or a stop of that id the box gets no subtitle.
        if (WorldTourManager.worldTourData?.rest_data?.Find(stop => stop.rest_id == restaurant) is not { } next) return null;
        return I18nExtension.GetTextI18n(WorldTourManager.IsOpen(next) ? "Event/world_tour_progress_unlock_rest" : "Event/world_tour_progress_missing_keys",
            new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });
    }
}

namespace EventSP;

/// <summary>
/// The special event: a few levels of their own in one restaurant. Each one won turns over a postcard, some bring a gift, and the last one a
/// letter.
/// </summary>
public static partial class SpecialEventManager
{
    const string Intro = "Prefabs/UI/Map/UIIntroSpecialEvent";

    /// <summary>The event as the configuration describes it; nothing without one.</summary>
    public static EventData? eventData;

    /// <summary>The set of levels that a tester chose in place of the present one, until a level is opened from the event itself.</summary>
    public static int? testersVoyage;

    static DataEventFood Saved => DataManager.GetDataModel().dataEvtFood;

    public static void SetEventData(EventData? data)
    {
        (eventData, testersVoyage) = (data, null);
        Renew();
    }

    /// <summary>Looks whether the event has begun anew. What a level has just brought is shown first.</summary>
    public static void Renew()
    {
        if (!IsPlaySpecialEvent()) eventData?.Renew();
    }

    /// <summary>The picture on the card of a level.</summary>
    public static Sprite? GetCard(int level) => Content.Get<Sprite>($"special/card{eventData?.Voyage ?? 1}_{DataUtils.Key(level)}");

    /// <summary>In seconds; 0 while it does not run.</summary>
    public static int GetTimeRemainingEvent() => eventData?.GetTimeRemain() ?? 0;

    /// <summary>The map has its button.</summary>
    public static bool IsShowEvent() => eventData is { } data && GameUtils.IsFeatureUnlocked(data.unlockBtn) && CanPlay(data);

    /// <summary>It may open by itself.</summary>
    public static bool IsShowEventPopup() => eventData is { } data && GameUtils.IsFeatureUnlocked(data.unlockLevel) && CanPlay(data) && !IsCompleteEvent();

    /// <summary>It runs, and all that it needs is on the device.</summary>
    static bool CanPlay(EventData data) => GetTimeRemainingEvent() > 0 && Cores.ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(data.restaurantId)
        && data.require_bundles_ver.All(bundle => DataManager.GetDataModel().downloadKey.GetInt(bundle.Key) >= bundle.Value);

    public static void SetShownToday()
    {
        if (eventData is not { } data) return;
        var record = Saved.GetModelData(data.event_id);
        (record.atp, record.atp_dt) = (1, DateTimeUtils.ToShortDateStringExact(Clock.Local));
        Saved.SaveModelData(record);
    }

    /// <summary>The introduction once, and the event itself on every later day.</summary>
    public static Action CanAutoPopupFirstTime(Action? next) => MapController.Step(next, () =>
    {
        if (eventData is not { } data || !IsShowEventPopup()) return false;
        var record = Saved.GetModelData(data.event_id);
        var isFirst = record.atp == 0;
        if (!isFirst && record.atp_dt == DateTimeUtils.ToShortDateStringExact(Clock.Local)) return false;
        SetShownToday();
        MapController.OpenOrGoOn(isFirst ? Intro : UISpecialEvent.Template, next);
        return true;
    });
}

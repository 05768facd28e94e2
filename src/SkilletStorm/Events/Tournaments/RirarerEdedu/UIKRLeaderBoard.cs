/*
 * Fills the shared tournament board with one event's places, texts and pictures. Open brings up
 * the popup and passes the event to Init, which stores it and calls the base class's Show; the
 * overrides then supply the help, the places and the claim from that stored event.
 */
using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>The places in a tournament over combos, likes or golden stars.</summary>
public sealed class UIKRLeaderBoard : UITournamentBoard
{
    const string Template = "Prefabs/UI/RirarerEdedu/UIKRLeaderBoard";

    [FromTemplate] Image imgTextHeader = null!;

    /// <summary>
    /// An empty event stands here until Init, so the overrides have no null to check.
    /// </summary>
    EventBase evtBase = new(new());

    /// <param name="onLoaded">When all places are there.</param>
    public static void Open(EventBase evtBase, Action<UIKRLeaderBoard>? onLoaded = null, Action? onHide = null) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UIKRLeaderBoard)?.Init(evtBase, onLoaded));

    void Init(EventBase evtBase, Action<UIKRLeaderBoard>? onLoaded)
    {
        // Must come before Show, since LoadPlaces, ShowHelp and Claim read the field and not the
        // parameter.
        this.evtBase = evtBase;
        var kind = evtBase.GetEventType();
        EventManager.ShowHeader(imgTextHeader, kind);
        Show(evtBase.currentEventData, EventManager.GetTitle(kind), EventManager.GetGoal(kind), EventManager.GetBadge(kind), () => onLoaded?.Invoke(this));
    }

    protected override float LooksFor => 2;

    protected override void ShowHelp(UIHelpInfor help) => EventManager.ShowHelp(help, evtBase.GetEventType());

    protected override void LoadPlaces(Action<Answer<List<EventRankData>>> onLoaded) => EventManager.LoadBoard(evtBase, true, onLoaded);

    protected override GiftClaim Claim(EventRankData? place) => APIManager.SetClaimEvent(evtBase.eventId, place);

    protected override void Play()
    {
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    }
}

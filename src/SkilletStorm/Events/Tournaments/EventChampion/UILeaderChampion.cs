using KD.Event.Common;
using RirarerEdedu;

namespace EventChampion;

/// <summary>The places of the champions.</summary>
public sealed class UILeaderChampion : UITournamentBoard
{
    const string Template = "Prefabs/UI/Champion/UILeaderChampion";

    ChampionEvent champion = new(new());

    protected override string Reason => nameof(EVENT_NAME.REWARD_END_EVENT_CHAMPION);

    /// <param name="onLoaded">When all places are there.</param>
    public static void Open(ChampionEvent champion, Action<UILeaderChampion>? onLoaded = null, Action? onHide = null) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UILeaderChampion)?.Init(champion, onLoaded));

    void Init(ChampionEvent champion, Action<UILeaderChampion>? onLoaded)
    {
        this.champion = champion;
        Show(champion.eventData, "Event/ev_champion_name", "Event/ev_champion_goal", "crown", () => onLoaded?.Invoke(this));
    }

    protected override void ShowHelp(UIHelpInfor help) => EventManager.ShowHelp(help);

    protected override void LoadPlaces(Action<List<EventRankData>> onLoaded) => champion.GetLeaderBoardMe(true, mine =>
        champion.GetLeaderBoard(true, places => EventManager.GetRewardConfig(rewards => onLoaded(
            RirarerEdedu.EventManager.CreateListEventRankData(-1, EVENT_TYPE.COUNT, places, mine, rewards)))));

    /// <summary>With the reward the next tournament comes.</summary>
    protected override void Claim(Action<bool> onClaimed) => APIService.SetClaimRewardEvent(champion.eventID, isClaimed =>
    {
        onClaimed(isClaimed);
        EventManager.FetchEvent();
    });

    protected override void Play() => EventLevels.Play(champion.GetMaxRestID());
}

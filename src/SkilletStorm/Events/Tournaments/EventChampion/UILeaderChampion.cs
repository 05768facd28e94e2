/*
 * Fills the shared tournament board with the champions' places. Open hands the tournament to Init,
 * which calls Show with its titles; the base class gets its rows, rewards and play action from the
 * overrides here.
 */
using KD.Event.Common;
using RirarerEdedu;

namespace EventChampion;

/// <summary>The places of the champions.</summary>
public sealed class UILeaderChampion : UITournamentBoard
{
    const string Template = "Prefabs/UI/Champion/UILeaderChampion";

    ChampionEvent champion = new(new());

    /// <param name="onLoaded">When all places are there.</param>
    public static void Open(ChampionEvent champion, Action<UILeaderChampion>? onLoaded = null, Action? onHide = null) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UILeaderChampion)?.Init(champion, onLoaded));

    void Init(ChampionEvent champion, Action<UILeaderChampion>? onLoaded)
    {
        this.champion = champion;
        Show(champion.eventData, "Event/ev_champion_name", "Event/ev_champion_goal", "crown", () => onLoaded?.Invoke(this));
    }

    protected override float LooksFor => 1;

    protected override void ShowHelp(UIHelpInfor help) => EventManager.ShowHelp(help);

    /// <summary>
    /// Asks for the player's own place, then the board, then the reward table, because
    /// CreateListEventRankData merges all three. Group -1 lets every reward row through, so COUNT
    /// is not compared with anything.
    /// </summary>
    protected override void LoadPlaces(Action<Answer<List<EventRankData>>> onLoaded) =>
        champion.GetLeaderBoardMe(true, me => me.Then(onLoaded, mine => champion.GetLeaderBoard(true, board => board.Then(onLoaded, places =>
            EventManager.GetRewardConfig(table =>
                onLoaded(table.Select(rewards => RirarerEdedu.EventManager.CreateListEventRankData(-1, EVENT_TYPE.COUNT, places, mine, rewards))))))));

    protected override GiftClaim Claim(EventRankData? place) => APIService.SetClaimRewardEvent(champion.eventID, place);

    protected override void Play() => EventLevels.Play(champion.GetMaxRestID());

    protected override EventCT.ItemRanking ToItem(EventRankData place)
    {
        var row = place.ToItem();
        row.isWithoutTeam = place.team_id == -1;
        return row;
    }

    /// <summary>The button goes with the reward, and comes back with the next tournament when the player leaves.</summary>
    protected override void OnClaimed(GiftClaim claim)
    {
        // FetchEvent is put in front, so on closing it runs before the callback that was already
        // there; with none there it runs alone.
        onHideCallBack = EventManager.FetchEvent + onHideCallBack;
        // A claim that paid nothing leaves the button.
        if (claim.rewards.Count > 0) WorldMapUIController.Instance?.GetEventChampionController()?.HideButton();
    }
}

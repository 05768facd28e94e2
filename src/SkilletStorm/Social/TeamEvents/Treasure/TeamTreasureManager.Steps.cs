using Social.Guild;

namespace SkilletStorm;

// Steps of the map's chain of popups.
public static partial class TeamTreasureManager
{
    /// <summary>Tells once what a treasure is about.</summary>
    public static Action CanAutoPopupIntro(Action? next) => MapController.Step(next, () =>
    {
        var treasure = ActiveEvent;
        if (!GuildQuestManager.IsUnlockSocialAndJoinedTeam() || !treasure.dataValidated || treasure.GetTimeRemain() <= 0 || treasure.isComplete
            || IsAutoPopupIntroKey(treasure.CachedCurrentActiveEvent!.id))
            return false;
        UITeamTreasureIntro.Open(treasure.CachedCurrentActiveEvent, next);
        return true;
    });

    /// <summary>What the last level brought flies into the treasure.</summary>
    public static Action CanAutoPlayAnimCollect(Action? next) => MapController.Step(next, () =>
    {
        var score = lastCollectedScore;
        lastCollectedScore = 0;
        if (score < 1 || WorldMapUIController.Instance is not { TeamTreasureButton: { Node.Active: true } button }) return false;
        UIEventFlyItem.Open("Prefabs/UI/Map/TeamTreasure/UITeamTreasureFlyItem", () => ShowClimb(next),
            flight => flight.Fly(Content.Get<Sprite>("commonAtlas/golden_star"), button.Button));
        return true;
    });

    /// <summary>Whoever comes among the best, who are paid for it, sees how.</summary>
    static void ShowClimb(Action? next)
    {
        var (before, now) = (climbedFrom, ActiveEvent.CachedMyRankingData);
        climbedFrom = null;
        if (before != null && now != null && ActiveEvent.MemberRewards.Exists(reward => reward.Holds(now.rank)))
            UIGuildQuestMember.Open(ActiveEvent.CachedListRankingData, before.rank, before.score, next);
        else next?.Invoke();
    }
}

/*
 * Popups that list the best teams and close once the player is in a team. OnShow chooses the world
 * tab, which calls Init through regions.Chosen, and each popup fills its own list there. Chosen is
 * set in OnCreated, so that has to run before OnShow.
 */
namespace SkilletStorm;

/// <summary>A popup in which teams are found. Whoever joins one of them has no more use for it.</summary>
public abstract class TeamFinderPopup : UIPopWindows
{
    protected override void OnCreated()
    {
        base.OnCreated();
        // The event does not belong to the popup, so OnDestroyed must take the handler off again,
        // or a destroyed popup would still be called.
        EventManager.onTeamDataEvent += OnTeamData;
    }

    protected override void OnDestroyed()
    {
        EventManager.onTeamDataEvent -= OnTeamData;
        base.OnDestroyed();
    }

    void OnTeamData(TeamData? before, TeamData? now)
    {
        if (!SocialManager.Instance.IsJoinTeam()) return;
        // Dropped before closing, so that closing does not run it.
        onHideCallBack = null;
        OnClickBtnClose();
    }
}

/// <summary>The best teams.</summary>
public abstract class TopTeamPopup : TeamFinderPopup
{
    [FromTemplate] protected RegionTabs regions = null!;

    protected abstract void Init(bool globalTab);

    public override void OnShow()
    {
        base.OnShow();
        regions.Choose(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        regions.Chosen = Init;
    }
}

/// <summary>By their score in the quest that runs.</summary>
public sealed class UISocialTopTeamQuest : TopTeamPopup
{
    [FromTemplate] UILeaderBoardTeam scrollView = null!;

    protected override void Init(bool globalTab) => scrollView.Init(globalTab);
}

/// <summary>By their stars.</summary>
public sealed class UISocialTopTeam : TopTeamPopup
{
    [FromTemplate] TopTeamList scrollView = null!;

    /// <summary>
    /// Both live as long as the popup. TopTeamList loads a first page only when there is none yet,
    /// so going back to a tab shows its rows without asking again.
    /// </summary>
    readonly Pager<TeamData> listGlobalData = new(Social.API.GetTopTeamGlobalData, team => team.id),
        listCountryData = new((pages, onLoaded) => Social.API.GetTopTeamCountryData(DataLoginUtils.PlayerCountry, pages, onLoaded), team => team.id);

    protected override void Init(bool globalTab) => scrollView.Show(globalTab ? listGlobalData : listCountryData);
}

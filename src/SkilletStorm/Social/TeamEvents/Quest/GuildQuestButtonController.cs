namespace Social.Guild;

/// <summary>The teams' quests on the map, a button for each. The quest whose treasure stands there needs none.</summary>
public sealed class GuildQuestButtonController : Singleton<GuildQuestButtonController>
{
    [FromTemplate] List<GuildQuestButton> listButtons = [];

    /// <summary>Members learn of the quests with their team; the others here.</summary>
    protected override void OnFirstFrame()
    {
        if (!GuildQuestManager.IsUnlockSocialAndJoinedTeam() && GuildQuestManager.GetAvailableEvent() == null) GuildQuestManager.FetchListCurrentGuildQuest(null);
        Init();
    }

    public void Init()
    {
        var treasure = TeamTreasureManager.ActiveEvent;
        var shown = treasure.CanShowMapBtn() ? treasure.CachedCurrentActiveEvent : null;
        for (var i = 0; i < listButtons.Count; i++)
        {
            var quest = GuildQuestManager.listGuildQuestConfigs.ElementAtOrDefault(i);
            listButtons[i].Node.Active = GuildQuestManager.GetTimeLeft(quest) > 0 && quest!.id != shown?.id;
            if (listButtons[i].Node.Active) listButtons[i].Init(quest!);
        }
    }
}

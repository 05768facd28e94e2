namespace SkilletStorm;

/// <summary>Quests that nobody can do twice, such as choosing a name.</summary>
public static class DailyQuestOneTimeTask
{
    const string Claimed = "onetime_t";

    public static bool IsCompleteTask(int taskId) => DailyQuestManager.ReadIds(Claimed).Contains(taskId);

    public static void AddToList(int taskId) =>
        DataManager.GetDataModel().dataDailyQuest.SetString(Claimed, Json.Write(DailyQuestManager.ReadIds(Claimed).Union([taskId]).ToList()));
}

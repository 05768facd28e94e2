namespace SkilletStorm;

/// <summary>What is known of one board: its places page by page, and what they win.</summary>
sealed class DataPageEvent(WeeklyBoard board, int restaurant)
{
    readonly List<DataItemEvent> listData = [];
    int page;

    public List<ModelRewardEvent> Rewards { get; private set; } = [];
    public bool HasMore { get; private set; } = true;
    public IReadOnlyList<DataItemEvent> Rows => listData;

    /// <summary>Nothing more comes from a server that does not answer.</summary>
    /// <param name="onLoaded">With the new places.</param>
    public void Load(Action<List<DataItemEvent>> onLoaded)
    {
        if (Rewards.Count > 0) LoadPage(onLoaded);
        else APIEventManager.GetRewardEvent(board, restaurant, rewards =>
        {
            Rewards = rewards ?? [];
            LoadPage(onLoaded);
        });
    }

    void LoadPage(Action<List<DataItemEvent>> onLoaded) => APIEventManager.GetHighScore(board, restaurant, page, found =>
    {
        page++;
        HasMore = found is { Count: > 0 };
        // Whoever fell back meanwhile would stand there twice.
        List<DataItemEvent> added = [.. (found ?? []).Where(row => !listData.Exists(known => (known.user_id, known.team_id) == (row.user_id, row.team_id)))];
        listData.AddRange(added);
        onLoaded(added);
    });
}

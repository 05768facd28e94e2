namespace SkilletStorm;

// Friends, and how the player compares with others. These screens want --server.
public static partial class ScreenPreview
{
    static void AddFriends()
    {
        foreach (var (name, open) in (ReadOnlySpan<(string, Action)>)[
            ("UILevelGoal+friends", PlayNext)])
            mapPopups[name] = (29, () => WithTeams(true, open));
        Openers["UIGameLose+friends"] = () => WithTeams(true, () => EndLevel(false, () => DataManager.GetInstance().SetRestaurantLevels(1, 20)));
    }
}

using Gameplay;

namespace SkilletStorm;

/// <summary>How the player's friends did in a level, beside its goal.</summary>
public sealed class LevelLeaderBoardCtrl : LevelBoard
{
    static (int Level, int Stage) current = (1, 1);
    static GameplayDataRow gameplayDataRow = new();

    static LevelLeaderBoardCtrl() => StageHost.Stopped += () => (current, gameplayDataRow) = ((1, 1), new());

    /// <summary>For a level that is entered without its card.</summary>
    public static void Reset() => current = (GameplayManager.CurrentLevel, GameplayManager.CurrentClass);

    protected override void Reload() => Init(current.Level, current.Stage, gameplayDataRow);

    /// <summary>Fills the board for a level of the restaurant that is open.</summary>
    public void Init(int levelId, int lvlStage, GameplayDataRow gamePlayData)
    {
        (current, gameplayDataRow) = ((levelId, lvlStage), gamePlayData);
        Begin(MustConnect ? connectFBMsg : null, true);
        if (MustConnect) return;
        var chef = ChefOf(gamePlayData);
        if (!GameUtils.HasInternet())
        {
            Show([chef]);
            return;
        }
        loadIndicator.Active = true;
        APIHandler.Ask(new APIHighScoreGetFriend(GameplayManager.CurrentRestaurant, lvlStage, levelId),
            (APIHighScoreGetFriendResult reply) => reply.datas, answer => Take(answer.Or(null)));

        void Take(List<MemberData>? friends)
        {
            if (!this.IsAlive() || current != (levelId, lvlStage)) return;
            friends ??= [];
            if (!friends.Exists(IsMe)) friends.Add(new() { id = DataLoginUtils.SyncUserId, score = LevelLeaderBoardItem.NoScore });
            Show(Ranked([.. friends, chef]));
        }
    }
}

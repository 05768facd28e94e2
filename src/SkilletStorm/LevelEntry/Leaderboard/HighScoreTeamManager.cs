using Gameplay;

namespace SkilletStorm;

/// <summary>A plain list of what the player's team has reached in the level that has just ended.</summary>
public sealed class HighScoreTeamManager : Singleton<HighScoreTeamManager>
{
    [FromTemplate] ListView scrollScore = null!;

    /// <summary>The best first, the player among them.</summary>
    public List<MemberData> ListTeamMember { get; private set; } = [];

    protected override void OnFirstFrame() => APIHighScoreManager.GetTeamHighScore(GameplayManager.CurrentRestaurant, GameplayManager.CurrentClass,
        GameplayManager.CurrentLevel, GameplayManager.Coin, members =>
        {
            ListTeamMember = members;
            if (scrollScore.IsAlive()) scrollScore.Setup(members.Count, ShowRow);
        });

    Node ShowRow(int index)
    {
        var item = scrollScore.NewRow("ScoreItem");
        item.Get<LevelLeaderBoardItem>()!.Init(ListTeamMember[index], index);
        return item;
    }
}

namespace SkilletStorm;

/// <summary>The list of all achievements.</summary>
public sealed class ScrollAchievement : Component
{
    [FromTemplate] Node achievementItem = null!;

    /// <param name="creatReward">Lets the reward of a row fly from its place.</param>
    public void Init(Action<Node> creatReward)
    {
        foreach (var row in AchievementManager.ListAchievement)
        {
            var item = achievementItem.Copy(achievementItem.Parent);
            item.Active = true;
            item.Get<AchievementItem>()!.InitData(row, creatReward);
        }
        var scroll = Node.Get<Scroll>()!;
        Layout.Rebuild(scroll.Content);
        scroll.Position = new(0, 1);
    }

    /// <summary>For the lesson: what can be claimed stands first.</summary>
    public void ClickClaimItemTut() => Node.GetBelow<AchievementItem>()?.OnClickButtonClaim();
}

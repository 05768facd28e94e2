namespace SkilletStorm;

/// <summary>A notice with a title, and a gift where there is one.</summary>
public sealed partial class UICommonReward : UIPopWindows
{
    public void SetData(string title, string content, List<GameRewardItem>? lstRewards, Dictionary<string, object?> dictClaim) { }
}

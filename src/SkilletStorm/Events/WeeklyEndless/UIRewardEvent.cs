/*
 * Lists the reward brackets of one board and marks the one that holds the player's rank. Open has
 * the window made and hands the data to Show, which copies a row for each bracket; the row then
 * fills in its own places, cup and gifts.
 */
using EventCT;

namespace SkilletStorm;

/// <summary>All that can be won on a board of the weekly event.</summary>
public sealed class UIRewardEvent : UIPopWindows
{
    const string Template = "Prefabs/UI/Event/UIRewardEvent";

    [FromTemplate] RewardEventItem item = null!;
    [FromTemplate] Label txtTitle = null!, txtRest = null!;

    /// <param name="myRank">0 for none.</param>
    public static void Open(List<ModelRewardEvent> brackets, WeeklyBoard board, int restaurant, int myRank) =>
        PopupManager.Instance.OpenPopupWindows(Template, popup => (popup as UIRewardEvent)?.Show(brackets, board, restaurant, myRank));

    void Show(List<ModelRewardEvent> brackets, WeeklyBoard board, int restaurant, int myRank)
    {
        txtTitle.SetTextI18n("Event/night_board" + DataUtils.Key((int)board));
        txtRest.SetTextI18n(APIItemMapSupport.GetTermOfName(restaurant));
        foreach (var bracket in brackets)
        {
            // The pattern is copied under its own parent, and each copy is switched on by itself,
            // so the pattern can stay hidden. Rows are only added here, so Show expects a window
            // that has none yet.
            var row = item.Node.Copy(item.Node.Parent).Get<RewardEventItem>()!;
            row.Node.Active = true;
            row.InitUiData(bracket, bracket.Has(myRank));
        }
    }
}

/// <summary>What some places win.</summary>
public sealed class RewardEventItem : Component
{
    [FromTemplate] Label txtRank = null!;
    [FromTemplate] Image imgCup = null!;
    [FromTemplate] Node bgMe = null!;
    [FromTemplate] MsgRewardInfor rewards = null!;

    public void InitUiData(ModelRewardEvent bracket, bool isMine)
    {
        txtRank.Text = bracket.GetPlaces();
        bgMe.Active = isMine;
        // A missing table, or a trophy_type that is not in it, gives null. The cup is then hidden
        // and no atlas is loaded.
        var cup = GameConfigManager.Instance.tableTrophy.datas?.Find(trophy => trophy.id == bracket.trophy_type)?.name_cup;
        imgCup.Node.Active = cup != null;
        // The sprite is set when the atlas arrives, which may be after the rest of the row is
        // filled.
        if (cup != null) AssetBundleLoader.Instance.LoadAtlasBundle(AssetBundleDefine.FILE_BUNDLE_EVENT, AssetBundleDefine.KEY_UI_EVENT,
            atlas => imgCup.Sprite = atlas?.Get(cup));
        rewards.SetInfor(new(GameRewards.Read(bracket.reward_gift)), bracket.has_all_boost);
    }
}

using System.Globalization;

namespace SkilletStorm;

/// <summary>A restaurant of the weekly event: who leads there, and what the player has reached.</summary>
public sealed class ItemRestaurant : Component
{
    [FromTemplate] Label txtRestName = null!, txtPlayerName = null!, txtHighScorePlayer = null!, txtMeTotalScore = null!, txtTotalScore = null!;
    [FromTemplate] Image iconRestaurant = null!;
    [FromTemplate] Node bgChoose = null!, objLock = null!;
    [FromTemplate] PlayerAvatar avatar = null!;

    public int resID { get; private set; }

    public void Init(int restaurant, Action onClick)
    {
        resID = restaurant;
        Node.Get<Button>()!.Clicked.Add(onClick);
        txtRestName.SetTextI18n(APIItemMapSupport.GetTermOfName(restaurant));
        objLock.Active = !GameUtils.IsRestaurantUnLocked(restaurant);
        AssetBundleLoader.Instance.LoadAtlasBundle(AssetBundleDefine.FILE_BUNDLE_EVENT, AssetBundleDefine.KEY_UI_EVENT, atlas =>
            iconRestaurant.Sprite = atlas?.Get("res" + DataUtils.Key(restaurant)) ?? atlas?.Get("icon-default"));
    }

    public void OnSetButtonChoose(bool isChosen) => bgChoose.Active = isChosen;

    public void UpdateScore()
    {
        var leader = (APIEventManager.eventModel?.Nights ?? []).Find(night => night.Restaurant == resID).Leader;
        var member = leader == null ? null : SocialManager.dictMemberDatas.GetValueOrDefault(leader.user_id);
        if (leader == null) txtPlayerName.SetTextI18n("Event/night_no_leader");
        else txtPlayerName.Text = member?.name ?? leader.fullname;
        if (leader?.user_id == DataLoginUtils.SyncUserId) avatar.ShowMe();
        else avatar.Show(member?.avatar_id ?? leader?.avatar_id ?? 0, member?.avatar_url ?? leader?.avatar_url);
        txtHighScorePlayer.Text = Write(leader?.score ?? 0);
        var mine = APIEventManager.GetScoreMe(resID);
        txtMeTotalScore.Text = Write(mine.best_score);
        txtTotalScore.Text = Write(mine.total_score);
    }

    static string Write(int score) => score.ToString("#,0", CultureInfo.CurrentCulture);
}

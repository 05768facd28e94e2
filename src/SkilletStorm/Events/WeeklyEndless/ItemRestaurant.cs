/*
 * Fills one restaurant's entry with its picture, lock, leader and the player's own scores. Init
 * has to come first, because it sets the resID by which UpdateScore looks everything up;
 * UpdateScore can then be repeated whenever newer data arrives. ShowKitchen is shared with
 * ButtonLeader, so both draw a closed restaurant alike.
 */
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
        ShowKitchen(restaurant, iconRestaurant, objLock);
    }

    /// <summary>One that is closed, or still to be fetched, is pale and has a lock.</summary>
    public static void ShowKitchen(int restaurant, Image picture, Node padlock)
    {
        padlock.Active = !APIItemMapSupport.RestCanPlayNow(restaurant);
        picture.Alpha = padlock.Active ? 0.55f : 1;
        // The atlas comes through a callback; a restaurant without a picture of its own gets the
        // default icon.
        AssetBundleLoader.Instance.LoadAtlasBundle(AssetBundleDefine.FILE_BUNDLE_EVENT, AssetBundleDefine.KEY_UI_EVENT, atlas =>
            picture.Sprite = atlas?.Get("res" + DataUtils.Key(restaurant)) ?? atlas?.Get("icon-default"));
    }

    public void OnSetButtonChoose(bool isChosen) => bgChoose.Active = isChosen;

    public void UpdateScore()
    {
        var week = APIEventManager.eventModel;
        // best_player runs parallel to list_res. A restaurant that has left the week has index -1,
        // which yields null just like a slot without a leader.
        var leader = week?.best_player.ElementAtOrDefault(week.list_res.IndexOf(resID));
        // Fetched member data goes before the name sent with the event. If the ids are not numbers
        // there is no member: the name stays empty, but the score is still shown.
        var member = leader?.ToMember() is { } named ? SocialManager.dictMemberDatas.GetValueOrDefault(named.id) ?? named : null;
        if (leader == null) txtPlayerName.SetTextI18n("Event/night_no_leader");
        else txtPlayerName.Text = member?.name ?? "";
        if (member?.id == DataLoginUtils.SyncUserId) avatar.ShowMe();
        else avatar.Show(member);
        txtHighScorePlayer.Text = (leader?.score ?? 0).ToShown();
        var mine = APIEventManager.GetScoreMe(resID);
        txtMeTotalScore.Text = mine.best_score.ToShown();
        txtTotalScore.Text = mine.total_score.ToShown();
    }
}

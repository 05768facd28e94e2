/*
 * Shows the player's profile and, for one restaurant at a time, a grid of trophies. UpdateUI loads
 * the trophy table, sets up both lists and starts with the first restaurant. Tabs and arrows go
 * through Select, which sets currentResId, redraws the tabs and refills the grid by
 * InitScrollTrophy. The cells read dataTrophy and modelTrophy from this card, so both must be set
 * before the grid is drawn. The wins are those that APIUserTrophyManager already holds; nothing is
 * requested here.
 */
using System.Text.Json;

namespace SkilletStorm;

/// <summary>The player's card: name and picture, and the trophies of each restaurant.</summary>
public sealed partial class UIUserTrophy : UIPopWindows
{
    const int num_trophy_per_row = 3;
    const string Profile = "Prefabs/UI/Map/profile/UIUserProfile", Invite = "Prefabs/UI/Map/invite/UIInviteFriend";

    [FromTemplate] Image imgAvatar = null!, imgTeam = null!;
    [FromTemplate] Label txtName = null!, txtReferral = null!, txtTeam = null!, txtInfor = null!;
    [FromTemplate] Button btnChange = null!, btnShare = null!, btnInvite = null!, btnPrevious = null!, btnNext = null!;
    [FromTemplate] ListView listRest = null!, listTrophy = null!;
    [FromTemplate] Node popupInfor = null!;

    public static UIUserTrophy? Instance { get; private set; }

    static UIUserTrophy() => StageHost.Stopped += () => Instance = null;

    public int currentResId { get; private set; }

    /// <summary>What was won in the restaurant shown.</summary>
    public Dictionary<string, JsonElement> dataTrophy { get; private set; } = [];

    public List<ModelTrophy> modelTrophy { get; private set; } = [];

    int NumTrophy => modelTrophy.Count;
    static int NumRest => APIItemMapSupport.ListIdMap.Count;

    protected override void OnCreated()
    {
        base.OnCreated();
        EventManager.onUserChangeProfile += SetUserData;
        EventManager.onAfterLoginEvent += OnAfterLogin;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EventManager.onUserChangeProfile -= SetUserData;
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        // Only the card that holds the place gives it up, so the end of another card leaves it
        // alone.
        if (Instance == this) Instance = null;
    }

    void OnAfterLogin(APIResultBase? result, bool loginCloud) => SetUserData();

    public override void InitBtnEvents()
    {
        btnChange.Clicked.Add(OnClickBtnChange);
        btnInvite.Clicked.Add(OnClickBtnInvite);
        btnShare.Clicked.Add(OnClickBtnShare);
        btnPrevious.Clicked.Add(() => Go(-1));
        btnNext.Clicked.Add(() => Go(1));
        btnInvite.Node.Active = InviteManager.IsEnable() && PopupManager.HasTemplate(Invite);
        // Share stands in for invite, so one of the two is shown.
        btnShare.Node.Active = !btnInvite.Node.Active;
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        // InitBtnEvents adds handlers without clearing, so they have to go here before it runs
        // again, or one click would act twice.
        foreach (var button in new[] { btnChange, btnInvite, btnShare, btnPrevious, btnNext }) button.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        // Tabs and the trophy scroll reach the card through Instance; a living card keeps the
        // place.
        if (!Instance.IsAlive()) Instance = this;
        // The list of restaurants must hold at least one entry here.
        currentResId = APIItemMapSupport.ListIdMap[0];
        modelTrophy = GameConfigManager.Instance.tableTrophy.datas ?? [];
        SetUserData();
        listRest.Setup(NumRest, ShowRest);
        // No rows yet: InitScrollTrophy, just below, sets the data and then the count.
        listTrophy.Setup(0, ShowRow);
        InitScrollTrophy(currentResId);
    }

    void SetUserData()
    {
        // The picture may come after the card is gone, so the image is checked first. Null leaves
        // the present picture standing.
        SocialResouces.Instance.GetMyProfileAvatar(picture =>
        {
            if (imgAvatar.IsAlive() && picture != null) imgAvatar.Sprite = picture;
        });
        txtName.Text = DataLoginUtils.SyncFullName;
        txtReferral.Text = I18nExtension.GetTextI18n("UIUserProfile/referal_code") + " " + DataLoginUtils.ReferralCode;
        txtReferral.Node.Active = DataLoginUtils.ReferralCode != "";
        var team = SocialManager.Instance.IsJoinTeam() ? SocialManager.GetMyTeamData() : null;
        (imgTeam.Node.Active, txtTeam.Node.Active) = (team != null, team != null);
        if (team == null) return;
        txtTeam.Text = team.name;
        imgTeam.Sprite = SocialResouces.GetTeamAvatarSprite(team.avatar_id);
    }

    // Restaurants.

    Node? ShowRest(int index)
    {
        if (index < 0 || index >= NumRest) return null;
        var tab = listRest.NewRow("TrophyRestItem");
        var restaurant = APIItemMapSupport.ListIdMap[index];
        tab.Get<TrophyRestItem>()!.InitData(restaurant, restaurant == currentResId);
        return tab;
    }

    public void OnSelect(TrophyRestItem tab)
    {
        AudioManager.Instance.PlaySoundBtn();
        Select(tab.resID);
    }

    void Select(int restaurant)
    {
        currentResId = restaurant;
        // Redrawing compares each tab with currentResId, so that has to be set before.
        listRest.Redraw();
        InitScrollTrophy(restaurant);
    }

    void Go(int way)
    {
        // The arrow that would leave the list is hidden: of five restaurants, index 0 has no
        // previous and index 4 no next, so the sum stays within 0 to 4.
        var index = APIItemMapSupport.ListIdMap.IndexOf(currentResId) + way;
        AudioManager.Instance.PlaySoundBtn();
        Select(APIItemMapSupport.ListIdMap[index]);
        listRest.GoTo(index);
    }

    // Trophies.

    public void InitScrollTrophy(int restaurant)
    {
        // An open bubble belongs to a trophy of the restaurant being left.
        HidePopupInfor();
        (btnPrevious.Node.Active, btnNext.Node.Active) = (restaurant != APIItemMapSupport.ListIdMap[0], restaurant != APIItemMapSupport.ListIdMap[^1]);
        dataTrophy = APIUserTrophyManager.GetTrophyByRest(restaurant);
        // Rounds up to whole rows: 7 trophies give (7 + 2) / 3 = 3 rows, 6 give 8 / 3 = 2, and
        // none give 0.
        listTrophy.SetCount((NumTrophy + num_trophy_per_row - 1) / num_trophy_per_row);
        listTrophy.Redraw();
    }

    Node? ShowRow(int index)
    {
        if (index < 0) return null;
        var row = listTrophy.NewRow("RowTrophy");
        List<TrophyItem> cells = [];
        row.AllBelow(cells, true);
        for (var column = 0; column < cells.Count; column++)
        {
            // The row's template must hold num_trophy_per_row cells. With four, row 0 would show
            // places 0 to 3 and row 1 would begin at 3 again.
            var place = index * num_trophy_per_row + column;
            // The last row may be partly empty: of 7 trophies, row 2 has places 6, 7 and 8, and
            // only the first is shown.
            cells[column].Node.Active = place < NumTrophy;
            if (place < NumTrophy) cells[column].InitUI(place, this);
        }
        return row;
    }

    /// <summary>A few words above a trophy.</summary>
    public void ShowPopupInfor(string term, Vector3 worldPosition)
    {
        popupInfor.Active = true;
        popupInfor.WorldPosition = worldPosition;
        txtInfor.SetTextI18n(term);
    }

    public void HidePopupInfor() => popupInfor.Active = false;

    // Buttons.

    static void OnClickBtnChange()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(Profile);
    }

    void OnClickBtnInvite()
    {
        AudioManager.Instance.PlaySoundBtn();
        // An invitation needs the player's short link; while that is empty, a tip above the button
        // takes the popup's place.
        if (InviteManager.GetMyShortLink() == "") TipText.Create(btnInvite.Node, TipDirection.Up, "unexpected_error_msg");
        else PopupManager.Instance.OpenPopupWindows(Invite);
    }

    static void OnClickBtnShare()
    {
        AudioManager.Instance.PlaySoundBtn();
        NativeShareUtils.ShareBtnPress();
    }
}

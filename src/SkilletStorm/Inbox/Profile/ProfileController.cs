/*
 * Lets the player edit name and picture, then stores both locally and pushes them to the server.
 * Opening fills the field from the synced name; typing runs through the check that switches the
 * two OK buttons, and OnFrame steps in at the first focus to warn about the waiting time or to
 * show it. Continue writes the data model first and sends afterwards, so a failed push loses
 * nothing and is marked for a retry. A login that happens meanwhile refreshes name and pictures
 * through the events of EventManager.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>
/// The popup in which the player chooses a name and a picture. The first name is free; the next one costs a thought, and every later one
/// a while of waiting.
/// </summary>
public sealed partial class ProfileController : UIPopWindows
{
    const string CHANGED_NAME_COUNT_KEY = "changed_name_count_key", LAST_CHANGED_NAME_DATETIME_KEY = "last_changed_name_date_key", Nameless = "Chef",
        Countdown = "Prefabs/UI/Map/UICountdownTime", Login = "Prefabs/UI/Map/UIRecomentLogin";
    const float SavesAtMost = 5;

    /// <summary>
    /// A push starts when Begin agrees, and both answers of the server lead to End, which frees it
    /// for the next one.
    /// </summary>
    readonly Errand saving = new(SavesAtMost);

    [FromTemplate] TextInput inputName = null!;
    [FromTemplate] UserAvatarController avatars = null!;
    [FromTemplate] Button btnConnect = null!, btnOk = null!, btnOkDisabled = null!;
    [FromTemplate] Label txtHint = null!;

    /// <summary>The first tap into the name has been answered.</summary>
    bool handledTouchInput;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>How often the name was changed.</summary>
    public static int ChangedNameCount => Common.GetInt(CHANGED_NAME_COUNT_KEY);

    public bool isAutoPopup { get; private set; }

    /// <summary>The map opened it, not the player. Who does not care for a name goes on with the one that is there, and the first letter typed replaces it.</summary>
    public void SetAutoPopup()
    {
        isAutoPopup = true;
        // A name that is already in the field is kept, so this has an effect after ShowName has
        // left the field empty.
        if (inputName.Text != "") return;
        // The translation is one text with the names parted by blanks, so a single ready-made name
        // cannot hold a blank itself.
        var names = I18nExtension.GetTextI18n("UIUserProfile/READY_MADE").Split(' ');
        inputName.Text = names[Chance.Int(0, names.Length)];
        SelectAllName();
    }

    /// <summary>Only a choice closes it.</summary>
    public void LockUi()
    {
        btnClose?.Node.Active = false;
        btnOutSide?.Clicked.Clear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnConnect.Clicked.Add(OnClickBtnConnect);
        btnOk.Clicked.Add(OnClickBtnContinue);
        // The button that looks disabled shares the handler: the check there fails again and this
        // time shows the reason above the button.
        btnOkDisabled.Clicked.Add(OnClickBtnContinue);
        inputName.Ended.Add(_ => IsInvalidInputField(false));
        inputName.Changed.Add(OnValidInputField);
        // These events are static, so OnDestroyed must remove both handlers, or a later login
        // would reach a destroyed popup.
        EventManager.onAfterLoginEvent += OnAfterLogin;
        EventManager.onAfterChooseDataEvent += OnAfterChooseData;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        EventManager.onAfterChooseDataEvent -= OnAfterChooseData;
    }

    public override void InitBtnEvents() => handledTouchInput = false;

    public override void OnShow()
    {
        base.OnShow();
        avatars.InitScrollView();
        // The limit is set before ShowName writes the text.
        inputName.Limit = Table.nameMaxLength;
        ShowName();
        // Without an earlier change there is nothing to ask, so the field takes the focus at once
        // and OnFrame lets it pass.
        if (ChangedNameCount < 1) inputName.Focus();
    }

    void ShowName()
    {
        btnConnect.Node.Active = !DataLoginUtils.IsDisableLogIn() && DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.DEVICE;
        var name = DataLoginUtils.SyncFullName;
        // A name such as "Guest12" counts as not given while NameChangedTimes is 0, and the field
        // starts empty. Once that counter has moved, the same name is taken as the player's own
        // and shown. This counter lies in the currency data and is not ChangedNameCount.
        var isGiven = DataManager.GetDataModel().currency.NameChangedTimes == 0 && name.Contains("Guest", StringComparison.Ordinal);
        inputName.Text = isGiven || name == Nameless ? "" : name;
        // Has to run before the hint is hidden, because the check turns the hint on for an empty
        // or short name.
        OnValidInputField(inputName.Text);
        txtHint.Node.Active = false; // nothing was typed yet
    }

    public void SelectAllName() => inputName.SelectAll();

    // The name.

    void OnValidInputField(string typed)
    {
        var clean = GameUtils.WithoutSpecialChars(typed);
        if (clean != typed) inputName.Text = clean;
        else IsInvalidInputField(false);
    }

    /// <summary>
    /// Returns true when the name cannot be accepted, and sets the hint and the two OK buttons on
    /// the way. A null tip means valid; an empty tip means invalid with no bubble to show. The
    /// bubble needs showTips, which is set on a tap on continue and not while typing.
    /// </summary>
    bool IsInvalidInputField(bool showTips)
    {
        var name = inputName.Text.Trim();
        var least = Table.nameMinLength;
        // The order decides. The present name passes before the other rules, so a player can
        // change just the picture even if that name breaks them. With a minimum of 3, "Al" is
        // refused as a new name but accepted when it is the current one.
        var (tip, showHint) = name == DataLoginUtils.SyncFullName ? (null, false)
            : name == "" ? ("UIUserProfile/content_invalid_name", true)
            : name.Length < least ? ("UIUserProfile/minimum_characters_popup", true)
            : name.Length > Table.nameMaxLength ? ("", false)
            : GameUtils.HasSpecialChars(inputName.Text) ? ("UIUserProfile/no_special_chars", false) : ((string?)null, false);
        var isInvalid = tip != null;
        txtHint.Node.Active = showHint;
        var values = new Dictionary<string, string> { ["CHAR_NUM_MIN"] = DataUtils.Key(least) };
        if (showHint) txtHint.SetTextI18n("UIUserProfile/minimum_characters", values);
        (btnOk.Node.Active, btnOkDisabled.Node.Active) = (!isInvalid, isInvalid);
        if (isInvalid && showTips && tip != "")
            TipText.Create(btnOkDisabled.Node, TipDirection.Up, tip!, textParams: values, marginPosY: 30, timeFly: 2, destroyOtherBeforeCreateNew: true);
        return isInvalid;
    }

    /// <summary>
    /// Watches for the first focus of the name field. Players who never changed the name go
    /// straight on; the others lose the focus and get the countdown or a question first.
    /// </summary>
    protected override void OnFrame()
    {
        if (handledTouchInput || !inputName.IsFocused) return;
        handledTouchInput = true;
        if (ChangedNameCount < 1) return;
        // The focus goes before the popup opens. Confirming gives it back while handledTouchInput
        // stays true, so the question does not return at once; the other answers reset the flag,
        // and the next tap asks again.
        inputName.Unfocus();
        // With 7 days of waiting and a change on day 10, next is day 17: on day 12 the countdown
        // opens, on day 18 the question. After a single change the question comes without any
        // waiting. A stored date that cannot be read falls back to the earliest date, which is
        // long past, and so leads to the question too.
        if (ChangedNameCount > 1 && NextChange() is var next && next > Clock.Local && next <= Clock.Local.AddDays(Table.daysTochangeName)) // else the clock ran ahead
            PopupManager.Instance.OpenPopupWindows(Countdown,
                popup => (popup as UICoundownTime)?.Init("MSG_BOX_Notice", "UIUserProfile/next_time_change_name", next),
                onHideCallBack: AskAgain);
        else
            UIUtils.ShowMsgBox(new()
            {
                title = "MSG_BOX_Notice", message = "UIUserProfile/notice_change_name",
                msgI18n_params = new() { ["DAY"] = DataUtils.Key(Table.daysTochangeName) },
                yesText = "btn_confirm", noText = "Social/cancel", chooseYes = inputName.Focus, chooseNo = AskAgain, chooseClose = AskAgain,
                chooseOutside = AskAgain,
            });
    }

    void AskAgain() => handledTouchInput = false;

    /// <summary>This date is stored in the general form, unlike all others.</summary>
    static DateTime NextChange() => Hearthkit.Utilities.Parse(Common.GetString(LAST_CHANGED_NAME_DATETIME_KEY), DateTime.MinValue).AddDays(Table.daysTochangeName);

    // The end.

    void OnClickBtnContinue()
    {
        if (IsInvalidInputField(true)) return;
        AudioManager.Instance.PlaySoundBtn();
        var name = inputName.Text.Trim();
        var isNameless = ProfileManager.IsNameless(name);
        // Compared before SyncFullName is overwritten below. Saving an unchanged name, perhaps
        // with another picture, neither raises the count nor restarts the waiting time.
        if (name != DataLoginUtils.SyncFullName)
        {
            Common.SetInt(CHANGED_NAME_COUNT_KEY, ChangedNameCount + 1);
            // The time of day is dropped, so a change at 15:00 on day 10 with 7 days of waiting is
            // free again at the start of day 17. The invariant form does not depend on the
            // language of the device.
            Common.SetString(LAST_CHANGED_NAME_DATETIME_KEY, Clock.Local.Date.ToString(CultureInfo.InvariantCulture));
            ProfileManager.UserChangeNameCount();
            if (!isNameless) DailyQuestManager.TrackByAction(DailyQuestAction.UPDATE_PLAYER_NAME);
        }
        var social = DataManager.GetDataModel().social;
        // With no picture selected, the stored avatar id stays.
        if (avatars.selectedAvatarItem is { } chosen) social.avatarId = chosen.datas.id;
        // A signed-in player who enters a name that counts as nameless gets the name of the
        // account instead.
        DataLoginUtils.SyncFullName = isNameless && DataLoginUtils.IsSignedIn ? social.fbName : name;
        // Raised after name and picture are stored, so that listeners read the new values.
        EventManager.RaiseOnUserChangeProfileEvent();
        TrackEvent("UserProfile_Enter_Name_Completed");
        TrackEvent("UserProfile_BtnContinue_Click");
        Send(name, social);
    }

    /// <summary>What does not get through is sent again later.</summary>
    void Send(string name, DataSocial social)
    {
        // Without internet or a server login nothing is sent: the popup closes at once and the
        // retry mark is set.
        if (!GameUtils.HasInternet() || !DataLoginUtils.IsLoginedServer())
        {
            Leave(true);
            return;
        }
        // The first callback ends without a retry, the second with one. If Begin refuses, this tap
        // sends nothing and the popup stays open.
        if (saving.Begin()) ProfileManager.PushProfileData(name, social.avatarId, social.avatarUrl, () => End(false), () => End(true));

        void End(bool retry)
        {
            saving.End();
            Leave(retry);
        }
    }

    void Leave(bool retry)
    {
        // Written in both cases, so a push that succeeds also clears a mark left by an earlier
        // one.
        ProfileManager.SetNeedRetryPushData(retry);
        OnClickBtnClose();
    }

    // The account.

    void OnClickBtnConnect()
    {
        TrackEvent("UserProfile_BtnConnect_Click");
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else PopupManager.Instance.OpenPopupWindows(Login, popup => (popup as UIRecomentLogin)?.SetHideWhenClickBtn());
    }

    void OnAfterLogin(APIResultBase? result, bool loginCloud)
    {
        if (result is not APILoginResult login || !login.IsSucessRequest()) return;
        TrackEvent("UserProfile_FaceBook_Logged");
        TrackEvent("UserProfile_Enter_Name_Completed", new() { ["login_facebook_completed"] = 1 });
        // Name and pictures are not refreshed yet in this case; OnAfterChooseData does it later.
        if (login.showChoicePopup == 1) return;
        if (loginCloud) avatars.InitFacebookAvatar(login.firstLoginCloud == 1);
        ShowName();
    }

    void OnAfterChooseData()
    {
        ShowName();
        avatars.InitFacebookAvatar(false);
    }

    /// <summary>
    /// The prefix keeps the two ways of opening apart in analytics:
    /// "Auto_UserProfile_BtnContinue_Click" comes from a popup that the map opened.
    /// </summary>
    void TrackEvent(string name, Dictionary<string, object?>? values = null) => GameAnalyticManager.TrackEvent((isAutoPopup ? "Auto_" : "") + name, values);
}

namespace SkilletStorm;

/// <summary>The way from the map to the teams, for the button and for whoever else leads there. A dot tells of news in the chat.</summary>
public sealed partial class BtnSocialController : Component
{
    const string Social = "Prefabs/UI/Map/social/UISocial", Unlock = "Prefabs/UI/Map/social/UISocialUnlock";

    [FromTemplate] Node redDot = null!, imgLock = null!;

    readonly Errand loading = new();

    /// <param name="isShowPopupList">The map goes on with its own popups afterwards.</param>
    /// <param name="openFromDailyQuest">To where members can help each other.</param>
    /// <param name="callback">When the player is back, however far he came.</param>
    public void OnClickBtnSocial(bool isShowPopupList = false, bool openFromDailyQuest = false, Action? callback = null)
    {
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice(onDestroy: callback);
        else if (!SocialManager.IsUnlockSocial())
        {
            if (PopupManager.HasTemplate(Unlock)) PopupManager.Instance.OpenPopupWindows(Unlock, onHideCallBack: callback);
            else callback?.Invoke();
        }
        else if (SocialManager.Instance.fetchDataSucess) Open();
        else if (loading.Begin()) SocialManager.Instance.LoadTeamDatas(OnLoaded, true, OnLoaded); // the login may have got no answer to it
        else callback?.Invoke();

        void OnLoaded()
        {
            loading.End();
            if (!this.IsAlive() || !GameUtils.IsAwayFromKitchens) return;
            if (SocialManager.Instance.fetchDataSucess) Open();
            else UIUtils.UnexpectErrorNotice(onDestroy: callback);
        }

        void Open()
        {
            var tab = openFromDailyQuest ? new SocialTabData { tab = SocialManager.Instance.IsJoinTeam() ? SOCIAL_TAB.CHAT : SOCIAL_TAB.JOIN_TEAM } : null;
            PopupManager.Instance.OpenPopupWindows(Social, args: tab, onHideCallBack: () =>
            {
                if (isShowPopupList && !openFromDailyQuest) MapController.Instance?.CanAutoPopLists();
                callback?.Invoke();
            });
            SocialHelper.ResetChatNewMessage();
            UpdateRedDot();
        }
    }

    public void SetActiveBtn(bool active) => Node.Active = active;

    public void UpdateRedDot() => redDot.Active = SocialManager.IsUnlockSocial() && !UIUtils.IsSocialOpen && SocialHelper.HasNewMessage();

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        OnClickBtnSocial();
    });

    protected override void OnEnabled()
    {
        imgLock.Active = !SocialManager.IsUnlockSocial();
        UpdateRedDot();
        EventManager.onChatUpdateRedDot += UpdateRedDot;
    }

    protected override void OnDisabled() => EventManager.onChatUpdateRedDot -= UpdateRedDot;
}

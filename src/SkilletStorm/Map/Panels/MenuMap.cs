namespace SkilletStorm;

/// <summary>The side menu: what is needed now and then, folded behind one button. It also places the buttons that the server's popups bring.</summary>
public sealed partial class MenuMap : Component
{
    const string Settings = "Prefabs/UI/Map/UISetting", Mail = "Prefabs/UI/Map/UIEmailBox", Profile = "Prefabs/UI/Map/profile/UIUserProfile";
    const float FoldSeconds = 0.2f, EntryHeight = 108, Border = 44;

    [FromTemplate] Button btnMenu = null!, btnSetting = null!, btnEmail = null!, btnProfile = null!, btnHelp = null!;
    [FromTemplate] Button btnComingSoon = null!;
    [FromTemplate] Node redDotMsg = null!, imgBgMenu = null!;
    [FromTemplate] Node redDotMsgAI = null!, rectRootButton = null!;

    /// <summary>Where the column of entries stands while the menu is open, and else.</summary>
    [FromTemplate] float eventBtnPosYTop = -360, eventBtnPosY = -55;

    /// <summary>The entries one after the other, with the moment at which each appears.</summary>
    readonly List<(Button Button, float Delay)> entries = [];
    Tween? fold;

    public bool isShowButton { get; private set; }

    protected override void OnEnabled()
    {
        EventManager.onAfterLoginEvent += OnAfterLogin;
        EventManager.onLogoutEvent += FetchTrophies;
    }

    protected override void OnDisabled()
    {
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        EventManager.onLogoutEvent -= FetchTrophies;
    }

    /// <summary>An entry whose screen the game does not have, or that needs a server, is not there.</summary>
    protected override void OnFirstFrame()
    {
        Offer(btnSetting, 0.1f, PopupManager.HasTemplate(Settings), () => Open(Settings));
        Offer(btnEmail, 0.14f, App.HasServer && PopupManager.HasTemplate(Mail), () => OnClickBtnEmail(null));
        Offer(btnHelp, 0.18f, AIHelpServiceManager.IsAvailable, OnClickBtnHelp);
        Offer(btnProfile, 0.21f, PopupManager.HasTemplate(Profile), () => Open(Profile));
        btnMenu.Clicked.Add(OnClickButtonMenu);
        imgBgMenu.LocalScale = Vector3.Zero;
        imgBgMenu.ExtraSize = imgBgMenu.ExtraSize with { Y = Border + EntryHeight * entries.Count };
        ShowNotes();
        AIHelpServiceManager.onAiHelpNewMsg += ShowNotes;
        EventPopupListener.onBuyInApp += HideBoughtButtons;
    }

    protected override void OnDestroyed()
    {
        AIHelpServiceManager.onAiHelpNewMsg -= ShowNotes;
        EventPopupListener.onBuyInApp -= HideBoughtButtons;
    }

    void Offer(Button button, float delay, bool isThere, Action open)
    {
        button.Node.Active = false;
        if (!isThere) return;
        button.Clicked.Add(open);
        entries.Add((button, delay));
    }

    static void OnAfterLogin(APIResultBase? result, bool loginCloud) => FetchTrophies();

    static void FetchTrophies()
    {
        APIUserTrophyManager.dicPlayerTrophy.Clear();
        APIUserTrophyManager.GetPlayerTrophy();
    }

    void ShowNotes() => redDotMsg.Active = redDotMsgAI.Active = AIHelpServiceManager.Instance.hasNewMessage;

    public void OnClickButtonMenu()
    {
        AudioManager.Instance.PlaySoundBtn();
        isShowButton = !isShowButton;
        fold.Kill();
        fold = Tween.Value(FoldSeconds, isShowButton ? 0 : 1, isShowButton ? 1 : 0, height => imgBgMenu.LocalScale = new(1, height, 0)).InRealTime().For(this);
        rectRootButton.MoveAnchored(FoldSeconds, y: isShowButton ? eventBtnPosYTop : eventBtnPosY).InRealTime();
        btnComingSoon.Node.Active &= isShowButton;
        WorldMapUIController.Instance.HideBelowMenu(isShowButton, FoldSeconds);
        foreach (var (button, delay) in entries)
        {
            // Each takes its room at once, so that none moves when the next one appears.
            (button.Node.Active, button.Node.LocalScale) = (isShowButton, Vector3.Zero);
            if (isShowButton) Tween.Delay(delay, () => button.Node.LocalScale = Vector3.One).InRealTime().For(this);
        }
    }

    static void Open(string popup)
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(popup);
    }

    /// <param name="nextAction">Runs when the mail is closed, or the notice that there is no way to it.</param>
    public static void OnClickBtnEmail(Action? nextAction)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice(nextAction);
        else if (nextAction == null) PopupManager.Instance.OpenPopupWindows(Mail); // whoever clicks does not wait behind the card of a level
        else MapController.OpenOrGoOn(Mail, nextAction);
    }

    /// <summary>The answer that waits, or the questions that others ask.</summary>
    void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        AIHelpServiceManager.Instance.OpenHelp();
    }
}

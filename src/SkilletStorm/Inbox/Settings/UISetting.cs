/*
 * Runs the settings popup, of which one at a time may live. Creation claims Instance and
 * subscribes to the events, and destruction undoes both. InitBtnEvents wires the controls and
 * hides the buttons whose service, link or popup is absent, while UpdateUI and OnShow fill in the
 * current state. Closing, by the button or by a click outside, also asks for an interstitial ad.
 */
using Cores;

namespace SkilletStorm;

/// <summary>The settings: how loud it is, who the player is, and the ways to the language, help and accounts.</summary>
public sealed partial class UISetting : UIPopWindows
{
    const string Language = "Prefabs/UI/Map/language/UILanguage", About = "Prefabs/UI/DeleteAccount/UIDeleteAbout";

    [FromTemplate] Button btnLanguage = null!, btnAbout = null!, btnHelp = null!, btnFAQ = null!, btnSupport = null!, btnPolicy = null!, btnConsent = null!;
    [FromTemplate] Label txtVersion = null!;
    [FromTemplate] Node redDotMsg = null!;

    /// <summary>Small letters, whose outlines follow the language.</summary>
    [FromTemplate] List<Node> smallCaption = [];

    /// <summary>The open one.</summary>
    public static UISetting? Instance { get; private set; }

    /// <summary>
    /// A static reference would outlast the stage, so it is dropped when the stage stops.
    /// </summary>
    static UISetting() => StageHost.Stopped += () => Instance = null;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A second popup leaves before it subscribes, so the first one keeps both Instance and the
        // events to itself.
        if (Instance.IsAlive())
        {
            Node.Destroy();
            return;
        }
        Instance = this;
        AIHelpServiceManager.onAiHelpNewMsg += ShowUnread;
        EventManager.onAfterLoginEvent += GameLoginEvent;
        EventManager.onUserChangeProfile += SetUserData;
        // Claiming the login gift closes this popup by the same way as the button, ad request
        // included.
        EventManager.onClaimGiftBoxLogin += OnClickBtnClose;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // A rejected second popup comes through here too. It never subscribed, and it must not
        // clear the reference to the first.
        if (Instance != this) return;
        Instance = null;
        AIHelpServiceManager.onAiHelpNewMsg -= ShowUnread;
        EventManager.onAfterLoginEvent -= GameLoginEvent;
        EventManager.onUserChangeProfile -= SetUserData;
        EventManager.onClaimGiftBoxLogin -= OnClickBtnClose;
    }

    public override void InitBtnEvents()
    {
        InitVolumes();
        InitAccount();
        Open(btnLanguage, Language);
        Open(btnAbout, About);
        Answer(btnHelp, AIHelpServiceManager.IsAvailable, OnClickBtnHelp);
        Answer(btnFAQ, AIHelpServiceManager.IsAvailable, OnClickBtnFAQ);
        Answer(btnSupport, SupportAddress != "", OnClickButtonSupport);
        // IsInstanced is asked first, so Instance is not touched when there is no manager. Like
        // the other conditions here it is read once, at wiring; a later change does not show or
        // hide the button.
        Answer(btnConsent, ConsentManager.IsInstanced && ConsentManager.Instance.IsGDPRApplicable, OnClickBtnConsent);
        Answer(btnPolicy, !string.IsNullOrEmpty(Table.link_policy), () =>
        {
            AudioManager.Instance.PlaySoundBtn();
            // The button is shown only if the link was there at wiring, hence the "!".
            App.OpenLink(Table.link_policy!);
        });
    }

    /// <summary>A button that nothing stands behind is not shown.</summary>
    static void Answer(Button button, bool isThere, Action onClick)
    {
        button.Node.Active = isThere;
        // Old handlers go first, so wiring twice still gives one answer to a click.
        button.Clicked.Clear();
        button.Clicked.Add(onClick);
    }

    /// <summary>
    /// The button shows only if the popup's template exists, so a click has something to open.
    /// </summary>
    static void Open(Button button, string popup) => Answer(button, PopupManager.HasTemplate(popup), () =>
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(popup);
    });

    public override void UpdateUI()
    {
        ShowMusic();
        ShowSound();
        // The voices have no on and off buttons to switch, so setting the slider is enough.
        sliderSoundCus.SetQuietly(AudioConstant.GetVolumeSoundCus());
        CheckStatusLogin();
        ShowUnread();
        SetOutLineText(Texts.Language);
    }

    /// <summary>Cyrillic letters are finer, and a thick outline would close them.</summary>
    public void SetOutLineText(string language)
    {
        var width = language == "Russian" ? 1 : 1.5f;
        List<Shadow> effects = [];
        foreach (var caption in smallCaption)
        {
            caption.AllBelow(effects, true);
            // An Outline is a Shadow too, so the type decides: outlines get (1, -1) in Russian and
            // (1.5, -1.5) elsewhere, and plain shadows get (1, 1) in every language.
            effects.ForEach(effect => effect.Offset = effect is Outline ? new(width, -width) : Vector2.One);
        }
    }

    public override void OnShow()
    {
        base.OnShow();
        SetUserData();
        txtVersion.Text = $"L_{App.Version}({AssetBundleSupport.Build_Version})";
    }

    void ShowUnread() => redDotMsg.Active = AIHelpServiceManager.Instance.hasNewMessage;

    /// <summary>Whoever was asked about ads can answer differently.</summary>
    public static void OnClickBtnConsent()
    {
        AudioManager.Instance.PlaySoundBtn();
        ConsentManager.Instance.OpenPopup();
    }

    static void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        AIHelpServiceManager.Instance.OpenHelp();
    }

    static void OnClickBtnFAQ()
    {
        // Without a connection the player gets a notice in place of the questions.
        if (GameUtils.HasInternet()) AIHelpServiceManager.Instance.ShowFAQsWithConfig();
        else UIUtils.NoInternetNotice();
    }

    public override void OnClickBtnClose()
    {
        base.OnClickBtnClose();
        ServiceContainer.Instance.AdsService.ShowInterstitial("Setting");
    }

    public override void OnClickBtnOutSide()
    {
        base.OnClickBtnOutSide();
        ServiceContainer.Instance.AdsService.ShowInterstitial("Setting");
    }
}

namespace RoyalPass;

/// <summary>
/// The screen of the season pass: a row of steps with their gifts, and the bank behind them. It shows again what the player won since it was
/// open last.
/// </summary>
public sealed partial class UIRoyalPass : UIPopWindows
{
    public static UIRoyalPass? Instance { get; private set; }

    /// <summary>The pass was taken in this screen.</summary>
    static bool isBuyRoyalPassPack;

    static UIRoyalPass() => StageHost.Stopped += () => (Instance, isBuyRoyalPassPack) = (null, false);

    [FromTemplate] Button btn_Tut = null!, btn_RoyalPass = null!;
    [FromTemplate] Label txt_Time = null!;
    [FromTemplate] KD.Event.Common.UIHelpInfor helpInfor = null!;

    /// <summary>A gift and the pass; they follow the star of the season.</summary>
    [FromTemplate] List<Sprite> helpPictures = [];
    [FromTemplate] RoyalPassItem GO_Item = null!;
    [FromTemplate] BonusBank bonusBank = null!;

    /// <summary>Catches all taps while something moves.</summary>
    [FromTemplate] Node blocker = null!;

    /// <summary>Pictures of gifts with several things.</summary>
    [FromTemplate] List<Sprite> spr_Chest = [];

    /// <summary>Labels that a season may put in its own words, and their terms.</summary>
    [FromTemplate] List<Label> lsConfigTheme = [];
    [FromTemplate] List<string> lsKeys = [];

    readonly List<RoyalPassItem> lsItems = [];
    bool isShowing;

    static RoyalPassGiftData data => EventRoyalPassController.giftData!;

    /// <summary>The stars that the screen showed last, and their step.</summary>
    public int previousChefStar { get; private set; }
    public int previousLevel { get; private set; }

    /// <summary>Seconds since it opened: the outlines of waiting gifts shine by it.</summary>
    public float CustomTime { get; private set; }

    public Sprite? Get_SpriteGift(int idChest) => spr_Chest.ElementAtOrDefault(idChest);

    public RoyalPassItem? Get_PreItem(int id) => lsItems.Find(item => item.data.id + 1 == id);

    /// <summary>Taps count again.</summary>
    public void Set_Blocker() => blocker.Active = false;

    public static void SetShow(Action? onClose = null)
    {
        if (Instance.IsAlive())
        {
            Instance.onHideCallBack = onClose;
            return;
        }
        var isOpened = false;
        PopupManager.Instance.OpenPopupWindowsByFileId(EventRoyalPassController.key_bundle, "UIRoyalPass", popup =>
        {
            isOpened = true;
            Instance = (UIRoyalPass)popup!;
            Instance.Init();
        }, onShowCallBack: () => Instance?.isShowing = true, onHideCallBack: onClose);
        if (!isOpened) onClose?.Invoke();
    }

    void Init()
    {
        previousChefStar = data.Get_PreviousChefStar();
        previousLevel = EventRoyalPassController.Calculator_ChefStar(previousChefStar).Level;
        EventRoyalPassController.Set_Theme(lsConfigTheme, lsKeys);
        txt_Time.CountDown(EventRoyalPassController.Get_TimeCountdown);
        foreach (var step in data.gifts)
        {
            var item = GO_Item.Node.Copy(scrollRect.Content).Get<RoyalPassItem>()!;
            item.Node.Active = true;
            item.Init(this, step);
            lsItems.Add(item);
        }
        bonusBank.Node.Index = int.MaxValue;
        bonusBank.Init(this);
        btn_RoyalPass.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            UIRoyalPassIAP.SetShow();
        });
        btn_Tut.Clicked.Add(ShowHelp);
        SetUpSides();
        Set_ScrollToItem(previousLevel, 0);
        Set_Progress();
        Check_Tutorial();
    }

    public void ShowHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        helpInfor.Show(step => EventRoyalPassController.Get_ThemeSingle($"Event/royal_pass_help_{step}"), [EventRoyalPassController.Get_ItemCollect()!, .. helpPictures]);
    }

    protected override void OnFrame() => CustomTime += Clock.Delta;

    /// <summary>Whoever waits for the tutorial goes on, after the letter that a buyer may get.</summary>
    public override void OnHide(Action? onHideDone = null)
    {
        GoOn();
        base.OnHide(onHideDone);
    }

    public override void OnClickBtnClose()
    {
        GoOn();
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    void GoOn()
    {
        var controller = EventRoyalPassController.instance;
        if (isBuyRoyalPassPack && EmailGiftCodeManager.CanAutoPopupEmail()) EmailGiftCodeManager.OpenPopupEmail(() => controller?.Call_ActionWhenCloseUI());
        else controller?.Call_ActionWhenCloseUI();
        isBuyRoyalPassPack = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }
}

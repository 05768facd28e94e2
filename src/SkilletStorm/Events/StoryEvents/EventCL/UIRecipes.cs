using KD.Event.Common;

namespace EventCL;

/// <summary>The recipe book: two pages for each recipe, the dish on the left and what it is made of on the right.</summary>
public sealed class UIRecipes : UIPopWindows
{
    static UIRecipes() => StageHost.Stopped += () => Instance = null;

    public static UIRecipes? Instance { get; private set; }

    [FromTemplate] BookView book = null!;

    // The pages are made of copies of these.
    [FromTemplate] PageInforFood pageInforFood = null!;
    [FromTemplate] PageInforIngredient pageInforIngredient = null!;

    /// <summary>Before the first recipe, and after the last.</summary>
    [FromTemplate] Node pageIntro = null!, pageComingSoon = null!;

    [FromTemplate] Node panelTime = null!;
    [FromTemplate] Label txtTimeRemain = null!;

    /// <summary>A bookmark, and a button on the first page: both lead to the recipe of the day.</summary>
    [FromTemplate] Button btnStart = null!, btnBegin = null!;
    [FromTemplate] Button btnHelp = null!;
    [FromTemplate] UIHelpInfor bookInfor = null!;

    /// <summary>A recipe, an ingredient and a dish.</summary>
    [FromTemplate] List<Sprite> helpPictures = [];

    /// <summary>Catches all taps while something moves; the dark one is for cooking.</summary>
    [FromTemplate] Node preventTouch = null!, preventTouchDark = null!;

    /// <summary>Where the dish is cooked.</summary>
    [FromTemplate] Node creatSpinePos = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgReward = null!;

    readonly List<(PageInforFood Dish, PageInforIngredient Ingredients)> pages = [];
    Routine? countdown;

    /// <summary>The book opens for the first time, on its first page: closing it turns to the recipe instead.</summary>
    public bool forceShow;

    /// <summary>Where the book lies open at the present recipe; 0 when there is none.</summary>
    int CurrentPlace => pages.FindIndex(row => row.Dish.eventData == EventManager.eventData) + 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        btnStart.Clicked.Add(OnStart);
        btnBegin.Clicked.Add(OnStart);
        btnHelp.Clicked.Add(OnClickBtnHelp);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Instance == this) Instance = null;
    }

    public override void OnShow()
    {
        base.OnShow();
        if (pages.Count == 0) InitPage();
        countdown = this.InvokeRepeatingSafe(OnCountTime, 0, 1);
        OnCountTime();
        ShowBookmark();
    }

    void InitPage()
    {
        foreach (var recipe in EventManager.Recipes)
        {
            var (dish, ingredients) = (pageInforFood.Node.Copy(book.Pages).Get<PageInforFood>()!, pageInforIngredient.Node.Copy(book.Pages).Get<PageInforIngredient>()!);
            pages.Add((dish, ingredients));
            dish.Node.Active = ingredients.Node.Active = true;
            dish.InitData(recipe, pages.Count);
            ingredients.InitData(recipe, dish);
        }
        // Every leaf has the ingredients of a recipe in front, and the next dish on its back.
        book.SetPapers([
            new(pageIntro, pages.FirstOrDefault().Dish?.Node),
            .. pages.Select((row, index) => new Paper(row.Ingredients.Node, index + 1 < pages.Count ? pages[index + 1].Dish.Node : pageComingSoon)),
        ]);
        book.Turning.Add(HideRewardInfor);
        book.Turned.Add(OnTurned);
    }

    void OnTurned()
    {
        forceShow = false;
        ShowBookmark();
        ShowNews();
    }

    /// <summary>Only when it leads anywhere.</summary>
    void ShowBookmark() => btnStart.Node.Active = CurrentPlace > 0 && book.CurrentPaper != CurrentPlace && book.CurrentPaper > 0;

    /// <summary>What is complete gives its gift when the player sees it.</summary>
    void ShowNews()
    {
        if (CurrentPlace > 0 && book.CurrentPaper == CurrentPlace) pages[CurrentPlace - 1].Ingredients.ClaimNext();
    }

    /// <summary>Opens the book at the present recipe.</summary>
    public void OnClickBtnStart()
    {
        forceShow = false;
        if (CurrentPlace == 0) return;
        book.CurrentPaper = CurrentPlace;
        ShowBookmark();
        ShowNews();
    }

    void OnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        forceShow = false;
        if (CurrentPlace > 0) book.TurnTo(CurrentPlace);
    }

    void OnCountTime()
    {
        var left = EventManager.GetTimeRemainingCurrentEvent();
        panelTime.Active = left > 0;
        if (left > 0) txtTimeRemain.Text = GameUtils.GetTimeStringMapBtn(left);
        else countdown.Stop();
    }

    void OnClickBtnHelp() => bookInfor.Show(step => $"Recipes/help_{step}", helpPictures);

    /// <summary>Levels bring the ingredients.</summary>
    public void PlayNextLevel()
    {
        AudioManager.Instance.PlaySoundBtn();
        var next = CacheAndSetNullOnHideCallBack();
        onHideCallBack = () =>
        {
            if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(next);
            else next?.Invoke();
        };
        base.OnClickBtnClose();
    }

    /// <summary>The dish comes out of the pan onto its page.</summary>
    public void Cook(PageInforFood dish)
    {
        AudioManager.Instance.PlaySoundBtn();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cooking);
        HideRewardInfor();
        preventTouchDark.Active = true;
        EventManager.LoadPrefabCook(dish.eventData, creatSpinePos, () =>
        {
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cook_Done);
            preventTouchDark.Active = false;
            dish.ShowEffectUnlock();
        });
    }

    public void ShowPreventTouch() => preventTouch.Active = true;
    public void HidePreventTouch() => preventTouch.Active = false;

    /// <summary>What a gift holds; a second tap hides it.</summary>
    public void ShowRewarBox(Node gift, List<GameRewardItem> rewards)
    {
        if (rewards.Count > 0) msgReward.ShowAt(gift, new(rewards));
    }

    public void HideRewardInfor() => msgReward.Hide();

    protected override void OnPointerDown(in Pointer pointer) => HideRewardInfor();

    public override void OnClickBtnClose()
    {
        if (forceShow && CurrentPlace > 0)
        {
            OnStart();
            return;
        }
        base.OnClickBtnClose();
        WorldMapUIController.Instance?.CheckShowBtnEventCL();
    }

    /// <summary>Pages are turned by hand, and a hand slips.</summary>
    public override void OnClickBtnOutSide() { }
}

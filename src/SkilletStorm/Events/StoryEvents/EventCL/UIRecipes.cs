using KD.Event.Common;

namespace EventCL;

/// <summary>The recipe book: two pages for each recipe, the dish on the left and what it is made of on the right.</summary>
public sealed class UIRecipes : UIPopWindows
{
    static UIRecipes() => StageHost.Stopped += () => Instance = null;

    public static UIRecipes? Instance { get; private set; }

    [FromTemplate] BookView book = null!;

    // The pages are made of copies of these; a recipe names the look of its dish's page.
    [FromTemplate] List<PageInforFood> pageInforFoods = [];
    [FromTemplate] PageInforIngredient pageInforIngredient = null!;

    /// <summary>Before the first recipe, and after the last.</summary>
    [FromTemplate] Node pageIntro = null!, pageComingSoon = null!;

    /// <summary>The first pages show the present recipe: its dish, and a row of its ingredients.</summary>
    [FromTemplate] PageInforFood presentDish = null!;
    [FromTemplate] Image presentIngredient = null!;

    [FromTemplate] Node panelTime = null!;
    [FromTemplate] Label txtTimeRemain = null!;

    /// <summary>Leads to a recipe that the player has not seen yet.</summary>
    [FromTemplate] Button btnStart = null!;

    /// <summary>A hand over the button that cooks.</summary>
    [FromTemplate] Node tutCook = null!;
    [FromTemplate] Button btnTut = null!;
    [FromTemplate] Button btnHelp = null!;
    [FromTemplate] UIHelpInfor bookInfor = null!;

    /// <summary>A recipe, an ingredient and a dish.</summary>
    [FromTemplate] List<Sprite> helpPictures = [];

    /// <summary>Catches all taps while something moves; the dark one is for cooking.</summary>
    [FromTemplate] Node preventTouch = null!, preventTouchDark = null!;

    /// <summary>Where the dish is cooked.</summary>
    [FromTemplate] Node creatSpinePos = null!;
    [FromTemplate] EventCT.MsgRewardInfor msgReward = null!, msgRewardAll = null!;

    readonly List<(PageInforFood Dish, PageInforIngredient Ingredients)> pages = [];

    /// <summary>The book opens for the first time, on its first page: closing it turns to the recipe instead.</summary>
    public bool forceShow;

    /// <summary>Where the book lies open at the present recipe; 0 when there is none.</summary>
    int CurrentPlace => pages.FindIndex(row => row.Dish.eventData == EventManager.GetCurrentEventData()) + 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        btnStart.Clicked.Add(OnStart);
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
        txtTimeRemain.CountDown(EventManager.GetTimeRemainingCurrentEvent, () => panelTime.Active = false);
        CheckShowBtnStart();
    }

    void InitPage()
    {
        foreach (var recipe in EventManager.Recipes)
        {
            var look = pageInforFoods.ElementAtOrDefault(recipe.ui_page_info_idx) ?? pageInforFoods[0];
            var (dish, ingredients) = (look.Node.Copy(book.Pages).Get<PageInforFood>()!, pageInforIngredient.Node.Copy(book.Pages).Get<PageInforIngredient>()!);
            pages.Add((dish, ingredients));
            dish.Node.Active = ingredients.Node.Active = true;
            dish.InitData(recipe);
            ingredients.InitData(recipe, dish);
        }
        // Every leaf has the ingredients of a recipe in front, and the next dish on its back.
        book.SetPapers([
            new(pageIntro, pages.FirstOrDefault().Dish?.Node),
            .. pages.Select((row, index) => new Paper(row.Ingredients.Node, index + 1 < pages.Count ? pages[index + 1].Dish.Node : pageComingSoon)),
        ]);
        book.Turning.Add(OnTurning);
        book.Turned.Add(OnTurned);
        if ((EventManager.GetCurrentEventData() ?? EventManager.Recipes.FirstOrDefault()) is { } present) ShowPresent(present);
    }

    void ShowPresent(EventData recipe)
    {
        presentDish.Node.Active = true;
        presentDish.InitData(recipe);
        foreach (var ingredient in recipe.ingredient_datas)
        {
            var icon = presentIngredient.Node.Copy(presentIngredient.Node.Parent).Get<Image>()!;
            icon.Node.Active = true;
            EventManager.LoadIcon(ingredient.icon, sprite => icon.Sprite = sprite);
        }
    }

    void OnTurning()
    {
        HideRewardInfor();
        HideTut();
        presentDish.CheckShowIconUnlock();
    }

    void OnTurned()
    {
        forceShow = false;
        CheckShowBtnStart();
        ShowNews();
    }

    void CheckShowBtnStart() => btnStart.Node.Active = EventManager.GetCurrentEventData() is { } recipe && !EventManager.IsShowPopupOneTime(recipe.event_id);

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
        CheckShowBtnStart();
        ShowNews();
    }

    void OnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        forceShow = false;
        if (CurrentPlace > 0) book.TurnTo(CurrentPlace);
    }

    void OnClickBtnHelp()
    {
        AudioManager.Instance.PlaySoundBtn();
        bookInfor.Show(step => $"Recipes/help_{step}", helpPictures);
    }

    /// <summary>Levels bring the ingredients.</summary>
    public void OnClickBtnFind()
    {
        AudioManager.Instance.PlaySoundBtn();
        EventLevels.CloseAndPlayNext(this);
    }

    public void ShowTut(Action onTouch)
    {
        tutCook.Active = true;
        btnTut.Clicked.Clear();
        btnTut.Clicked.Add(onTouch);
    }

    public void HideTut() => tutCook.Active = false;

    /// <summary>The dish comes out of the pan onto its page.</summary>
    public void Cook(EventData recipe, Action onCooked)
    {
        AudioManager.Instance.PlaySoundBtn();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cooking);
        HideRewardInfor();
        HideTut();
        preventTouchDark.Active = true;
        EventManager.LoadPrefabCook(recipe, creatSpinePos, () =>
        {
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Cook_Done);
            Veil.Hide(preventTouchDark);
            onCooked();
        });
    }

    public void ShowPreventTouch() => preventTouch.Active = true;
    public void HidePreventTouch() => preventTouch.Active = false;

    /// <summary>What a gift holds; a second tap hides it.</summary>
    public void ShowRewarBox(Node gift, List<GameRewardItem> rewards) => ShowBubble(msgReward, msgRewardAll, gift, rewards);

    /// <summary>The same for the gift at the end of the bar.</summary>
    public void ShowRewarBoxAll(Node gift, List<GameRewardItem> rewards) => ShowBubble(msgRewardAll, msgReward, gift, rewards);

    static void ShowBubble(EventCT.MsgRewardInfor bubble, EventCT.MsgRewardInfor other, Node gift, List<GameRewardItem> rewards)
    {
        other.Hide();
        if (rewards.Count > 0) bubble.ShowAt(gift, new(rewards));
    }

    public void HideRewardInfor()
    {
        msgReward.Hide();
        msgRewardAll.Hide();
    }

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

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}

namespace EventCL;

/// <summary>The right page of a recipe: what it is made of, and how much of it there is.</summary>
public sealed class PageInforIngredient : Component
{
    /// <summary>From this layout on, a page has the bar of the whole recipe and a button to the levels.</summary>
    const int FirstWithBar = 2;

    /// <summary>The place of the cards for each `ui_version`; the last serves all later ones.</summary>
    [FromTemplate] List<Node> uiTemplate = [];

    /// <summary>One ingredient; the page is made of its copies.</summary>
    [FromTemplate] IngredientItem item = null!;
    [FromTemplate] UICollectIngredientProgress progressIngredient = null!;
    [FromTemplate] Button btnFind = null!, btnCook = null!, btnCookDis = null!;

    readonly List<IngredientItem> listIngredient = [];
    PageInforFood dish = null!;

    public EventData eventData { get; private set; } = new();

    public bool HasTotalProgress => eventData.ui_version >= FirstWithBar;

    public static string NameOf(EventData recipe, IngredientData ingredient) => $"Recipes/ingre_name_{DataUtils.Key(recipe.Story)}_{DataUtils.Key(ingredient.id)}";

    protected override void OnCreated()
    {
        btnFind.Clicked.Add(() => UIRecipes.Instance?.OnClickBtnFind());
        btnCook.Clicked.Add(OnClickBtnCook);
        btnCookDis.Clicked.Add(() => AudioManager.Instance.PlaySoundBtn());
        var gift = progressIngredient.btnGift;
        gift.Clicked.Add(() => UIRecipes.Instance?.ShowRewarBoxAll(gift.Node, eventData.final_ingredient.rewards));
    }

    public void InitData(EventData recipe, PageInforFood dish)
    {
        (eventData, this.dish) = (recipe, dish);
        var layout = uiTemplate[Math.Clamp(recipe.ui_version, 0, uiTemplate.Count - 1)];
        foreach (var other in uiTemplate) other.Active = other == layout;
        foreach (var ingredient in recipe.ingredient_datas)
        {
            var copy = item.Node.Copy(layout).Get<IngredientItem>()!;
            copy.Node.Active = true;
            copy.InitData(recipe, ingredient);
            listIngredient.Add(copy);
        }
        CheckShowBtnCook();
    }

    public void CheckShowBtnCook()
    {
        var (isOpen, isCooked) = (eventData.GetTimeRemain() > 0, EventManager.IsClaimed(eventData, eventData.final_ingredient));
        int all = eventData.ingredient_datas.Count, there = eventData.ingredient_datas.Count(ingredient => EventManager.IsClaimed(eventData, ingredient));
        progressIngredient.Node.Active = isOpen && HasTotalProgress;
        progressIngredient.Show(there, all, isCooked);
        var isCollecting = isOpen && !isCooked && there < all;
        btnFind.Node.Active = isCollecting && HasTotalProgress;
        btnCookDis.Node.Active = isCollecting && !HasTotalProgress;
        btnCook.Node.Active = isOpen && !isCooked && there == all;
    }

    /// <summary>The gifts of complete ingredients, one after the other; then a hand shows where to cook.</summary>
    public void ClaimNext()
    {
        if (!this.IsAlive() || UIRecipes.Instance is not { } book) return;
        CheckShowBtnCook();
        if (listIngredient.Find(ingredient => ingredient.IsWaiting) is { } waiting)
        {
            book.ShowPreventTouch();
            waiting.CreatReward(ClaimNext);
            return;
        }
        book.HidePreventTouch();
        if (btnCook.Node.Active) book.ShowTut(OnClickBtnCook);
    }

    void OnClickBtnCook()
    {
        btnCook.Node.Active = false;
        UIRecipes.Instance?.Cook(eventData, () => dish.ShowEffectUnlock(this));
    }
}

namespace EventCL;

/// <summary>The right page of a recipe: what it is made of, and how much of it there is.</summary>
public sealed class PageInforIngredient : Component
{
    /// <summary>One ingredient; the page is made of its copies.</summary>
    [FromTemplate] IngredientItem item = null!;
    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] Label txtProgress = null!;
    [FromTemplate] Node progress = null!, cooked = null!;
    [FromTemplate] Button btnFind = null!, btnCook = null!;

    readonly List<IngredientItem> listIngredient = [];
    PageInforFood dish = null!;

    public EventData eventData { get; private set; } = new();

    public static string NameOf(EventData recipe, IngredientData ingredient) => $"Recipes/ingre_name_{DataUtils.Key(recipe.Story)}_{DataUtils.Key(ingredient.id)}";

    protected override void OnCreated()
    {
        btnFind.Clicked.Add(() => UIRecipes.Instance?.PlayNextLevel());
        btnCook.Clicked.Add(OnClickBtnCook);
    }

    public void InitData(EventData recipe, PageInforFood dish)
    {
        (eventData, this.dish) = (recipe, dish);
        foreach (var ingredient in recipe.ingredient_datas)
        {
            var copy = item.Node.Copy(item.Node.Parent!).Get<IngredientItem>()!;
            copy.Node.Active = true;
            copy.InitData(recipe, ingredient);
            listIngredient.Add(copy);
        }
        CheckShowBtnCook();
    }

    void CheckShowBtnCook()
    {
        var isOpen = eventData.GetTimeRemain() > 0 && !EventManager.IsClaimed(eventData, eventData.final_ingredient);
        int all = eventData.ingredient_datas.Count, there = eventData.ingredient_datas.Count(ingredient => EventManager.IsClaimed(eventData, ingredient));
        progress.Active = isOpen;
        cooked.Active = EventManager.IsClaimed(eventData, eventData.final_ingredient);
        progressBar.FillAmount = all == 0 ? 1 : there / (float)all;
        txtProgress.Text = $"{there}/{all}";
        btnFind.Node.Active = isOpen && there < all;
        btnCook.Node.Active = isOpen && there == all;
        dish.CheckShowIconUnlock();
    }

    /// <summary>The gifts of complete ingredients, one after the other.</summary>
    public void ClaimNext()
    {
        if (!this.IsAlive() || eventData.GetTimeRemain() < 1) return;
        var waiting = listIngredient.Find(ingredient => ingredient.IsWaiting);
        if (waiting == null)
        {
            UIRecipes.Instance?.HidePreventTouch();
            CheckShowBtnCook();
            return;
        }
        UIRecipes.Instance?.ShowPreventTouch();
        waiting.CreatReward(() =>
        {
            if (!this.IsAlive()) return;
            CheckShowBtnCook();
            ClaimNext();
        });
    }

    void OnClickBtnCook()
    {
        btnCook.Node.Active = progress.Active = false;
        UIRecipes.Instance?.Cook(dish);
    }
}

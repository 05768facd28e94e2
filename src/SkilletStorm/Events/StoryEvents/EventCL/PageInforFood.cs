namespace EventCL;

/// <summary>The left page of a recipe: the dish, grey until it is cooked.</summary>
public sealed class PageInforFood : Component
{
    [FromTemplate] Label txtFoodName = null!, txtContentFood = null!, txtPageNumber = null!;
    [FromTemplate] Image imgFood = null!;
    [FromTemplate] Button btnGiftBox = null!;
    [FromTemplate] Node done = null!;

    public EventData eventData { get; private set; } = new();

    IngredientData Dish => eventData.final_ingredient;

    protected override void OnCreated() => btnGiftBox.Clicked.Add(() => UIRecipes.Instance?.ShowRewarBox(btnGiftBox.Node, Dish.rewards));

    public void InitData(EventData recipe, int page)
    {
        eventData = recipe;
        txtPageNumber.Text = DataUtils.Key(page);
        imgFood.Node.ExtraSize = new(Dish.icon_width, Dish.icon_height);
        CheckShowIconUnlock();
    }

    public void CheckShowIconUnlock()
    {
        var isCooked = EventManager.IsClaimed(eventData, Dish);
        var isOpen = eventData.GetTimeRemain() > 0;
        var story = DataUtils.Key(eventData.Story);
        txtFoodName.SetTextI18n("Recipes/name_food" + story);
        txtContentFood.SetTextI18n(isCooked ? "Recipes/content_food" + story : !isOpen ? "Recipes/content_closed"
            : eventData.ingredient_datas.TrueForAll(ingredient => EventManager.IsClaimed(eventData, ingredient)) ? "Recipes/content_ready" : "Recipes/content_cook");
        imgFood.Color = isCooked ? Color.White : new(0.62f, 0.5f, 0.45f, isOpen ? 0.55f : 0.35f);
        EventManager.LoadIcon(Dish.icon, sprite => imgFood.Sprite = sprite);
        btnGiftBox.Node.Active = isOpen && !isCooked;
        done.Active = isCooked;
    }

    /// <summary>The dish shows itself, then its story, and then there is a gift.</summary>
    public void ShowEffectUnlock()
    {
        EventManager.ClaimReward(Dish.id); // first, so that nothing pays twice
        CheckShowIconUnlock();
        done.Active = false;
        var content = txtContentFood.Node;
        content.LocalScale = Vector3.Zero;
        var food = imgFood.Node;
        UIRecipes.Instance?.ShowPreventTouch();
        Pulse(new Sequence(), food).Call(() => content.LocalScale = Vector3.One).Then(Pulse(new Sequence(), content)).Wait(0.5f).For(this).InRealTime().OnDone(() =>
        {
            UIRecipes.Instance?.HidePreventTouch();
            done.Active = true;
        });
        EventGift.Give(food, Dish.rewards, BoxTypeEvent.Box_1, "EVENT_COLLECT");
    }

    static Sequence Pulse(Sequence sequence, Node node) => sequence.Then(node.ScaleTo(0.15f, 1.1f)).Then(node.ScaleTo(0.15f, 0.95f)).Then(node.ScaleTo(0.15f, 1));
}

/*
 * Shows the dish of one recipe as locked or known, and reveals it after cooking. UIRecipes fills
 * the page through InitData; the ingredients page calls ShowEffectUnlock once the cooking has
 * played. Whether the dish is known is not stored here but read from the claim in EventManager, so
 * CheckShowIconUnlock can be called again at any time to catch up.
 */
using KD.Event.Common;

namespace EventCL;

/// <summary>The left page of a recipe: the dish, a secret until it is cooked.</summary>
public sealed class PageInforFood : Component
{
    [FromTemplate] Label txtFoodName = null!, txtContentFood = null!;
    [FromTemplate] Image imgFood = null!;
    [FromTemplate] Scroll scrollRoot = null!;
    [FromTemplate] Button btnGiftBox = null!;
    [FromTemplate] Node done = null!;

    /// <summary>
    /// UIRecipes compares this with the present recipe to find the place where the book opens.
    /// </summary>
    public EventData eventData { get; private set; } = new();

    IngredientData Dish => eventData.final_ingredient;

    protected override void OnCreated() => btnGiftBox.Clicked.Add(() => UIRecipes.Instance?.ShowRewarBox(btnGiftBox.Node, Dish.rewards));

    public void InitData(EventData recipe)
    {
        eventData = recipe;
        imgFood.Node.ExtraSize = new(Dish.icon_width, Dish.icon_height);
        CheckShowIconUnlock();
    }

    /// <summary>
    /// Also called when a leaf turns, so that the copy of the dish on the first pages follows a
    /// claim made on the recipe's own page.
    /// </summary>
    public void CheckShowIconUnlock()
    {
        var isCooked = EventManager.IsClaimed(eventData, Dish);
        ShowDish(isCooked);
        (btnGiftBox.Node.Active, done.Active) = (!isCooked, isCooked);
    }

    /// <summary>The story is a riddle while the recipe is collected.</summary>
    void ShowDish(bool isKnown)
    {
        var (isOpen, story) = (eventData.GetTimeRemain() > 0, DataUtils.Key(eventData.Story));
        // A recipe that ended uncooked mixes both states: its name stays locked, its full story is
        // told, and the picture is the disabled one.
        txtFoodName.SetTextI18n((isKnown ? "Recipes/name_food" : "Recipes/name_food_lock") + story);
        txtContentFood.SetTextI18n((isKnown || !isOpen ? "Recipes/content_food" : "Recipes/content_food_lock") + story, disableBestFit: true);
        EventManager.LoadIcon(isKnown ? Dish.icon : isOpen ? Dish.icon_lock : Dish.icon_disable, sprite => imgFood.Sprite = sprite);
    }

    /// <summary>The secret comes out, and then there is a gift.</summary>
    public void ShowEffectUnlock(PageInforIngredient ingredients)
    {
        ShowDish(true);
        UIRecipes.Instance?.ShowPreventTouch();
        DishReveal.Play(imgFood.Node, txtFoodName.Node, scrollRoot).Finally(() =>
        {
            if (!this.IsAlive()) return; // the dish can be cooked again
            UIRecipes.Instance?.HidePreventTouch();
            // Saved before the two checks below, since both read this claim to hide the cook
            // button and the gift.
            EventManager.ClaimReward(Dish.id);
            var hasBar = ingredients.HasTotalProgress;
            UIUtils.CreateGiftBox(new(Dish.rewards, "EVENT_COLLECT")
            {
                From = RewardBox.At(btnGiftBox.Node), StartScale = hasBar ? 0.4f : 0.5f, CollectSeconds = hasBar ? 1 : 0, Look = BoxTypeEvent.Box_1, Variant = GiftBoxType.Type2,
            });
            ingredients.CheckShowBtnCook();
            CheckShowIconUnlock();
        });
    }
}

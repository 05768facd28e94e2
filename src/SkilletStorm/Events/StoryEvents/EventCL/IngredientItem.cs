/*
 * Fills one card with the state of an ingredient and plays how its gift is handed over.
 * PageInforIngredient copies the card, calls InitData on the copy, and later picks the card to pay
 * out by IsWaiting. CreatReward then animates, marks the claim through EventManager and opens the
 * gift box, whose callback lets the page look for the next card. Score and claim are read from
 * EventManager each time, not kept here.
 */
namespace EventCL;

/// <summary>An ingredient of the recipe book.</summary>
public sealed class IngredientItem : Component
{
    const float Waits = 0.8f, Grows = 0.3f, Goes = 0.2f, Draws = 0.6f;

    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] Node groupProcess = null!;
    [FromTemplate] Image icon = null!, iconChecked = null!, imgCard = null!;
    [FromTemplate] Label txtScore = null!, txtFoodName = null!;
    [FromTemplate] Button btnGift = null!, btnFind = null!;
    [FromTemplate] Sprite sprCard = null!, sprCardDis = null!, sprCardCollected = null!;

    EventData eventData = new();
    IngredientData ingreData = new();

    /// <summary>Complete, with its gift still to take.</summary>
    public bool IsWaiting => eventData.GetTimeRemain() > 0 && !EventManager.IsClaimed(eventData, ingreData) && EventManager.GetScore(eventData, ingreData) >= ingreData.goal_number;

    protected override void OnCreated()
    {
        btnGift.Clicked.Add(() => UIRecipes.Instance?.ShowRewarBox(btnGift.Node, ingreData.rewards));
        btnFind.Clicked.Add(() => UIRecipes.Instance?.OnClickBtnFind());
    }

    public void InitData(EventData recipe, IngredientData ingredient)
    {
        (eventData, ingreData) = (recipe, ingredient);
        txtFoodName.SetTextI18n(PageInforIngredient.NameOf(recipe, ingredient));
        // Capped at the goal, so 7 collected of 5 reads 5/5.
        var score = Math.Min(EventManager.GetScore(recipe, ingredient), ingredient.goal_number);
        txtScore.Text = $"{score.ToShown()}/{ingredient.goal_number.ToShown()}";
        // A goal below 1 counts as full, which also avoids dividing by zero. The cast keeps the
        // fraction: 3 of 4 gives 0.75, not 0.
        progressBar.FillAmount = ingredient.goal_number < 1 ? 1 : score / (float)ingredient.goal_number;
        var isOpen = recipe.GetTimeRemain() > 0;
        var isCollected = EventManager.IsClaimed(recipe, isOpen ? ingredient : recipe.final_ingredient); // of a past recipe only the dish counts
        EventManager.LoadIcon(isOpen || isCollected ? ingredient.icon : ingredient.icon_lock, sprite => icon.Sprite = sprite);
        groupProcess.Active = btnGift.Node.Active = isOpen && !isCollected;
        // Goes as soon as the goal is reached, while the gift button stays until the claim.
        btnFind.Node.Active = isOpen && score < ingredient.goal_number;
        iconChecked.Node.Active = isCollected;
        imgCard.Sprite = isCollected ? sprCardCollected : isOpen ? sprCard : sprCardDis;
    }

    public void CreatReward(Action onTaken)
    {
        var gift = btnGift.Node;
        new Sequence().Wait(Waits).Then(gift.ScaleTo(Grows, 1.5f)).Then(gift.ScaleTo(Goes, 0)).Call(() =>
        {
            // Switched by hand, because InitData does not run again after the claim.
            gift.Active = groupProcess.Active = false;
            (iconChecked.Node.Active, imgCard.Sprite) = (true, sprCardCollected);
        }).Then(Tween.Value(Draws, 0, 1, fill => iconChecked.FillAmount = fill)).For(this).InRealTime()
            .Finally(() =>
            {
                if (!this.IsAlive()) return; // it gives its gift when the book opens again
                // Must come before onTaken runs: that searches by IsWaiting again, and would find
                // this card a second time if it were unclaimed.
                EventManager.ClaimReward(ingreData.id);
                UIUtils.CreateGiftBox(new(ingreData.rewards, "EVENT_COLLECT_ITEM")
                {
                    From = RewardBox.At(gift), Subtitle = PageInforIngredient.NameOf(eventData, ingreData), OnTaken = onTaken,
                });
            });
    }
}

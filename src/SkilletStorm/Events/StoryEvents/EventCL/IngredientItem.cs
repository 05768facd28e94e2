using System.Globalization;

namespace EventCL;

/// <summary>An ingredient of the recipe book.</summary>
public sealed class IngredientItem : Component
{
    const float Waits = 0.8f, Grows = 0.3f, Goes = 0.2f, Draws = 0.6f;

    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] Node groupProcess = null!;
    [FromTemplate] Image icon = null!, iconChecked = null!, imgCard = null!;
    [FromTemplate] Label txtScore = null!, txtFoodName = null!;
    [FromTemplate] Button btnGift = null!;
    [FromTemplate] Sprite? sprCard, sprCardCollected;

    EventData eventData = new();
    IngredientData ingreData = new();

    /// <summary>Complete, with its gift still to take.</summary>
    public bool IsWaiting => !EventManager.IsClaimed(eventData, ingreData) && EventManager.GetScore(eventData, ingreData) >= ingreData.goal_number;

    protected override void OnCreated() => btnGift.Clicked.Add(() => UIRecipes.Instance?.ShowRewarBox(btnGift.Node, ingreData.rewards));

    public void InitData(EventData recipe, IngredientData ingredient)
    {
        (eventData, ingreData) = (recipe, ingredient);
        txtFoodName.SetTextI18n(PageInforIngredient.NameOf(recipe, ingredient));
        EventManager.LoadIcon(ingredient.icon, sprite => icon.Sprite = sprite);
        var score = Math.Min(EventManager.GetScore(recipe, ingredient), ingredient.goal_number);
        txtScore.Text = string.Create(CultureInfo.InvariantCulture, $"{score}/{ingredient.goal_number}");
        progressBar.FillAmount = ingredient.goal_number < 1 ? 1 : score / (float)ingredient.goal_number;
        var (isOpen, isClaimed) = (recipe.GetTimeRemain() > 0, EventManager.IsClaimed(recipe, ingredient));
        groupProcess.Active = btnGift.Node.Active = isOpen && !isClaimed;
        if (!isOpen && !isClaimed) icon.Color = new(0.62f, 0.5f, 0.45f, 0.45f);
        ShowClaimed(isClaimed);
    }

    void ShowClaimed(bool isClaimed)
    {
        iconChecked.Node.Active = isClaimed;
        imgCard.Sprite = isClaimed ? sprCardCollected : sprCard;
    }

    public void CreatReward(Action onTaken)
    {
        var gift = btnGift.Node;
        new Sequence().Wait(Waits).Then(gift.ScaleTo(Grows, 1.5f)).Then(gift.ScaleTo(Goes, 0)).Call(() =>
        {
            gift.Active = groupProcess.Active = false;
            ShowClaimed(true);
        }).Then(Tween.Value(Draws, 0, 1, fill => iconChecked.FillAmount = fill)).For(this).InRealTime()
            .OnDone(() =>
            {
                EventManager.ClaimReward(ingreData.id);
                EventGift.Give(icon.Node, ingreData.rewards, BoxTypeEvent.Box_3, "EVENT_COLLECT_ITEM", new() { ["des"] = ingreData.id }, onTaken);
            });
    }
}

using Gameplay;

namespace SkilletStorm;

/// <summary>Fits an order bubble to the dishes of the restaurant, and holds the looks of its patience bar.</summary>
public sealed class FixScaleOrderFood : Component
{
    [FromTemplate] Node itemsFood = null!;
    [FromTemplate] Column verticalLayout = null!;
    public Sprite sprBarBlue = null!, sprBarYellow = null!, sprBarRed = null!, sprBarHappyHour = null!;

    /// <summary>The weather over the bar tells the mood too.</summary>
    [FromTemplate] Image imgMood = null!;
    public Sprite sprMoodHappy = null!, sprMoodSad = null!, sprMoodAngry = null!;

    protected override void OnEnabled()
    {
        var isUsual = GameplayManager.CurrentRestaurant is >= 1 and <= 31 and not 16 and not 30;
        itemsFood.LocalScale = isUsual ? new(0.9f, 0.9f, 1) : Vector3.One;
        verticalLayout.Spacing = isUsual ? 25 : 0;
    }

    public void SetMood(CUSTOMER_STATE state)
    {
        var mood = state switch { CUSTOMER_STATE.SAD => sprMoodSad, CUSTOMER_STATE.ANGRY => sprMoodAngry, _ => sprMoodHappy };
        if (imgMood.Sprite == mood) return;
        imgMood.Sprite = mood;
        Tween.KillAll(imgMood.Node);
        imgMood.Node.LocalScale = new(1.5f, 1.5f, 1);
        imgMood.Node.ScaleTo(0.4f, 1).Eased(Ease.OutBack);
    }
}

using Gameplay;

namespace SkilletStorm;

/// <summary>
/// What a level can be played for. A new kind of goal needs more than a row here: <see cref="Configs.DefaultModes"/> has the rules that can go with
/// it, <see cref="LevelGoalBox"/> a picture for each row, or no level's card opens, and <see cref="GameplayManager.CanStillBeWon"/> knows what an
/// order brings for it.
/// </summary>
/// <param name="Name">Ends its terms in "GamePlay": "txt_goal_", "about_" and "txt_infor_".</param>
/// <param name="Word">What the tables of levels call it.</param>
/// <param name="Icon">Its picture in the common atlas.</param>
/// <param name="HudIcon">The one of the HUD, as <see cref="UIManager.GetSprite"/> knows it; without one it is the coin.</param>
/// <param name="Counter">What the player has reached.</param>
/// <param name="Missed">How a level is lost that did not reach it.</param>
public sealed record GoalKind(MODE_GAMEPLAY Mode, string Name, string Word, string Icon, string? HudIcon, Func<int> Counter, PREVIOUS_GAMEPLAY_STATE Missed)
{
    public static readonly GoalKind[] All =
    [
        new(MODE_GAMEPLAY.COIN, "coin", "coins", "coin", null, () => GameplayManager.Coin, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_COINS),
        new(MODE_GAMEPLAY.LIKE, "like", "likes", "like", "like", () => GameplayManager.LikeNumber, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_LIKE),
        new(MODE_GAMEPLAY.SERVED_FOOD, "dish", "dishes", "disk_icon", "dish", () => GameplayManager.ServedFoodNumber, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_DISH),
        new(MODE_GAMEPLAY.SERVED_CUSTOMERS, "customer", "customers", "customer_goal_icon", "customer_goal_icon", () => GameplayManager.ServedCusNumber,
            PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_CUS),
        new(MODE_GAMEPLAY.RUSH_HOUR, "rush_hour", "rushing customers", "img-rush-hour", "rushhour", () => GameplayManager.ServedCusNumber,
            PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_CUS),
    ];

    /// <summary>The goal of a level's row. Whatever is none of the others is a rush hour.</summary>
    public static GoalKind Of(int isFinish) =>
        Array.Find(All, goal => GameUtils.HasMode(isFinish, goal.Mode)) ?? Array.Find(All, goal => goal.Mode == MODE_GAMEPLAY.RUSH_HOUR)!;

    /// <summary>Its picture in the HUD and on the end screens.</summary>
    public Sprite? HudSprite => HudIcon is { } icon ? UIManager.Instance.GetSprite(icon) : Content.Get<Sprite>("commonAtlas/coin");

    /// <summary>The same, but coins are the restaurant's own.</summary>
    public Sprite? OwnSprite => (HudIcon == null ? Content.Get<Sprite>("commonAtlas/coin" + DataUtils.Key(GameplayManager.CurrentRestaurant)) : null) ?? HudSprite;
}

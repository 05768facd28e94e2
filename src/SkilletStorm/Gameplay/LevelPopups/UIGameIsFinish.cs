using Gameplay;

namespace SkilletStorm;

/// <summary>How far the goal is, and which rules were kept.</summary>
public sealed class UIGameIsFinish : Component
{
    [FromTemplate] Label? txtGoal;
    [FromTemplate] Image? imgTypeLevel, iconDoneGoal, iconDoneBurn, iconDoneCus, iconDoneTrash;
    [FromTemplate] Node? rules, iconBurn, iconCusLeave, iconTrash;
    public Sprite? iconDone, iconError;

    public void ShowCondition(GameplayDataRow? row)
    {
        if (row == null) return;
        var kind = row.isFinish;
        var (score, icon) = GameUtils.IsLevelCoin(kind) ? (GameplayManager.Coin, "coin" + DataUtils.Key(GameplayManager.CurrentRestaurant))
            : GameUtils.IsLevelDish(kind) ? (GameplayManager.ServedFoodNumber, "dish")
            : GameUtils.IsLevelLike(kind) ? (GameplayManager.LikeNumber, "like")
            : (GameplayManager.ServedCusNumber, GameUtils.IsLevelCustomer(kind) ? "customer_goal_icon" : "rushhour");
        if (GameUtils.IsLevelCoin(kind)) ResourceManager.LoadSpriteFromCommonAtlas(icon, sprite => imgTypeLevel!.Sprite = sprite);
        else imgTypeLevel!.Sprite = UIManager.Instance.GetSprite(icon);
        txtGoal!.Text = $"{score}/{row.winScore}";
        iconDoneGoal!.Sprite = score < row.winScore ? iconError : iconDone;

        Rule(iconBurn, iconDoneBurn, GameUtils.IsLevelNoBurnt(kind), PREVIOUS_GAMEPLAY_STATE.BURNT);
        Rule(iconCusLeave, iconDoneCus, GameUtils.IsLevelNoCustomerLeave(kind), PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED);
        Rule(iconTrash, iconDoneTrash, GameUtils.IsLevelNoTrash(kind), PREVIOUS_GAMEPLAY_STATE.TRASHED);
        rules!.Active = iconBurn!.Active || iconCusLeave!.Active || iconTrash!.Active;
    }

    void Rule(Node? group, Image? mark, bool exists, PREVIOUS_GAMEPLAY_STATE broken)
    {
        group!.Active = exists;
        mark!.Sprite = GameplayManager.PreviousGameplayState == broken ? iconError : iconDone;
    }
}

/*
 * Fills the prize part of the goal popup from the level, tier and replay number, so SetData must
 * store those before it calls ShowStars and CheckShowGoldenBox. A replay hides the stars and the
 * golden box and changes the prize text. Below the golden tier, a tap toggles the box and a timer
 * hides it again.
 */
using Gameplay;

namespace SkilletStorm;

// What a win brings: the level's star, perhaps a key, and a golden box for the first try.
public sealed partial class LevelGoalController
{
    const int GoldenTier = 3;
    const float GoldenHintSeconds = 3;

    [FromTemplate] List<ItemStarLevel> itemStarLevels = [];
    [FromTemplate] Image imgStarProgress = null!;
    [FromTemplate] Label txtPrize = null!;
    [FromTemplate] Node imgStarRePlay = null!, objGoldenBox = null!, objBoxX2 = null!;
    [FromTemplate] Button btnGoldenBox = null!;

    /// <summary>As many stars as the restaurant has stages. An encore has none to win.</summary>
    void ShowStars()
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        var stages = IsReplay ? 0 : APIItemMapSupport.FindItemMapConfigure(restaurant)?.num_stage ?? 1;
        // The higher of the tier being entered and the one after the stored stage: at tier 1 with
        // stage 1 stored this is 2, so the text says the prize is won.
        var reached = Math.Max(tier, DataManager.GetInstance().GetLevelStage(restaurant, levelId) + 1);
        foreach (var star in itemStarLevels)
        {
            star.Node.Active = star.tier <= stages;
            if (star.Node.Active) star.SetUI(restaurant, levelId, reached, -1, row.hardLvl);
        }
        imgStarRePlay.Active = IsReplay;
        imgStarProgress.Node.Parent!.Active = stages > 1;
        // Tier 1 gives 0, tier 2 a half, tier 3 and above a full bar.
        imgStarProgress.FillAmount = Math.Min((tier - 1) / 2f, 1);
        txtPrize.SetTextI18n(IsReplay ? App.HasServer ? "GamePlay/prize_encore" : "GamePlay/prize_star" // alone there are no champions
            : reached > tier ? "GamePlay/prize_won" : row.IsKey ? "GamePlay/prize_key" : "GamePlay/prize_star");
        txtPrize.Color = Hardness.Ink(row.hardLvl);
    }

    void CheckShowGoldenBox()
    {
        objBoxX2.Active = !IsReplay && !GoldenBoxManager.HasKeyFirstTime(levelId, GameplayManager.CurrentRestaurant);
        objGoldenBox.Active = objBoxX2.Active && tier == GoldenTier;
        // At the golden tier the box is not a hint to be toggled, so the button is locked.
        btnGoldenBox.Interactable = tier != GoldenTier;
    }

    void OnClickBtnGoldenBox()
    {
        // A timer left from an earlier tap would cut the new hint short.
        Unschedule(HideGoldenBox);
        objGoldenBox.Active = !objGoldenBox.Active;
        if (objGoldenBox.Active) Schedule(HideGoldenBox, GoldenHintSeconds);
    }

    void HideGoldenBox() => objGoldenBox.Active = false;
}

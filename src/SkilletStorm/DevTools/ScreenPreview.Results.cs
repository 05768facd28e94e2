using Gameplay;

namespace SkilletStorm;

// The end screens need a level that has ended: "UIGameWin" and "UIGameLose" play one for a moment.
public static partial class ScreenPreview
{
    static void AddResults()
    {
        Openers["UIGameWin"] = () => EndLevel(true);
        Openers["UIGameLose"] = () => EndLevel(false);
    }

    static void EndLevel(bool isWin) => ShowLevel("level/1/3", () =>
    {
        (GameplayManager.Coin, GameplayManager.CoinByTips, GameplayManager.CoinByCombo) = (125, 12, 18);
        (GameplayManager.ServedCusNumber, GameplayManager.ServedFoodNumber) = (7, 12);
        GameplayManager.Instance.OnLevelCompleted(isWin);
    });
}

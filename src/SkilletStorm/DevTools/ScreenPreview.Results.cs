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

    static void EndLevel(bool isWin)
    {
        // In the scene of levels, so that the way to the map is the real one.
        Scenes.Loaded += PlayAndEnd;
        Scenes.Load("Blank");

        void PlayAndEnd(string scene)
        {
            Scenes.Loaded -= PlayAndEnd;
            ShowLevel("level/1/3", () =>
            {
                (GameplayManager.Coin, GameplayManager.CoinByTips, GameplayManager.CoinByCombo) = (isWin ? 125 : 71, 12, 18);
                (GameplayManager.ServedCusNumber, GameplayManager.ServedFoodNumber) = (7, 12);
                GameplayManager.Instance.OnLevelCompleted(isWin);
            });
        }
    }
}

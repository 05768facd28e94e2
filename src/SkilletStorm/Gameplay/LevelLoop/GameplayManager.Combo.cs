/*
 * Times the gap between serves with comboCountdown: a serve while it runs extends the chain and
 * may pay, a serve without it starts again at place 0. HandleCombo takes the serve, pays through
 * GetCurrentCombo and opens the next window through StartComboWindow. The place is kept in
 * continuousServedCount, which goes back to -1 wherever a chain ends, together with what the HUD
 * shows.
 */
using Hearthkit;

namespace Gameplay;

// Dishes served quickly one after the other pay extra, more with each, until the fifth ends the chain.
public sealed partial class GameplayManager
{
    const int LastOfCombo = 4, TicksPerSecond = 10;

    /// <summary>The place of the last serve in the chain, from 0; -1 without one.</summary>
    int continuousServedCount = -1;
    Tween? combo5Delay;

    public void HandleCombo(Vector3 foodPostionWorld)
    {
        if (!IsComboMode) return;
        // The full bar of a finished chain may still be waiting to be cleared; that late call
        // would wipe the display of the chain that starts now.
        StopCombo5Delay();
        if (comboCountdown.IsCountdowning)
        {
            comboCountdown.Stop();
            continuousServedCount++;
            GetCurrentCombo();
            UI.PlayEffectComboOnBubble(continuousServedCount - ConfigsManager.Instance.Main._ServeTimesToCombo + 1, foodPostionWorld);
            if (continuousServedCount == LastOfCombo)
            {
                ComboMaxNumber++;
                Combo5Count++;
            }
        }
        else continuousServedCount = 0;
        UI.SetComboIndex(continuousServedCount);

        if (continuousServedCount >= LastOfCombo)
        {
            // The fifth serve has place 4 and opens no window, so the next serve finds no
            // countdown and begins at 0. The bar stays full for one second before it is emptied.
            continuousServedCount = -1;
            UI.ComboFill = 1;
            combo5Delay = Tween.Delay(1, () => ShowNoCombo(0)).InRealTime().For(this);
            return;
        }
        var seconds = CheatManager.GetValue(CHEAT_TAG.COMBO_TIME, IsUsingBoost_Combo ? GetTimeComboBoost(CurrentRestaurant) : GetTimeCombo(CurrentRestaurant));
        StartComboWindow(seconds, seconds);
        if (IsUsingBoost_Combo && APIManager.Instance.IsUnlockedBoost(BOOST_TYPE.COMBO) && DataManager.GetDataModel().tutorial.GetInt("combo") == 1)
            GameplayTweenManager.Delay(0.2f, () => TutorialManager.OnComboUnlocked(), nameof(HandleCombo));
        // StartComboWindow starts with the GAMEPLAY tag, so the pause tag can only be set after
        // it.
        if (TutorialManager.PauseCombo) comboCountdown.Tag = COUNTDOWN_TAG.COMBO_PAUSE;
    }

    /// <param name="whole">Seconds that fill the bar of the HUD.</param>
    void StartComboWindow(float seconds, float whole)
    {
        // The countdown works in whole tenths of a second: 2.5 seconds are 25 ticks. Anything that
        // rounds to 0 opens no window, and the next serve starts a new chain.
        var ticks = (int)MathF.Round(seconds * TicksPerSecond);
        if (ticks <= 0) return;
        var full = MathF.Round(whole * TicksPerSecond);
        comboCountdown.Start(COUNTDOWN_TAG.GAMEPLAY, ticks, 0, -1, 1f / TicksPerSecond, left => UI.ComboFill = left / full, () =>
        {
            continuousServedCount = -1;
            UI.SetComboIndex(-1);
        });
    }

    /// <summary>Pays what the last serve of the chain adds.</summary>
    public void GetCurrentCombo()
    {
        // The amount depends on the place in the chain, so the place must be raised before this is
        // called. A place that pays less than 1 coin is not counted in ComboNumber either.
        var coins = ConfigsManager.Instance.GetComboAddingCoin(continuousServedCount);
        if (coins < 1) return;
        CoinByCombo += coins;
        ComboNumber++;
        OnAddCoin(coins);
        if (!IsMode(MODE_GAMEPLAY.SERVED_FOOD)) UpdateProcessBarText();
    }

    /// <summary>Seconds between two serves of a chain.</summary>
    public float GetTimeCombo(int restId) => ComboTimes(restId)?.combo_time ?? GameConfigManager.Instance.tableGlobal.timeComboGamePlay;

    /// <summary>The same with the Combo booster.</summary>
    public float GetTimeComboBoost(int restId) => ComboTimes(restId)?.combo_boost_time ?? GameConfigManager.Instance.tableGlobal.boostTimeComboGamePlay;

    /// <summary>
    /// Null means that the global time applies: the table is switched off, or it has neither a row
    /// for this restaurant nor a default. A row that lists the restaurant wins even if a default
    /// comes before it; of several defaults the first is taken.
    /// </summary>
    static ComboTimeConfig? ComboTimes(int restId)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        if ((IsEndless ? table.enable_time_combo_per_rest_vxk : table.enable_time_combo_per_rest) == 0) return null;
        var rows = IsEndless ? table.combo_time_config_vxk : table.combo_time_config;
        ComboTimeConfig? usual = null;
        foreach (var row in rows)
        {
            if (row.rest_ids.Contains(restId)) return row;
            if (row.is_default == 1) usual ??= row;
        }
        return usual;
    }

    /// <summary>
    /// Ends a running chain without paying for it. After a fifth serve no countdown runs, so the
    /// full bar is left to its own delay.
    /// </summary>
    public void CheckAndForceCompleteCombo()
    {
        if (!IsComboMode || !comboCountdown.IsCountdowning) return;
        comboCountdown.Stop();
        continuousServedCount = -1;
        ShowNoCombo(0);
    }

    void ShowNoCombo(float fill)
    {
        UI.ComboFill = fill;
        UI.SetComboIndex(-1);
    }

    public void StopCombo5Delay()
    {
        combo5Delay.Kill();
        combo5Delay = null;
    }

    /// <summary>Gives a running chain the longer time of the Combo booster, with the same part of it left.</summary>
    public void ConvertComboToBoostFromPause()
    {
        if (!comboCountdown.IsCountdowning) return;
        var left = comboCountdown.Current;
        comboCountdown.Stop();
        var boost = GetTimeComboBoost(CurrentRestaurant);
        // With 4 seconds normally and 6 with the booster, 20 ticks left are 2 seconds, half the
        // window, and become 3 seconds. The bar is measured against the whole 6, so it stays half
        // full, and the place in the chain is kept.
        StartComboWindow(left / (float)TicksPerSecond / GetTimeCombo(CurrentRestaurant) * boost, boost);
    }
}

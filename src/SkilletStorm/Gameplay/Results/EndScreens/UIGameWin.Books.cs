/*
 * Pays a win's coins into the restaurant's purse and reports the win. Both payments go through
 * Pay, which names their reason and logs the purse before and after. Everything here reads the
 * fields that Init fills (idRes, level, tier, coins), so it must be called after them.
 */
using System.Globalization;

namespace SkilletStorm;

// What a win pays, and what is told about it.
public sealed partial class UIGameWin
{
    public const string KeyCoutGameWinGrey = "KeyCoutGameWinGrey";

    /// <summary>Wins with a silver star so far, up to 2: the level goal explains them to newcomers.</summary>
    public static int TotalWinGrey() => DataManager.GetDataModel().common.GetInt(KeyCoutGameWinGrey);

    void AddCoins(int delta) => Pay(delta, "GAME_WIN", nameof(AddCoins));

    void AddCoinDoubleCoin(int delta) => Pay(delta, "DOUBLE_COIN", nameof(AddCoinDoubleCoin));

    void Pay(int delta, string reason, string name)
    {
        // Read first, because the payment changes it and the log shows both sums.
        var before = GameUtils.GetDataRest(idRes).Coins;
        DataManager.GetInstance().AddRestaurantCoins(idRes, delta, new() { ["change_type"] = reason, ["location"] = "GAMEPLAY" });
        StageLog.Info($"{name}: deltaCoin: {delta}, {before} -> {GameUtils.GetDataRest(idRes).Coins}");
    }

    void TrackingWinEvent()
    {
        GameAnalyticManager.SetLastLevelWin(idRes, tier, level);
        var values = LevelReport.Summary(idRes);
        GameAnalyticManager.TrackEvent("LevelWin", values);
        AdjustController.TrackWithFireBase("LevelWin", values);
        GameAnalyticManager.TrackEvent("LevelWin_detail", LevelReport.Details());
        // The alternatives after "level is" form one pattern, so the restaurant counts for all of
        // them: restaurant 4, level 10 sends Rest4_Level10_Completed, level 6 sends nothing.
        if (idRes is 1 or 4 && level is (>= 1 and <= 5) or 10 or 15 or 20)
            GameAnalyticManager.TrackEvent(string.Create(CultureInfo.InvariantCulture, $"Rest{idRes}_Level{level}_Completed"),
                new() { ["level"] = GameAnalyticManager.GetLevelFormat(idRes, tier, level) });
    }

    void TrackDoubledCoins()
    {
        var values = LevelReport.CoinSources();
        values["level"] = GameAnalyticManager.GetLevelFormat(idRes, tier, level);
        values["level_db"] = GameAnalyticManager.GetLevelDB();
        values["gp_id"] = GameAnalyticManager.gamePlayIdMD5Hash;
        // The whole sum, not the part the ad added: 120 coins at 3x are reported as 360.
        values["coin_reward_amount"] = coins * multiCoinsAd;
        values["num_multiplier"] = multiCoinsAd;
        GameAnalyticManager.TrackEvent("LevelWinX2CoinByAds", values);
        GameAnalyticManager.CountAds();
    }
}

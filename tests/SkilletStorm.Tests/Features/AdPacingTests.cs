/*
 * Checks when an interstitial may be shown, using a small table of places and an ad provider that
 * always has one ready. Shows asks for an ad at a place and waits for the answer, while Ads lists
 * the places where one really ran. The player's level, the count of finished levels and the
 * purchase flag decide the rest.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Features;

public sealed class AdPacingTests : IDisposable
{
    readonly GameStage game = new();
    readonly Ads ads = new();

    public AdPacingTests()
    {
        Services.Ads = ads;
        Table.enable_inter_ads = 1;
        Table.list_inter_show_place = new() { ["Shop"] = new(1, 5, 1), ["GameWin"] = new(1, 5, 1), ["GameLose"] = new(1, 10, 1) };
        Table.ad_break_counts_by_level = new() { [1] = new() { level = 1, threshold = 3 } };
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
    }

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public void Dispose() => game.Dispose();

    /// <summary>Always has an ad, which ends in the next frame.</summary>
    sealed class Ads : IAds
    {
        public readonly List<string> Shown = [];
        public bool IsReady(AdKind kind) => true;
        public void Load(AdKind kind, Action<bool> answer) => Tween.Delay(0, () => answer(true));
        public void Show(AdKind kind, string place, Action<AdEnd> answer)
        {
            Shown.Add(place);
            Tween.Delay(0, () => answer(AdEnd.Closed));
        }
    }

    bool Shows(string place)
    {
        // Null means that no answer has come yet, which keeps a refusal apart from silence.
        bool? shown = null;
        Cores.ServiceContainer.Instance.AdsService.ShowInterstitial(place, isShown => shown = isShown);
        game.Stage.Until(() => shown != null, 2);
        return shown!.Value;
    }

    [Fact]
    public void After_the_first_ad_only_every_few_levels_end_with_one()
    {
        Assert.False(Shows("GameWin")); // too early in the game
        GameStage.Player.SetRestaurantLevels(1, 6);
        List<bool> shown = [];
        for (var level = 0; level < 6; level++)
        {
            NoAdsManager.CountInterstitialAdBreakCount();
            shown.Add(Shows("GameWin"));
        }
        // The first count already brings an ad. After it the count starts anew and the threshold
        // of 3 applies: two levels pass without one and the third has it.
        Assert.Equal([true, false, false, true, false, false], shown);
        Assert.True(Shows("Shop") && Shows("Shop"));
        Assert.False(Shows("Elsewhere"));
        Assert.Equal(4, AdsServiceCommon.GetInterstitialShowCountNoad());
        DataManager.GetDataModel().currency.DisableInterstitialAds = 1;
        Assert.False(Shows("Shop"));
        Assert.Equal(["GameWin", "GameWin", "Shop", "Shop"], ads.Shown);
    }

    [Fact]
    public void Losing_is_no_reason_for_an_ad_before_a_certain_level()
    {
        GameStage.Player.SetRestaurantLevels(1, 7);
        Assert.False(Shows("GameLose"));
        // Level 7 is below the 10 in the table, so only this mark opens the place.
        GameStage.Data.common.SetInt("lose_1_10", 1);
        Assert.True(Shows("GameLose"));
    }
}

using Cores;
using Hearthkit;

namespace Gameplay;

/// <summary>Through this a level reaches the rest of the game: what the player owns, sounds, ads, texts and the books.</summary>
public sealed partial class APIManager : SingletonTiny<APIManager>
{
    /// <summary>Dishes on their way to a customer fly under it.</summary>
    public Node? ServeFoodParentTransform { get; set; }

    public APIManager()
    {
        DataManagerEvent.onCurrencyChange += OnCurrencyChange;
        StageHost.Stopped += () => DataManagerEvent.onCurrencyChange -= OnCurrencyChange;
    }

    static DataCurrency Currency => DataManager.GetDataModel().currency;

    // Boosters and gems

    // A developer's level costs nothing.

    public int GetBoost(BOOST_TYPE type) => DebugGo.IsInstanced ? 10 : Currency.GetBooster(type);

    public void MinusBoost(BOOST_TYPE type)
    {
        if (!DebugGo.IsInstanced) Currency.MinusBooster(type, 1, new() { ["change_type"] = "USE_BOOST", ["detail"] = type.ToString() });
    }

    public bool IsUnlockedBoost(BOOST_TYPE type) => DebugGo.IsInstanced || GameUtils.IsBoostUnlocked(type);

    public int Gems => DebugGo.IsInstanced ? 100 : Currency.Gems;

    public void CostGems(int value, Dictionary<string, object?>? analyticData)
    {
        if (!DebugGo.IsInstanced) Currency.CostGem(value, analyticData, true);
    }

    static void OnCurrencyChange(DATA_CURRENCY type, int delta)
    {
        if (GameplayPopupBaseController.Instance is WarningPopupBaseController popup && popup.IsAlive()) popup.UpdateGems();
    }

    // Upgrades of the restaurant being played

    public UpgradeData[]? GetUpgradeDatas() => DebugGo.IsInstanced ? DebugGo.Instance.UpgradeDatas :
        GameConfigManager.IsInstanced ? GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(GameplayManager.CurrentRestaurant) : null;

    /// <summary>0 for the first level of an upgrade.</summary>
    public int GetUpgradeIndex(string upgradeName) =>
        DataManager.GetInstance().GetUpgradeDataByConfigName(GameplayManager.CurrentRestaurant, upgradeName) - 1;

    public int GetMaxUpgradeIndex(string upgradeName)
    {
        var rows = GetUpgradeDatas() ?? throw new InvalidOperationException("GetMaxUpgradeIndex: allUpgrades is null");
        return Math.Max(0, rows.Count(row => row.configName == upgradeName) - 1);
    }

    // Other services

    public bool IsReplay(int rest, int lv, int stage) => APILevelSupport.IsLevelReplay();

    public void ShowAds_Interstitial(string type) => ServiceContainer.Instance.AdsService.ShowInterstitial(type);

    /// <summary>Null while it has not been loaded.</summary>
    public Atlas? LoadMapCommonAtlas()
    {
        Atlas? loaded = null;
        ResourceManager.LoadCommonAtlas(atlas => loaded = atlas);
        return loaded;
    }

    public string DecryptString(string text) => EncryptUtils.DecryptStringDefault(text);

    /// <param name="debugText">What stands in for the text where there are no texts.</param>
    public string GetLocalText(string term, string? debugText = null, IReadOnlyDictionary<string, string>? paramValues = null) =>
        DebugGo.IsInstanced ? debugText ?? term : Translator.GetTextI18n(term, paramValues);

    public void SetLocalText(Label label, string term, string? debugText = null, IReadOnlyDictionary<string, string>? paramValues = null)
    {
        if (DebugGo.IsInstanced) label.Text = debugText ?? term;
        else Translator.SetLabelTerm(label, term, paramValues, false);
    }

    static I18nManager Translator => I18nManager.IsInstanced ? I18nManager.Instance : throw new InvalidOperationException("why ?");
}

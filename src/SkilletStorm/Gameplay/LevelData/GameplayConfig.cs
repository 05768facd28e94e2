using Hearthkit;

namespace Gameplay;

/// <summary>How a restaurant is played: its menu, its dishes, the speeds of its appliances and its fit to the screen.</summary>
[Serializable]
public sealed partial class GameplayConfig : GameplayFileBase
{
    public ServeItemIngredients[] serveItemIngredients = [];
    public SpineTimescaleByItem[]? spineTimeScaleItems;
    public SpineTimescaleByItem[]? spineTimeScaleItems_Endless;
    public string[]? removeFlashFryEffectItems;
    public string[]? launchEffectItems;
    public SpecificScreenScaleData? screenScale;
    public NameConvention[]? nameConventions;

    public bool IsRemoveFlashFryEffectItem(string itemName) => removeFlashFryEffectItems != null && removeFlashFryEffectItems.Contains(itemName);
}

/// <summary>What a dish is made of. The prices of its ingredients make its own.</summary>
[Serializable]
public sealed class ServeItemIngredients
{
    public string serveItemName = "";
    public int toppingsNumber;
    public UpgradeNameForFoodIngredient[] upgradeNames = [];
    public AutoCookingConfig? autoCookingConfig;
}

[Serializable]
public sealed class UpgradeNameForFoodIngredient
{
    public string upgradeName = "";
    public bool includeInBubbleFilename; // the picture in order bubbles follows this upgrade
}

/// <summary>A kitchen item whose upgrades have another name.</summary>
[Serializable]
public sealed class NameConvention
{
    public string itemName = "";
    public string upgradeName = "";
}

[Serializable]
public sealed class SpecificScreenScaleData
{
    public float smallerThanRadio;
    public Vector3Custom localScale = new();
    public Vector3Custom localPosition = new();
}

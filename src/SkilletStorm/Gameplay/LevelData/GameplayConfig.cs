using Hearthkit;

namespace Gameplay;

/// <summary>How a restaurant is played: its menu, its dishes, the speeds of its appliances and its fit to the screen.</summary>
[Serializable]
public sealed partial class GameplayConfig : GameplayFileBase
{
    public bool hasMenu;
    public MenuDataStructure menuDataStructure = new();
    public AtlasNameWithUpradeItemForSubfix[]? bubbleAdditionSprites;
    public ReplacedBubbleName[]? replacedBubbleNames;
    public ServeItemIngredients[] serveItemIngredients = [];
    public SpineTimescaleByItem[]? spineTimeScaleItems;
    public SpineTimescaleByItem[]? spineTimeScaleItems_Endless;
    public string[]? removeFlashFryEffectItems;
    public IntInt[]? tutorialLevels; // level and tier
    public string[]? launchEffectItems;
    public bool unlockEffectNoTut;
    public string[]? unlockEffectNoTutExcludeItemNames;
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

/// <summary>A picture of order bubbles that is no dish of its own.</summary>
[Serializable]
public sealed class AtlasNameWithUpradeItemForSubfix
{
    public string atlasName = "";
    public string upgradeItemName = ""; // whose upgrades it follows
}

[Serializable]
public sealed class ReplacedBubbleName
{
    public string finalBubbleName = "";
    public string replacedName = "";
}

/// <summary>A kitchen item whose upgrades have another name.</summary>
[Serializable]
public sealed class NameConvention
{
    public string itemName = "";
    public string upgradeName = "";
}

using Hearthkit;

namespace SkilletStorm;

/// <summary>A machine that moves from cup to cup and pours.</summary>
[Serializable]
public sealed class DrinkMachineData
{
    public string animationFromUpgradeIndexOfItem = ""; // empty, here and below: this item's
    public DrinkMachineAnimation[] animations = [];
    public string pouringPositionsFromUpgradeIndexOfItem = "Drink";
    public string changeSiblingIndexAfterItemWhenPouring = ""; // drawn after this item while it pours
    public RectTransformData[][] pouringPositionsOfUpgrades = []; // by upgrade index, by cup

    public bool IsPouring(string? animation)
    {
        foreach (var a in animations)
            if (a.pouringState == animation) return true;
        return false;
    }

    public RectTransformData GetPouringPosition(int upgradeIndex, int partIndex)
    {
        if (Utilities.Get(pouringPositionsOfUpgrades, upgradeIndex) is not { } cups) throw OutOf("upgrade", upgradeIndex);
        return Utilities.Get(cups, partIndex) ?? throw OutOf("part", partIndex);
    }

    InvalidDataException OutOf(string what, int index) =>
        new($"[DrinkMachineData] GetRect out of {what} index: {index}, pouringUpgradeIndexFromItemName {pouringPositionsFromUpgradeIndexOfItem}");
}

[Serializable]
public sealed class DrinkMachineAnimation
{
    public int upgradeIndex;
    public string idleState = "";
    public string pouringState = "";
}

/// <summary>A cup that calls the machine when it begins to fill.</summary>
[Serializable]
public sealed class TriggerDrinkMachineData
{
    public string drinkMachineName = "DrinkMachine";
}

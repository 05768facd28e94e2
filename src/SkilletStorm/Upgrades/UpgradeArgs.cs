/*
 * Plain values without logic; tab, level and tier start at -1, so an unset one differs from 0.
 */
using Hearthkit;

namespace SkilletStorm;

/// <summary>How the upgrade screen opens.</summary>
public sealed class UpgradeArgs
{
    public AtlasHub? atlasHub;
    public int mapId;
    public UpgradeCfg? upgradeCfg;
    public UpgradeTab tab = UpgradeTab.Invalid;
    public bool playFullEffect;
    public int currentLevel = -1;
    public int currentTier = -1;
}

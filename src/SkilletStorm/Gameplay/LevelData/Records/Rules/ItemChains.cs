namespace SkilletStorm;

/// <summary>Which part of another item belongs to a part of this one.</summary>
[Serializable]
public sealed class ItemChains
{
    public bool isUseChain;
    public bool isSame = true;
    public int[] chains = [];

    /// <summary>-1: the first part that fits.</summary>
    public int TargetIndex(int origin) => !isUseChain ? -1 : isSame ? origin : chains[origin];
}

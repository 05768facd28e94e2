namespace SkilletStorm;

/// <summary>How strict the checks of downloads are.</summary>
public sealed class StarterConfig(bool IgnoreValidate = false, bool IgnoreHash = false)
{
    /// <summary>File entries are taken without a look at their fields.</summary>
    public bool IgnoreValidate = IgnoreValidate;
    /// <summary>Files are taken without a hash.</summary>
    public bool IgnoreHash = IgnoreHash;

    public StarterConfig() : this(false) { }
}

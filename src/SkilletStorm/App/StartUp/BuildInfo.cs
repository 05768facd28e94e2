namespace KettleDash.Build;

/// <summary>Which build this is.</summary>
public sealed class BuildInfo
{
    public int build_code;
}

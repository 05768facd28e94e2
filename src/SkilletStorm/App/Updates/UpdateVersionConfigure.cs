namespace SkilletStorm;

/// <summary>The newest version, and who is told of it.</summary>
public sealed class UpdateVersionConfigure
{
    public string version = "1.0";
    public string content = "New version";
    public string force_update = "NO";
    public List<UpdateVersion>? lstVersionShow = [];
}

/// <summary>The rule for one installed version.</summary>
public sealed class UpdateVersion
{
    public string version = "1.0";
    public string force_update = "NO";
    /// <summary>Shown again at this check.</summary>
    public int numSession = 3;
    /// <summary>Not 0: a new day begins the count anew.</summary>
    public int resetSession;
    /// <summary>Empty for everybody.</summary>
    public List<int>? lstUserid = [];
}

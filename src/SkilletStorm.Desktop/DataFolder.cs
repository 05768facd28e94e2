namespace SkilletStorm.Desktop;

/// <summary>
/// The hold of one game on its folder: two would write over each other's progress. A second start leaves its link there for the game that runs.
/// </summary>
sealed class DataFolder(string folder) : IDisposable
{
    readonly string linkFile = Path.Combine(folder, "link.txt"); // with a dot, so that no download makes a folder of this name
    FileStream? hold;

    public enum Claim { Held, Busy, LinkHandedOver }

    /// <summary>A game that is just closing is waited for. Throws where nothing can be written.</summary>
    public Claim Take(string link)
    {
        Directory.CreateDirectory(folder);
        var claim = Claim.Busy;
        for (var tries = 0; claim == Claim.Busy && tries < 30; tries++)
        {
            if (TryHold()) claim = Claim.Held;
            else if (link != "" && tries == 0) Leave(link);
            else if (link != "" && !File.Exists(linkFile)) claim = Claim.LinkHandedOver;
            else Thread.Sleep(100);
        }
        if (link != "" || claim == Claim.Held) File.Delete(linkFile);
        return claim;
    }

    bool TryHold()
    {
        const int InUseOnLinux = 11, InUseOnMac = 35, InUseOnWindows = unchecked((int)0x80070020);
        try { hold = new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException e) when (e.HResult is InUseOnLinux or InUseOnMac or InUseOnWindows) { return false; }
        return true;
    }

    void Leave(string link)
    {
        File.WriteAllText(linkFile + ".new", link);
        File.Move(linkFile + ".new", linkFile, true);
    }

    /// <summary>The link of a second start, once; null without one.</summary>
    public string? TakeLink()
    {
        if (!File.Exists(linkFile)) return null;
        try
        {
            var link = File.ReadAllText(linkFile);
            File.Delete(linkFile);
            return link;
        }
        // The other one has given up in this moment.
        catch (IOException) { return null; }
    }

    public void Dispose() => hold?.Dispose();
}

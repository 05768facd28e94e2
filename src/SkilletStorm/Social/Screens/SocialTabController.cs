namespace SkilletStorm;

/// <summary>
/// A page of the teams' popup. The popup finds its pages and their buttons by itself: a new one needs a class, a template in UISocial.xml and
/// a <see cref="SocialBtn"/> with the same tab.
/// </summary>
public abstract class SocialTabController : Component
{
    const string Reconnect = "Prefabs/UI/Common/UIReconnect";

    public SOCIAL_TAB tab;

    /// <summary>In place of a list that was never loaded.</summary>
    [FromTemplate] Node? noInternet;

    [FromTemplate] Vector2 tryToConnectObjInitPos;

    Node? tryToConnectObj;

    /// <summary>How the statistics call this place.</summary>
    public virtual string PositionCode => "";

    /// <summary>Shows the gems in the bar above.</summary>
    public virtual bool NeedsGems => false;

    /// <summary>Each time the page is opened.</summary>
    /// <param name="data">What it is opened with.</param>
    public abstract void Init(object? data);

    /// <summary>The player has another team, or none.</summary>
    public virtual void ResetData() { }

    /// <summary>The page is shown and loads anew: the connection is back, or what it had was reset.</summary>
    public virtual void TryReConnectToInit() { }

    /// <summary>Tells that there is no connection, in front of what was loaded before or in place of it.</summary>
    protected void ShowNotice(bool isOffline, bool hasContent)
    {
        noInternet?.Active = isOffline && !hasContent;
        if (isOffline && hasContent) ShowTryToConnectObj();
        else HideTryToConnectObj();
    }

    protected virtual void ShowTryToConnectObj()
    {
        if (tryToConnectObj == null && Content.Get<Node>(Reconnect) is { } template)
        {
            tryToConnectObj = template.Copy(Node);
            tryToConnectObj.AnchorOffset = tryToConnectObjInitPos;
        }
        tryToConnectObj?.Active = true;
    }

    protected virtual void HideTryToConnectObj() => tryToConnectObj?.Active = false;
}

namespace SkilletStorm;

/// <summary>Asks whether to join a team.</summary>
public sealed partial class UIJoinTeam : UIPopWindows
{
    public void OnClosed() => Node.Destroy();
}

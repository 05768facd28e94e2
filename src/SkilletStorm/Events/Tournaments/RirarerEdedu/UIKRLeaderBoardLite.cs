namespace RirarerEdedu;

/// <summary>The board of a tournament beside the level goal.</summary>
public sealed partial class UIKRLeaderBoardLite : Component
{
    public void Init(EventBase evtBase) => Node.Active = evtBase.IsAvailable();
}

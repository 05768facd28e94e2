namespace SkilletStorm;

/// <summary>For whoever has just met the trouble.</summary>
public sealed class UIServerError : ServerErrorPopup
{
    protected override void OnCreated()
    {
        base.OnCreated();
        GameAnalyticManager.TrackEvent("SERVER_ERROR_POPUP_SHOW");
    }
}

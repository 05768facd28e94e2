namespace EventCL;

/// <summary>The recipe book on the map.</summary>
public sealed class BtnEventCollect : Component
{
    [FromTemplate] Label txtTimeRemain = null!;

    /// <summary>Shows while a recipe is collected.</summary>
    public void CheckShowBtn()
    {
        Node.Active = EventManager.IsUnlock() && EventManager.GetTimeRemainingCurrentEvent() > 0;
        if (!Node.Active) return;
        txtTimeRemain.CountDownOnMap(EventManager.GetTimeRemainingCurrentEvent, () =>
        {
            txtTimeRemain.SetTextI18n("Recipes/btn_event");
            Node.Active = false;
        });
    }
}

namespace EventCL;

/// <summary>The recipe book on the map.</summary>
public sealed class BtnEventCollect : Component
{
    [FromTemplate] Label txtTimeRemain = null!;

    Routine? countdown;

    /// <summary>Shows while a recipe is collected.</summary>
    public void CheckShowBtn()
    {
        Node.Active = EventManager.IsUnlock() && EventManager.GetTimeRemainingCurrentEvent() > 0;
        countdown.Stop();
        if (!Node.Active) return;
        countdown = this.InvokeRepeatingSafe(OnCountTime, 0, 1);
        OnCountTime();
    }

    void OnCountTime()
    {
        if (txtTimeRemain.ShowTimeOnMap(EventManager.GetTimeRemainingCurrentEvent())) return;
        txtTimeRemain.SetTextI18n("Recipes/btn_event");
        countdown.Stop();
        Node.Active = false;
    }
}

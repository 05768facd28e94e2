namespace SkilletStorm;

/// <summary>A button of the map with a countdown, whose tap the map decides.</summary>
public sealed class BtnActivityController : Component
{
    public Button btnClick = null!;
    public Label txtTimer = null!;

    public void SetState(bool active) => Node.Active = active;

    public void SetText(string text) => txtTimer.Text = text;

    /// <summary>From now on a tap runs this alone.</summary>
    public void OnClickEvent(Action action)
    {
        btnClick.Clicked.Clear();
        btnClick.Clicked.Add(action);
    }
}

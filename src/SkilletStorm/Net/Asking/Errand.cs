namespace SkilletStorm;

/// <summary>
/// Something that a screen has asked for and waits for. It is not asked again until it has ended, however long that takes; the overlay goes
/// earlier, so that a slow server locks nobody in.
/// </summary>
/// <param name="patience">Seconds that the overlay stays at most.</param>
/// <param name="hidesMap">The buttons of the map go away under the overlay.</param>
public sealed class Errand(float patience = 5, bool hidesMap = true)
{
    public bool IsOnItsWay { get; private set; }

    /// <summary>A button asks: it clicks, and then as <see cref="Begin"/>.</summary>
    public bool Press()
    {
        AudioManager.Instance.PlaySoundBtn();
        return Begin();
    }

    /// <returns>False when nothing is to be sent: it is on its way already, or the player was told that there is no connection.</returns>
    public bool Begin()
    {
        if (IsOnItsWay) return false;
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return false;
        }
        IsOnItsWay = true;
        UIUtils.ShowLoadIndicator(patience, hideCanvas: hidesMap);
        return true;
    }

    public void End()
    {
        IsOnItsWay = false;
        UIUtils.HideLoadIndicator();
    }

    /// <summary>Ends it. A failure is told over the button, if that is still there.</summary>
    /// <returns>Whether the server did it.</returns>
    public bool End(Answer answer, Node? button)
    {
        End();
        if (!answer.IsAnswered && button.IsAlive()) TipText.Create(button, TipDirection.Up, answer.Message);
        return answer.IsAnswered;
    }
}

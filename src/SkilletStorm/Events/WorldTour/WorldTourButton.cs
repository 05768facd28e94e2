/*
 * Shows the tour's entry on the map only while the tour is unlocked, its data and gifts are loaded
 * and no player data is being fetched.
 */
namespace SkilletStorm;

/// <summary>The world tour on the map, with the time that is left of it.</summary>
public sealed class WorldTourButton : Component
{
    [FromTemplate] Label txtTime = null!;

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(OnClickButton);

    public void UpdateButtonUi()
    {
        Node.Active = WorldTourManager.IsUnLock() && WorldTourManager.HasAllData() && !WorldTourUserDataManager.IsWaitingFetchingData();
        if (Node.Active) SetTextTimeRemain();
    }

    /// <summary>
    /// At zero the button hides itself, and here only another UpdateButtonUi brings it back.
    /// </summary>
    public void SetTextTimeRemain() => txtTime.CountDownOnMap(WorldTourManager.GetTimeRemain, () => Node.Active = false);

    public void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        else UIUtils.NoInternetNotice();
    }
}

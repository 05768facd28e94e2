namespace SkilletStorm;

/// <summary>The world tour on the map, with the time that is left of it.</summary>
public sealed class WorldTourButton : Component
{
    const int ClosingSoon = 3600;

    [FromTemplate] Label? txtTime;

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(OnClickButton);

    public void UpdateButtonUi()
    {
        Node.Active = WorldTourManager.IsUnLock() && WorldTourManager.HasAllData() && !WorldTourUserDataManager.IsWaitingFetchingData();
        if (Node.Active) SetTextTimeRemain();
    }

    public void SetTextTimeRemain()
    {
        Unschedule(OnCountTime);
        Schedule(OnCountTime, 0, 1);
        OnCountTime();
    }

    public void OnCountTime()
    {
        var left = WorldTourManager.GetTimeRemain();
        if (left >= ClosingSoon) txtTime?.Text = GameUtils.GetTimeStringMapBtn(left);
        else txtTime.SetTextI18n(left > 0 ? "GamePlay/level_time_close_text" : "Event/Finished");
        if (left > 0) return;
        Unschedule(OnCountTime);
        Node.Active = false;
    }

    public void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        else UIUtils.NoInternetNotice();
    }
}

namespace SkilletStorm;

/// <summary>Asks how the player likes the game. Praise goes to the store, trouble to the people who can help.</summary>
public sealed class UIRateNew : UIPopWindows
{
    [FromTemplate] Button btnRate = null!, btnRateNormal = null!;

    static DataManagerBase Tutorial => DataManager.GetDataModel().tutorial;

    public override void InitBtnEvents()
    {
        Tutorial.SetInt("time_show_rate", Tutorial.GetInt("time_show_rate") + 1);
        Tutorial.SetInt("count_show_rate", 0);
        btnRate.Clicked.Clear();
        btnRate.Clicked.Add(OnClickBtnRate);
        btnRateNormal.Clicked.Clear();
        btnRateNormal.Clicked.Add(OnClickBtnRateNormal);
    }

    public override void OnShow()
    {
        base.OnShow();
        Tutorial.SetString("rate_ver", App.Version);
    }

    /// <summary>The question wants an answer, or its cross.</summary>
    public override void OnClickBtnOutSide() { }

    void OnClickBtnRate()
    {
        Tutorial.SetInt("rate_click_c", Tutorial.GetInt("rate_click_c") + 1);
        App.OpenLink(GameConfigManager.Instance.tableGlobal.link_app_android ?? "");
        Answered("Click_Rate_4_5");
    }

    void OnClickBtnRateNormal()
    {
        if (AIHelpServiceManager.IsAvailable) AIHelpServiceManager.Instance.ShowCustomRateMessage();
        Answered("Click_Rate_1_3");
    }

    void Answered(string eventName)
    {
        OnClickBtnClose();
        GameAnalyticManager.TrackEvent(eventName);
    }
}

namespace SkilletStorm;

/// <summary>The way from the map to the teams.</summary>
public sealed partial class BtnSocialController : Component
{
    /// <summary>Opens the teams, which have no screen yet, and goes on after them.</summary>
    public void OnClickBtnSocial(bool isShowPopupList = false, bool openFromDailyQuest = false, Action? callback = null) => callback?.Invoke();

    public void SetActiveBtn(bool active) => Node.Active = active;
}

/*
 * Shows the game version and, to a player with an account, its number with buttons to copy it and
 * to begin deleting it. InitBtnEvents ties the buttons to their actions, and OnShow decides at
 * each opening which of them are visible. Nothing is deleted here: the delete button opens the
 * countdown popup and closes this one.
 */
namespace SkilletStorm;

/// <summary>About the game and the player's account, with the way to delete it.</summary>
public sealed class UIDeleteAbout : UIPopWindows
{
    const string Progress = "Prefabs/UI/DeleteAccount/UIDeleteProgress", CheatKey = "PressedDisableCheat";

    [FromTemplate] Label txtUserId = null!, txtVersion = null!, txtCheat = null!;
    [FromTemplate] Button btnDelete = null!, btnCopy = null!, btnCheatGo = null!;

    /// <summary>A tester has switched the tester tools off.</summary>
    public static bool PressedDisableCheat { get => Settings.GetInt(CheatKey) == 1; private set => Settings.Set(CheatKey, value ? 1 : 0); }

    public static string GetVersionString() => $"L_{App.Version}({AssetBundleSupport.Build_Version})";

    public override void InitBtnEvents()
    {
        // Clearing first keeps one click from acting twice when this method runs again.
        btnCopy.Clicked.Clear();
        btnCopy.Clicked.Add(() =>
        {
            App.Clipboard = DataLoginUtils.GetUserIdSetting();
            TipText.Create(btnCopy.Node, TipDirection.Up, "UISetting/copy_text");
        });
        btnDelete.Clicked.Clear();
        btnDelete.Clicked.Add(() =>
        {
            AudioManager.Instance?.PlaySoundBtn();
            PopupManager.Instance.OpenPopupWindows(Progress);
            OnClickBtnClose();
        });
        btnCheatGo.Clicked.Clear();
        btnCheatGo.Clicked.Add(() =>
        {
            // The flip comes first, since the canvas and the label both read the new value: 0
            // becomes 1, the canvas gets false and the label says "Enable Cheat".
            PressedDisableCheat = !PressedDisableCheat;
            GameManager.Instance.UpdateCheatCanvas(!PressedDisableCheat);
            ShowCheat();
        });
    }

    /// <summary>Only an account has a number, and can be deleted.</summary>
    public override void OnShow()
    {
        base.OnShow();
        var hasAccount = DataLoginUtils.IsLoginedServer();
        txtUserId.Node.Active = btnCopy.Node.Active = btnDelete.Node.Active = hasAccount;
        txtUserId.SetTextI18n("UIPopup/delete_acount_about_userid", new Dictionary<string, string> { ["USER_ID"] = DataLoginUtils.GetUserIdSetting() });
        txtVersion.Text = GetVersionString();
        btnCheatGo.Node.Active = GameManager.IsTester;
        ShowCheat();
    }

    /// <summary>
    /// Names what the next press does, not the present state.
    /// </summary>
    void ShowCheat() => txtCheat.Text = PressedDisableCheat ? "Enable Cheat" : "Disable Cheat";
}

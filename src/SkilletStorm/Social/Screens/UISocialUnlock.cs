namespace SkilletStorm;

/// <summary>Tells from which level on there are teams.</summary>
public sealed class UISocialUnlock : UIPopWindows
{
    [FromTemplate] Label txtContent = null!;

    public override void OnShow()
    {
        base.OnShow();
        var gate = GameConfigManager.Instance.tableGlobal.socialCfg;
        txtContent.SetTextI18n("Social/unlock_soon_msg4",
            new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(gate.NumLevel), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(gate.RestID) });
    }
}

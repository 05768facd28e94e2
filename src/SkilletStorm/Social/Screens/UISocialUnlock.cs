namespace SkilletStorm;

/// <summary>Tells from which level on there are teams.</summary>
public sealed class UISocialUnlock : UIPopWindows
{
    [FromTemplate] Label txtContent = null!;

    /// <summary>The second has room for languages with longer words.</summary>
    [FromTemplate] Node txtFreeCoin = null!, txtFreeCoinSpain = null!;

    public override void OnShow()
    {
        base.OnShow();
        var gate = GameConfigManager.Instance.tableGlobal.socialCfg;
        txtContent.SetTextI18n("Social/unlock_soon_msg4",
            new Dictionary<string, string> { ["LEVEL"] = DataUtils.Key(gate.NumLevel), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(gate.RestID) });
        txtFreeCoinSpain.Active = Texts.Language is "Spanish" or "Italian" or "German";
        txtFreeCoin.Active = !txtFreeCoinSpain.Active;
    }
}

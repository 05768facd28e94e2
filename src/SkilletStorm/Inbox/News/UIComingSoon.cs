namespace SkilletStorm;

/// <summary>What a later version will bring.</summary>
public sealed class UIComingSoon : NewsPopup
{
    [FromTemplate] Button btnOK = null!;

    protected override Button Action => btnOK;

    public override void UpdateUI() => Fill(GameConfigManager.Instance.tableWhatNew.modelComingSoon);
}

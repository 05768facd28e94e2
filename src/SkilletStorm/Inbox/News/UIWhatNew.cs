/*
 * Shows the news of this version and stores the version as seen, so that IsShowWhatNew gives false
 * until App.Version changes.
 */
namespace SkilletStorm;

/// <summary>What this version brings.</summary>
public sealed class UIWhatNew : NewsPopup
{
    [FromTemplate] Button btnWhatNew = null!;

    protected override Button Action => btnWhatNew;

    public override void UpdateUI()
    {
        Fill(GameConfigManager.Instance.tableWhatNew.modelWhatNew);
        SupportWhatNew.SetKeyShowWhatNew();
    }
}

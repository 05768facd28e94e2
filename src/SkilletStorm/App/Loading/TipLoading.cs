using System.Collections;

namespace SkilletStorm;

/// <summary>A tip, as soon as it is known who plays.</summary>
public sealed class TipLoading : Component
{
    [FromTemplate] Label txtTip = null!;

    protected override void OnEnabled()
    {
        txtTip.Text = "";
        Run(Show());
    }

    IEnumerator Show()
    {
        while (!DataManager.IsInstanced) yield return null;
        txtTip.SetTextI18n(LoadingTips.For(APILevelSupport.IsFirstTimePlay()));
    }
}

/*
 * Shows the pack that StarterPackManager says is running: each refresh fetches it anew and keeps
 * it, and both the discount and the tap use the one kept last.
 */
namespace SkilletStorm;

/// <summary>The booster pack against losing on the map.</summary>
public sealed class BtnFailurePack : MapButtonBase
{
    StarterPackFailModel? modelPackFail;

    protected override int Discount => modelPackFail?.sale ?? 0;

    protected override bool CanShow(out int secondsLeft)
    {
        modelPackFail = StarterPackManager.GetRunningFailurePack(out secondsLeft);
        return modelPackFail != null;
    }

    protected override void Open()
    {
        if (modelPackFail != null) StarterPackManager.ShowPackFailByModel(modelPackFail, null, POPUP_SHOW_TYPE.CLICK_OPEN);
    }
}

using Gameplay;

namespace SkilletStorm;

// What the key item counts: stars or keys, of those that the next gate asks for.
public sealed partial class LevelItem
{
    const float InfoSeconds = 2;

    [FromTemplate] Node groupKeyRequire = null!;
    [FromTemplate] Label txtKeyRequire = null!;

    int current_key, key_require;
    MsgIndicatorController? msgIndicatorCtrl;

    /// <summary>The star of the last win is still on its way.</summary>
    protected override void OnFirstFrame()
    {
        if (!isKeyItem) return;
        if (MapController.IsBackFromRestaurantScene) Count(Progress.GetStarInRest(idRest) - 1, APIItemMapSupport.GetNumStarRequireLevel(idRest), false);
        else SetStarRequest();
    }

    /// <summary>After the last gate it is the next restaurant that asks for keys.</summary>
    void ReadKeys()
    {
        current_key = Progress.GetRestaurantKeys(idRest);
        key_require = APIItemMapSupport.GetNumKeyRequireLevel(Math.Min(level, List.NumLevelShow), idRest);
        if (key_require == -1 && (APIItemMapSupport.IsInPreviousLastState(idRest) || APIItemMapSupport.CheckEnoughKeyToUnlockRest(idRest)))
            key_require = APIItemMapSupport.GetNumKeyToUnlockRest(idRest);
    }

    public void SetStarRequest()
    {
        idRest = GameplayManager.CurrentRestaurant;
        Count(Progress.GetStarInRest(idRest), APIItemMapSupport.GetNumStarRequireLevel(idRest), true);
    }

    public void SetKeyRequire()
    {
        level = APIItemMapSupport.GetLevelShowByKey(idRest);
        ReadKeys();
        SetKeyRequireBox();
    }

    public void SetKeyRequireBox() => Count(current_key, key_require, true);

    public void UpdateCurrentKeyRequire() => Count(current_key, key_require, false);

    /// <summary>While the last key still flies.</summary>
    public void ShowFakeKeyRequire() => Count(current_key - 1, key_require, false);

    void Count(int owned, int needed, bool shows)
    {
        txtKeyRequire.Text = $"{Math.Max(owned, 0)}/{needed}";
        groupKeyRequire.Active |= shows;
    }

    /// <summary>Says what the chest waits for, while the counter shakes.</summary>
    public void ShowPopupInfor()
    {
        if (msgIndicatorCtrl.IsAlive() && msgIndicatorCtrl.Node.Active) return;
        AudioManager.Instance.PlaySoundBtn();
        if (!msgIndicatorCtrl.IsAlive()) MsgIndicatorController.CreateWithMulti("infor_gift_box", null, null, null, bubble => msgIndicatorCtrl = bubble, Node);
        if (msgIndicatorCtrl == null) return;
        groupKeyRequire.Get<Motions>()!.Play("warning");
        msgIndicatorCtrl.Node.WorldPosition = btnGiftBox.Node.WorldPosition + new Vector3(0, 0.6f, 0);
        msgIndicatorCtrl.OnShow(InfoSeconds);
    }

    void ClickBtn()
    {
        if (APIItemMapSupport.CheckCanToUnlockNextRest(GameplayManager.CurrentRestaurant)) TellNoJob();
        else UIRequireKeyLevel.Open(null);
    }
}

/*
 * Runs the chest in two roles: on an ordinary level item it only previews a gate's gift, while on
 * the key item it stands for the next gate or the whole restaurant. CheckShowIconGiftBox passes
 * level and restaurant to the key item, which reads its key counts and picks chest type and
 * animation. Clicks then compare those same counts, so they must be read before a click can give
 * the right answer.
 */
namespace SkilletStorm;

// The chest of a gate, and the one for a whole restaurant.
public sealed partial class LevelItem
{
    const float SpecialSize = 1.25f;

    public Button btnGiftBox = null!;
    public ChestAnimation chestAnimation = null!;
    [FromTemplate] Node groupLvNext = null!;
    [FromTemplate] Particles effectChestOpen = null!;

    ChestType chestType;

    /// <summary>
    /// Also stores the type, which later clicks report to the list; only a special chest on the key
    /// item is enlarged.
    /// </summary>
    void ShowChest(ChestType type)
    {
        btnGiftBox.Node.Active = true;
        btnGiftBox.Node.LocalScale = Vector3.One * (isKeyItem && type == ChestType.Special ? SpecialSize : 1);
        chestAnimation.SetSkin(chestType = type);
    }

    /// <summary>The level behind the last one that is shown hands its place to the key item.</summary>
    public void CheckShowIconGiftBox()
    {
        // With NumLevelShow at 10, levels from 11 up lose their button, but only level 11 hands
        // over its place.
        btnGiftBox.Node.Active = false;
        if (level > List.NumLevelShow) btnLevel.Node.Active = false;
        if (level != List.NumLevelShow + 1) return;
        (List.itemLevelKey.level, List.itemLevelKey.idRest) = (level, idRest);
        List.itemLevelKey.CheckShowIconGiftBox2();
    }

    public void CheckShowIconGiftBox2()
    {
        var last = APIItemMapSupport.GetMaxLevelRestaurant(idRest);
        var isClaimed = APIItemMapSupport.GetKeyClaimGiftUnlockRest(idRest) == 1;
        if (level > last && isClaimed)
        {
            Node.Active = false;
            return;
        }
        // Needs the level and restaurant just handed over, and must precede the key comparison
        // below.
        ReadKeys();
        btnGiftBox.Node.Active = true;
        if (level > List.NumLevelShow) btnLevel.Node.Active = false;
        if (level != List.NumLevelShow + 1) return;
        groupLvNext.Active = !GameRewardController.Instance.IsAlive() || GameRewardController.Instance.IsClaim;
        var isLastStretch = APIItemMapSupport.IsInPreviousLastState(idRest);
        // A claimed gift is enough by itself; otherwise the next restaurant must be in play and
        // this one not be the one being reset.
        var isPassed = isClaimed || APIItemMapSupport.PlayerIsPlayRest(APIItemMapSupport.GetRestUnlockByIdRest(idRest)) && CheatRestaurantManager.idResReSet != idRest;
        if (!isLastStretch && isPassed) return;
        ShowChest(isLastStretch || List.NumLevelShow == last || APIItemMapSupport.CheckEnoughKeyToUnlockRest(idRest) ? ChestType.Special : ChestType.Normal);
        List.SetChestType(chestType);
        List.SetScaleRouteFly(chestAnimation.Node.LocalScale.X);
        if (chestType == ChestType.Special) List.PlaceChestAnchor(level);
        if (chestType == ChestType.Special && current_key >= key_require && !APIItemMapSupport.IsLastRest(idRest)) chestAnimation.PlayIdleJump();
        else chestAnimation.PlayIdle();
    }

    void ShowGateGift()
    {
        List.SetChestType(chestType);
        UIRequireKeyLevel.Open(APIItemMapSupport.GetRewardByLevel(idRest, level));
    }

    /// <summary>
    /// Enough keys lead to the restaurant's chest unless the map tutorial takes the click; too few
    /// open a popup about the restaurant or the gate.
    /// </summary>
    public void OnClickBtnGift()
    {
        if (current_key >= key_require)
        {
            if (!TutorialMapManager.SelectForMap()) CheckCallMiniGame();
        }
        else if (APIItemMapSupport.IsInPreviousLastState(idRest) || List.NumLevelShow == APIItemMapSupport.GetMaxLevelRestaurant(idRest))
            UIRequireKeyRestaurant.Open();
        else UIRequireKeyLevel.Open(APIItemMapSupport.GetRewardByLevel(idRest, level - 1));
    }

    public void ShowAnimChestIfCollect()
    {
        // After the handover level is one past the last shown, so level 11 asks for the reward of
        // level 10.
        if (current_key >= key_require) UIRequireKeyLevel.Open(APIItemMapSupport.GetRewardByLevel(idRest, level - 1));
    }

    /// <summary>The chest of a finished restaurant, and then the way to the next one.</summary>
    void CheckCallMiniGame()
    {
        if (!List.IsLastStageDue) return;
        var next = APIItemMapSupport.GetRestUnlockByIdRest(idRest);
        // Here -1 means there is no next restaurant to flag or, once the gift is given, to show
        // unlocking.
        if (next != -1) GameUtils.GetDataRest(next).NeedShowRewardOpen = 1;
        List.SetRewardLastStage();
        List.GiveLastStageGift(Node, EVENT_NAME.REWARD_LAST_STAGE, () =>
        {
            // The list may be gone by the time the gift's callback runs.
            if (!List.IsAlive()) return;
            List.ResetLevel();
            if (next != -1) UISelectLevel.ShowUnlocking(next);
        });
    }

    public void OffChestWhenPlayRouteFly(Action? onCompleted)
    {
        groupLvNext.LocalScale = Vector3.One;
        onCompleted?.Invoke();
    }

    /// <summary>The chest opens where it stands.</summary>
    public void OffChestWhenTutOpenChestClick(Action? onCompleted)
    {
        effectChestOpen.Node.Active = true;
        effectChestOpen.Sort("UIManager", PopupManager.IncreasePopupOrder(1));
        effectChestOpen.Play();
        chestAnimation.PlayOpen(() =>
        {
            // The counter stays visible until the opening animation ends.
            groupLvNext.Active = groupKeyRequire.Active = false;
            onCompleted?.Invoke();
        });
    }
}

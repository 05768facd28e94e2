/*
 * Plays a card's animations and marks the places that lessons point at. PlayUnlock opens the box
 * and reports back through its callback, which UpdateUI uses to show the card's content. The
 * purchase and full-level effects both make the picture pop, through one helper that restarts
 * cleanly. The lesson methods register nodes under fixed names, and a lesson has to be started
 * after its nodes are marked.
 */
using static SkilletStorm.UpgradeLessons;

namespace SkilletStorm;

// How a card moves, sparkles and is pointed at.
public sealed partial class UIUpgradeItem
{
    const string Unlocking = "open";
    const float EffectSeconds = 1.5f;

    [FromTemplate] UpgradeEffectController upgradeEffect = null!, upgradeFullAnim = null!;
    [FromTemplate] Skeleton animationUnlock = null!;
    [FromTemplate] Node focusBtnUpgrade = null!, focusDeliveryTime = null!;
    UpgradeEffectController? upgradeEffectCtrl;

    public bool playedFullAnim { get; private set; }

    void PlayUnlock(Action onDone)
    {
        var box = animationUnlock;
        box.Node.Active = true;
        // The box may be active itself while a parent is hidden. No animation is awaited then:
        // onDone runs at once, so the card still gets its content.
        if (!box.Node.ActiveInScene)
        {
            box.Node.Active = false;
            onDone();
            return;
        }
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Unbox);
        box.Play(Unlocking, false).Completed += _ =>
        {
            Afterimage.Of(box.Node).Vanish(UpgradeDeliverController.BoxFades);
            box.Node.Active = false;
            onDone();
        };
    }

    public void OnPlayUpgradeEffect()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Success);
        Pop(1.2f);
        // One copy of the effect is made per card and used again; a new one is made only if there
        // is none alive.
        if (!upgradeEffectCtrl.IsAlive())
        {
            upgradeEffectCtrl = upgradeEffect.Node.Copy(imgItem.Node.Parent).Get<UpgradeEffectController>()!;
            UIUtils.Reset(upgradeEffectCtrl.Node);
            upgradeEffectCtrl.Init(controller.orderInLayer);
        }
        Node effect = upgradeEffectCtrl!.Node, item = imgItem.Node;
        // The delay that hides the effect belongs to this controller. Without the kill, a second
        // purchase one second after the first would lose its effect after half a second.
        Tween.KillAll(upgradeEffectCtrl);
        // Switching it off and on starts the effect from the beginning if it is still showing.
        effect.Active = false;
        effect.Active = true;
        effect.LocalPosition = item.LocalPosition + new Vector3(0, 25, 0);
        Tween.Delay(EffectSeconds, () => effect.Active = false).For(upgradeEffectCtrl);
    }

    public void PlayFullAnim()
    {
        playedFullAnim = true;
        upgradeFullAnim.Init(controller.orderInLayer + 1);
        upgradeFullAnim.Node.Active = true;
        Pop(1.1f);
    }

    public void HideFullAnim()
    {
        upgradeFullAnim.Node.Active = false;
        imgItem.Node.LocalScale = Vector3.One;
    }

    void Pop(float size)
    {
        var item = imgItem.Node;
        // A pop that is cut short leaves the picture at some size in between, so it goes back to 1
        // before the next one begins.
        Tween.KillAll(item);
        item.LocalScale = Vector3.One;
        new Sequence().Then(item.ScaleTo(0.3f, size).Eased(Ease.OutBack)).Then(item.ScaleTo(0.3f, 1)).For(item).InRealTime();
    }

    public Sequence Zoom() => new Sequence().Then(Node.ScaleTo(0.25f, 1.1f).Eased(Ease.Linear)).Then(Node.ScaleTo(0.25f, 1).Eased(Ease.Linear));

    public Tween Fade(float to) => Node.GetOrAdd<Group>().FadeTo(0.5f, to);

    // Lessons find their targets by name.

    public void CheckAddFocusTut()
    {
        if (currentItemData.id == 8)
        {
            GetWorldPos.Mark("drink_machine", imgItem.Node, -30);
            GetWorldPos.Mark("focusUpgradeBtn", focusBtnUpgrade, 0);
        }
        if (currentItemData.id == 2)
        {
            GetWorldPos.Mark("plate", imgItem.Node, -30);
            GetWorldPos.Mark("upgradeBtn_plate", btnUpgrade.Node, 20);
        }
        // The confirm button of item 1 is marked under two names, here and below, while item 2
        // uses just this one.
        if (currentItemData.id is 1 or 2) GetWorldPos.Mark("upgradeBtn_plate_BtnConfirm", btnConfirmUpgrade.Node, 0);
        if (currentItemData.id != 1) return;
        GetWorldPos.Mark("donutFryer", imgItem.Node, -30);
        GetWorldPos.Mark("upgrade_property", upgradeProperties.FirstOrDefault()?.Node, -25);
        GetWorldPos.Mark("upgradeBtn_donutFryer", focusBtnUpgrade, 0);
        GetWorldPos.Mark("upgradeBtn_donutFryer_BtnConfirm", btnConfirmUpgrade.Node, 0);
        GetWorldPos.Mark("delivery_time_donut_fryer", focusDeliveryTime, 0);
    }

    /// <summary>
    /// The operator does not short-circuit: StartDelivery runs even when the flag is already set,
    /// and a later false does not clear it.
    /// </summary>
    public void CheckShowTutDelivery() => controller.hasTutDelivery |= StartDelivery(focusDeliveryTime, btnSpeedUp.Node, btnSpeedUpFree.Node);

    /// <summary>While the lesson about ingredients is due, a tap on one begins it. Before its box is open there is no price to point at.</summary>
    public void OnClickBtnItem()
    {
        // The lesson is asked last, so SelectIngredientLesson runs only for a card that is for
        // sale and whose box is gone.
        if (currentItemState != UPGRADE_STATE.AVAILABLE || animationUnlock.Node.Active || !SelectIngredientLesson(currentItemData)) return;
        controller.FocusOnItemAndForceRecommendedItem(this);
        // The third row is marked before the lesson starts, because the lesson looks for it by
        // name.
        GetWorldPos.Mark("focus_upgrade_food_price", upgradeProperties.ElementAtOrDefault(2)?.Node, 0);
        TutorialMapManager.Instance.ActiveTutorial();
    }
}

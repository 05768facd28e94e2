/*
 * Shows arrived upgrades in a popup, one box at a time, and marks them as claimed. OpenArrived
 * checks that nothing stands in the way, raises isShowing and opens the popup with the list; Watch
 * does this every second for another screen. ShowNext takes the first entry off the list and opens
 * its box, and OK moves on to the next. When none is left the popup closes, and the upgrade screen
 * or the map carries on.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>Hands over the upgrades that have arrived, one after the other. Each comes in a box that opens by itself.</summary>
public sealed partial class UpgradeDeliverController : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/Upgrade/UIUpgradeDeliver", Opening = "open";

    /// <summary>The seconds in which the box of any upgrade goes when its content is there.</summary>
    internal const float BoxFades = 0.2f;

    /// <summary>The popup is open, or about to be.</summary>
    public static bool isShowing;

    [FromTemplate] Button btnOk = null!, btnOpen = null!;
    [FromTemplate] Image imgItem = null!;
    [FromTemplate] Label txtMsg = null!;
    [FromTemplate] Skeleton skeleton = null!;
    [FromTemplate] Node lightSkeleton = null!, tut1 = null!, tut2 = null!;

    List<UpgradeData>? listDeliveredData;
    AtlasHub? atlas;
    int mapId = 1;
    UpgradeData currentData = new();

    /// <summary>
    /// The flag is static and would outlive a stopped stage, and then block OpenArrived at the next
    /// start.
    /// </summary>
    static UpgradeDeliverController() => StageHost.Stopped += () => isShowing = false;

    public static void SetIsShowing() => isShowing = true;

    /// <summary>Opens when something has arrived, and not while it is open or the lesson about it runs.</summary>
    public static void OpenArrived(int mapId, AtlasHub? atlas)
    {
        if (isShowing || UIUtils.AnyGiftBoxActive() || VideoCard.Playing != null || TutorialMapManager.Instance.IsShowingUpgradeDeliveryTut()
            || UpgradeManager.GetListUnClaimItems(mapId) is not { Count: > 0 } arrived) return;
        // Watch passes no atlas, so the sprites are loaded only once something has arrived.
        atlas ??= LoadRestaurantManager.Instance.UpgradeSprites_Load(mapId);
        // The flag goes up before the popup exists, so that another call in the meantime does not
        // open a second one.
        SetIsShowing();
        PopupManager.Instance.OpenPopupWindows(Template, popup => (popup as UpgradeDeliverController)?.Init(mapId, arrived, atlas));
    }

    /// <summary>For a screen that leads into the kitchen: who has waited for an upgrade cooks with it.</summary>
    public static void Watch(UIPopWindows screen, int mapId) => screen.InvokeRepeatingSafe(() =>
    {
        if (PopupManager.Instance.IsInFront(screen) && !TutorialMapManager.IsShowing && !GameplayManager.IsLevelOn) OpenArrived(mapId, null);
    }, Wait.RealSeconds(0), Wait.RealSeconds(1));

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnOpen.Clicked.Add(OnClickBtnOpen);
        btnOk.Clicked.Add(OnClickBtnOk);
    }

    protected override void OnDisabled()
    {
        // However the popup goes away, the flag falls here, and OpenArrived can open it again.
        isShowing = false;
        base.OnDisabled();
    }

    /// <summary>Nothing is left behind by a tap beside it.</summary>
    public override void OnClickBtnOutSide() { }

    /// <summary>
    /// The list must hold at least one upgrade, because ShowNext takes the first without asking. It
    /// is also used up on the way: entries are removed from the caller's list.
    /// </summary>
    public void Init(int mapId, List<UpgradeData> listData, AtlasHub? atlas)
    {
        isShowing = true;
        (this.mapId, listDeliveredData, this.atlas) = (mapId, listData, atlas);
        ShowNext();
    }

    void ShowNext()
    {
        currentData = listDeliveredData![0];
        listDeliveredData.RemoveAt(0);
        imgItem.Node.Active = btnOk.Node.Active = false;
        lightSkeleton.Active = false;
        skeleton.Node.Active = btnOpen.Node.Active = true;
        txtMsg.SetTextI18n("Upgrade/upgr_claim_msg", new Dictionary<string, string>
        {
            ["NAME"] = I18nExtension.GetTextI18n(UpgradeUtils.NameKey(currentData.name_prefix, mapId, currentData.id)),
        });
        imgItem.Sprite = atlas?.GetSprite(currentData.image);
        // The box needs no tap. The call comes last, after the picture and OK are hidden and
        // currentData is set, since opening claims that upgrade.
        OnClickBtnOpen();
    }

    public void OnClickBtnOpen()
    {
        // While the box opens, a tap must not start the animation and the claim again.
        btnOpen.Interactable = false;
        skeleton.Frozen = false;
        skeleton.Play(Opening, false).Completed += _ =>
        {
            btnOpen.Interactable = true;
            Afterimage.Of(skeleton.Node).Vanish(BoxFades);
            btnOpen.Node.Active = skeleton.Node.Active = false;
            imgItem.Node.Active = btnOk.Node.Active = true;
            lightSkeleton.Active = true;
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Success);
        };
        // The upgrade is claimed as the box starts to open, not at OK, so it counts even if the
        // popup goes away during the animation.
        UpgradeManager.SetClaimedItem(mapId, currentData);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Upgrade_Unbox);
        var lessons = DataManager.GetDataModel().tutorial;
        // The hint beside the box is shown for the first delivery only; the stored 1 ends the
        // method here from then on.
        if (lessons.GetInt("delivery3") != 0) return;
        tut2.Active = true;
        tut1.Active = false;
        lessons.SetInt("delivery3", 1);
    }

    public void OnClickBtnOk()
    {
        tut1.Active = tut2.Active = false;
        onHideCallBack += EventManager.RaiseOnUpgradeItemEvent;
        UpgradeManager.RaiseOnDeliverClaim(currentData);
        // More may have arrived while the popup was open. With two boxes at the start and a third
        // arriving meanwhile, the second OK finds the list empty, asks again and goes on with the
        // third. Opened boxes were claimed before this.
        if (listDeliveredData is not { Count: > 0 }) listDeliveredData = UpgradeManager.GetListUnClaimItems(mapId);
        if (listDeliveredData is { Count: > 0 })
        {
            ShowNext();
            AudioManager.Instance.PlaySoundBtn();
            return;
        }
        OnClickBtnClose();
        // The upgrade screen is refreshed if there is one; only without it does the map take up
        // its check for deliveries again.
        if (UIUpgrade.Instance is { } screen)
        {
            screen.UpdateRecommend(true);
            screen.PlayAnimFadeInOut(currentData.id); // by what is recommended now
            screen.OnUpdateUpgradeProgress();
            screen.UpdateCheckShowDeliveryOffer();
        }
        else if (MapController.Instance is { } map && map.IsAlive()) map.DoCheckDeliveringItemLoop();
    }
}

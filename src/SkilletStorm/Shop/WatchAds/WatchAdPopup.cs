/*
 * Shared course of the popups that pay for a watched video. Subclasses supply the reward list, the
 * way it is given and the message for a missing ad, while this class locks the button, starts the
 * video and routes its result to Give or TellThereIsNone.
 */
namespace SkilletStorm;

/// <summary>A popup that offers a few gems for a video. Its button is grey while there is none.</summary>
public abstract class WatchAdPopup : UIPopWindows
{
    [FromTemplate] protected Button btnWatch = null!;
    [FromTemplate] protected Node objRoute = null!;
    [FromTemplate] Label txtNumber = null!;
    [FromTemplate] Node objInactive = null!;

    protected static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    protected abstract List<GameRewardItem> Rewards { get; }

    public override void InitBtnEvents() => btnWatch.Clicked.Add(OnClickBtnWatch);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnWatch.Clicked.Clear();
    }

    public override void OnShow()
    {
        base.OnShow();
        // An empty reward list leaves the number blank instead of failing on a first item.
        txtNumber.Text = Rewards is [var first, ..] ? first.quantity.ToShown() : "";
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    /// <summary>
    /// Checked on each frame, so the grey cover goes as soon as a video is ready.
    /// </summary>
    protected override void OnFrame() => objInactive.Active = !WatchAdReward.IsReady;

    protected virtual void OnClickBtnWatch()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Locked until one of the two callbacks comes, so a second press cannot start another
        // video meanwhile.
        btnWatch.Interactable = false;
        WatchAdReward.Watch(AdplaceType.WatchAdsMap, isWatched =>
        {
            btnWatch.Interactable = true;
            if (isWatched) Give();
        }, () =>
        {
            btnWatch.Interactable = true;
            TellThereIsNone();
        });
    }

    protected abstract void Give();

    protected abstract void TellThereIsNone();

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
    }
}

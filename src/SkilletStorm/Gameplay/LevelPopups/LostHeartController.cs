using Gameplay;

namespace SkilletStorm;

/// <summary>Leaving a level costs a heart, unless hearts are endless: really?</summary>
public sealed class LostHeartController : GameplayPopupBaseController
{
    [FromTemplate] Button btnYes = null!, btnNo = null!;
    [FromTemplate] Label numberText = null!, txtLeave = null!;
    [FromTemplate] Skeleton heartWorldTourAnim = null!;
    [FromTemplate] Skeleton heartAnimation = null!;

    static bool IsTour => WorldTourManager.isPlaying && WorldTourManager.IsUseNewLiveSystem();

    /// <summary>The tour takes its heart only now. Elsewhere it was paid at the start, or nothing was.</summary>
    static bool CostsHeart => IsTour ? !WorldTourHeartController.CheckHasTimeInfinity() : HeartController.IsLevelPaid;

    public override void UpdateUI()
    {
        base.UpdateUI();
        btnYes.Clicked.Add(OnPressed_Close);
        btnNo.Clicked.Add(OnPressed_OK);
        numberText.Text = $"-{ConfigsManager.Instance.HeartsWhenQuitGameplay.ToShown()}";
        numberText.Node.Active = CostsHeart;
        txtLeave.SetTextI18n(CostsHeart ? "GamePlay/LEAVE_TEXT" : "GamePlay/LEAVE_TEXT_FREE");
        if (!IsTour) return;
        heartAnimation.Node.Active = false;
        heartWorldTourAnim.Node.Active = true;
        heartAnimation = heartWorldTourAnim;
    }

    /// <summary>The template calls it when the popup has opened.</summary>
    [FromTemplate] public void SetHeart()
    {
        if (!CostsHeart) return;
        heartAnimation.Play("broken", false);
        heartAnimation.Queue("idle", true);
    }

    public override void OnClickBtnClose() => OnPressed_Close();
    public override void OnClickBtnOutSide() => OnPressed_Close();

    /// <summary>The player stays.</summary>
    public void OnPressed_Close()
    {
        if (!Decide()) return;
        Click();
        Close(static () => GameplayManager.Instance.OnPausePopupButtonPressed_Resume(false, false, false, false, false, true));
    }

    /// <summary>The player goes. Who would lose the progress of an event is asked once more.</summary>
    public void OnPressed_OK()
    {
        if (GoldenBoxController.Instance.IsAlive() && GoldenBoxController.Instance.CheckShowWarning() || !Decide()) return;
        Click();
        var data = DontGiveUpController.DontGiveUpData.AtStake(GAMEPLAY_POPUP_TYPE.LOST_HEART);
        if (data.CanAutoPopup())
        {
            OnCloseImmediately(() => DontGiveUpController.Ask(GAMEPLAY_POPUP_TYPE.LOST_HEART, data));
            return;
        }
        if (data.IsAnyRunning) LevelQuit.CountAsLost();
        TutorialMapManager.Instance.CheckInitTutorialCondition(true);
        LevelQuit.TrackingQuitGame();
        LevelQuit.ResetStreaks();
        // So that the button is seen to go down.
        Schedule(() => Close(GameplayManager.Instance.OnLostHeartPopupButtonPressed_OK), 0.2f);
    }
}

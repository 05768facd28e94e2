using System.Collections;

namespace SkilletStorm;

// The way from the win screen to the map.
public sealed partial class UIGameWin
{
    [FromTemplate] float targetAlphaWhenClose = 0.8f, speedFadeBlurWhenClose = 0.8f;

    /// <summary>Always lets the player go on, except while the lesson of the ad button waits for an ad that can be shown.</summary>
    public void OnCLickButtonGreat()
    {
        if (isLeaving || IsAdLessonWaiting()) return;
        AudioManager.Instance?.PlaySoundBtn();
        Leave();
    }

    void Leave()
    {
        if (!this.IsAlive()) return;
        isLeaving = true;
        SetButtons(false);
        PopupManager.ExpectLoadingScene2();
        groupBtn.ScaleTo(0.5f, 0).Eased(Ease.InBack);
        panel.ScaleTo(0.35f, 0).Eased(Ease.InBack);
        if (idRes == 1 && level <= 5 && !IsReplayLevel) GameAnalyticManager.TrackEvent($"LVL_{GameAnalyticManager.GetLevelFormat2(level, tier, idRes)}_GREAT");
        Run(CoStartCloseEffect());
        piggyBankDropDown.StopAllEffects();
        starRoot.Active = false;
    }

    IEnumerator CoStartCloseEffect()
    {
        dropdownController.HideAnim();
        Tween.KillAll(blurBackground);
        while (blurBackground.Alpha < targetAlphaWhenClose)
        {
            blurBackground.Alpha = Math.Min(blurBackground.Alpha + speedFadeBlurWhenClose * Clock.Delta, targetAlphaWhenClose);
            yield return null;
        }
        loading.Active = true;
        PopupManager.Instance.ClearAllPopWindows();
        Gameplay.UIManager.Instance.OnLevelCompletedPressed_Great();
    }

    /// <summary>Only what flies into the purse goes to the map.</summary>
    void OnSceneUnloaded(string scene)
    {
        Scenes.Unloaded -= OnSceneUnloaded;
        isOnMap = true;
        if (!this.IsAlive())
        {
            StageLog.Error("OnSceneUnloaded this == null");
            return;
        }
        imgTextLevelComplete.Active = characterAnimRoot.Active = groupBtn.Active = false;
        panel.Active = false;
        streak.Active = false;
        dropdownController.Node.Active = false;
        foreach (var firework in fireworks)
        {
            firework.Stop();
            firework.Node.Active = false;
        }
    }

    public void Close()
    {
        if (UITopbarManager.IsInstanced && !UIUtils.AnyGiftBoxActive()) UITopbarManager.Instance.UpdateTopBarState(); // before the next popup sets its own
        WorldMapUIController.Instance?.OnWinClose(); // before the next popup darkens the map anew
        OnHide();
    }

    public override void OnHide(Action? onHideDone = null) => base.OnHide();

    void SetButtons(bool isOn)
    {
        btnGreat.Interactable = isOn;
        btnAds.Interactable = isOn;
    }
}

using System.Collections;
using Gameplay;

namespace SkilletStorm;

// Names the danger, and teaches the way out the first few times.
public abstract partial class WarningPopupBaseController
{
    const float ReadingSeconds = 2;

    static float OutOfSight => 800 + Screen.More.Y;

    /// <summary>The banner that drops in. Who has read it may tap it away.</summary>
    [FromTemplate] Node groupReason = null!;
    [FromTemplate] Label txtReasonLose = null!;
    [FromTemplate] Image iconLose = null!;

    /// <summary>When the reason has been read.</summary>
    [NonSerialized] public Action? onHideReason, onHideReason2;

    Tween? tHideReason;

    /// <summary>The hint on the map's table that goes with the reason; it is over with it.</summary>
    string reasonHint = "";
    bool isReasonHidden;

    /// <summary>The key under which the player's first such warning is remembered.</summary>
    protected abstract string KEYTUTORIAL { get; }

    static TutorialMapManager Lessons => TutorialMapManager.Instance;

    /// <summary>Shows what the level lacks.</summary>
    public virtual void ShowFocusAnim() { }

    /// <param name="term">The reason.</param>
    /// <param name="hint">The key of the hint that points at it.</param>
    /// <param name="at">Where it points.</param>
    protected void ShowReason(string term, string iconName, string hint, Vector3 at, bool showHint = true)
    {
        if (showHint && Lessons.GetTutDataByKey(hint) is { } row)
        {
            reasonHint = hint;
            Lessons.SetDataAndActiveTut(TutorialMapManager.SetFocusPosition(row.CloneObject(), at, at));
        }
        ShowLoseReasonBanner(term, iconName);
    }

    void ShowLoseReasonBanner(string term, string iconName)
    {
        APIManager.Instance.SetLocalText(txtReasonLose, term);
        iconLose.Sprite = Content.Get<Sprite>(iconName);
        groupReason.Active = true;
        groupReason.LocalPosition = new(0, OutOfSight, 0);
        tHideReason = new Sequence()
            .Then(groupReason.MoveLocal(0.4f, y: 0).Eased(Ease.OutBack))
            .Wait(ReadingSeconds)
            .Then(groupReason.MoveLocal(0.4f, y: -OutOfSight).Eased(Ease.InBack))
            .For(groupReason).InRealTime().Finally(HideReason);
    }

    [FromTemplate] public void OnClickBtnReason() => HideReason();

    /// <summary>For taps that are still being handed out.</summary>
    public void DelayHideReson() => Schedule(HideReason, 0.01f);

    /// <summary>Now the offer.</summary>
    public void HideReason()
    {
        if (isReasonHidden) return;
        isReasonHidden = true;
        tHideReason.Kill();
        if (reasonHint != "" && Lessons.IsShowingTut(reasonHint)) Lessons.SetFinishCurrentTut();
        if (!this.IsAlive()) return;
        groupReason.Active = false;
        var level = GameplayManager.Instance;
        // The festival counts its levels from 1 as well, but who plays them is no newcomer.
        var isNewcomer = !GameplayManager.HasWholeKitchen
            && APILevelSupport.DontShowEndOfBoosterLevel(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);
        if (isNewcomer || !level.CanStillBeWon(level.CurrentWarningPopupType))
        {
            Decide();
            Close(static () => GameplayManager.Instance.OnWarningPopupButtonPressed_Close(false));
            return;
        }
        UITopbarManager.Instance?.ShowTopBarGem();
        gemPurse.Active = UITopbarManager.Instance is not { IsShown: true };
        ShowPanelRoot();
        onHideReason?.Invoke();
        onHideReason2?.Invoke();
        if (CheckShowTutorialEndOfBooter()) Run(DarkenAfterLesson());
        else OnFadeBlurShow();
    }

    /// <summary>Who has tapped the lesson away is still to decide.</summary>
    IEnumerator DarkenAfterLesson()
    {
        while (Lessons.IsShowingTut(KEYTUTORIAL)) yield return null;
        if (!IsDecided) OnFadeBlurShow();
    }

    void ShowPanelRoot()
    {
        panelRoot.Active = true;
        var full = panelRoot.LocalScale;
        panelRoot.LocalScale = Vector3.Zero;
        panelRoot.ScaleTo(0.5f, full).Eased(Ease.OutBack).InRealTime();
    }

    /// <summary>The screen stays light until the reason has been read; then the lesson darkens it itself.</summary>
    public override void OnFadeBlurShow()
    {
        if (isReasonHidden) base.OnFadeBlurShow();
    }

    /// <summary>The first warning is free, where the player learns. The next of another kind is only explained.</summary>
    bool CheckShowTutorialEndOfBooter()
    {
        var tutorial = DataManager.GetDataModel().tutorial;
        var learns = APIItemMapSupport.ListIdMap.Take(2).Contains(GameplayManager.CurrentRestaurant);
        if (!learns) tutorial.SetInt(KEYTUTORIAL, 1);
        if (!Lessons.GetTutorialBykey(KEYTUTORIAL) || !Lessons.CheckHasTutUseBoostNMNoFree())
        {
            Lessons._currentTut = null;
            return false;
        }
        if (Lessons.CheckHasTutUseBoostNMFree()) SetupUiForTutorial();
        else if (learns && tutorial.GetInt(KEYTUTORIAL) == 1)
        {
            Lessons._currentTut = null;
            return false;
        }
        else
        {
            Lessons.SetKeyTutorialUseBoostNMNoFree();
            foreach (var step in Lessons._currentTut!.list_step) step.allow_tap_background = 1; // it costs something, so one may look away
        }
        Lessons.ActiveTutorial();
        return true;
    }
}

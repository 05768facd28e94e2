using System.Collections;

namespace SkilletStorm;

// What comes unasked waits until the player has closed what is open, and until what must not be disturbed is over. If he opened a level, the map
// goes, and what waits with it.
public sealed partial class MapController
{
    const float AnswerSeconds = 1;

    /// <summary>Steps and passes that are about to run.</summary>
    int waiting;

    /// <summary>Nothing is open, and nothing is about to.</summary>
    public bool IsAtRest => autoPopupListCalled && waiting == 0 && IsFree;

    static bool IsFree => PopupManager.Instance.IsNoActivePopup() && !UIUtils.AnyGiftBoxActive() && VideoCard.Playing == null
        && !UIFocusHelper.IsActiveFocus() && !LoadingController.Instance.IsAlive() && WorldMapUIController.Instance is not { IsTouchPrevented: true };

    internal void WhenFree(Action then)
    {
        if (!this.IsAlive() || !Node.ActiveInScene) return;
        if (IsFree) then();
        else Run(WaitUntilFree(then));
    }

    IEnumerator WaitUntilFree(Action then)
    {
        waiting++;
        try { while (!IsFree) yield return null; }
        finally { waiting--; }
        then();
    }

    /// <summary>
    /// For a step of the chain that needs an answer, when that has come. The chain keeps its order: if it has not reached the step yet, it shows
    /// what there is, and nothing is left for this.
    /// </summary>
    internal void WhenAtRest(Action then)
    {
        if (this.IsAlive() && Node.ActiveInScene) Run(WaitForRest(then));
    }

    IEnumerator WaitForRest(Action then)
    {
        while (!IsAtRest) yield return null;
        then();
    }

    /// <summary>A step that has neither opened something nor handed on may be waiting for an answer. Or it has ended its pass.</summary>
    IEnumerator AwaitAnswer(Func<bool> hasHandedOn)
    {
        waiting++;
        try { for (var spent = 0f; spent < AnswerSeconds && IsFree && !hasHandedOn(); spent += Clock.RealDelta) yield return null; }
        finally { waiting--; }
    }

    /// <summary>For what points at the map: it also calls the panels back.</summary>
    public void WhenAlone(Action then) => WhenFree(() =>
    {
        if (WorldMapUIController.Instance is { IsHideCanvas: true } map) map.ShowCanvas(null);
        then();
    });
}

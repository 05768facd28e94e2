/*
 * Folds and unfolds a row of map buttons. CheckShowAll decides whether there are enough buttons
 * for an arrow and notes in lstButtonActive which ones are in use; ShowAllBtn and HideBtn then
 * switch just those, so a button that was off when the list was made stays off. A click on the
 * arrow changes between the two according to isShow.
 */
namespace SkilletStorm;

/// <summary>The bar at the bottom of the map. With many buttons it can be folded away behind an arrow.</summary>
public sealed class BottomUI : Component
{
    const int EnoughToFold = 3;

    public List<Node> lstAllButton = [], lstButton = [], lstObjNote = [];
    public List<ChangeAssetButton> changeAssetButtons = [];
    [FromTemplate] Button btnArrow = null!;
    [FromTemplate] Node iconBtnArrow = null!, noteBtnArrow = null!;

    /// <summary>
    /// The buttons of lstButton that were active when CheckShowAll last filled this; an empty list
    /// means there is nothing to fold.
    /// </summary>
    readonly List<Node> lstButtonActive = [];

    /// <summary>Unfolded.</summary>
    [NonSerialized] public bool isShow = true;

    /// <summary>The player folded it.</summary>
    [NonSerialized] public bool isClickHide;

    protected override void OnFirstFrame() => btnArrow.Clicked.Add(ClickBtnArrow);

    public void CheckShowAll()
    {
        if (lstAllButton.Count(button => button.Active) < EnoughToFold)
        {
            ShowArrow(false);
            return;
        }
        // The list copies what is active at this moment, so it has to be made while the bar is
        // unfolded: folded buttons are inactive and would be missing from it.
        lstButtonActive.Clear();
        lstButtonActive.AddRange(lstButton.Where(button => button.Active));
        ShowAllBtn();
    }

    public void ShowAllBtn()
    {
        (isShow, isClickHide) = (true, false);
        ShowArrow(lstButtonActive.Count > 0);
        if (lstButtonActive.Count == 0) return;
        lstButtonActive.ForEach(button => button.Active = true);
        TurnArrow(-1);
        ShowNote(false);
    }

    public void HideBtn()
    {
        (isShow, isClickHide) = (false, true);
        ShowNote(false);
        if (lstButtonActive.Count == 0) CheckShowAll();
        if (lstButtonActive.Count == 0)
        {
            ShowArrow(false);
            return;
        }
        lstButtonActive.ForEach(button => button.Active = false);
        CheckShowNoteBtnArrow();
        TurnArrow(1);
    }

    public void ClickBtnArrow()
    {
        if (isShow) HideBtn();
        else ShowAllBtn();
    }

    /// <summary>A folded bar tells that one of its buttons has news.</summary>
    public void CheckShowNoteBtnArrow()
    {
        // Switches the mark on but not off; that is left to ShowAllBtn and HideBtn, which clears
        // it before asking here.
        if (!isShow && lstObjNote.Exists(note => note.Active)) ShowNote(true);
    }

    public void ChangeButtonsMode(UiAssetMode mode) => changeAssetButtons.ForEach(button => button.ChangeState(mode));

    [FromTemplate] public void ChangeButtonsModeNormal() => ChangeButtonsMode(UiAssetMode.Normal);

    [FromTemplate] public void ChangeButtonsModeEndless() => ChangeButtonsMode(UiAssetMode.Endless);

    void ShowArrow(bool on) => btnArrow.Node.Active = on;

    void ShowNote(bool on) => noteBtnArrow.Active = on;

    /// <summary>
    /// Mirrors arrow and mark from side to side: -1 for the unfolded bar, 1 for the folded one.
    /// </summary>
    void TurnArrow(float scale)
    {
        iconBtnArrow.LocalScale = iconBtnArrow.LocalScale with { X = scale };
        noteBtnArrow.LocalScale = noteBtnArrow.LocalScale with { X = scale };
    }
}

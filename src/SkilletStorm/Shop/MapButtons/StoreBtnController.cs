/*
 * Switches the store's red dot and note as callers ask; it decides nothing itself, and here only
 * HideNote takes a note away.
 */
namespace SkilletStorm;

/// <summary>The store's button and what it announces.</summary>
public sealed partial class StoreBtnController : Component
{
    [FromTemplate] Node redDot = null!, note = null!;
    public Label txtNote = null!;

    public void SetRedDot(bool active) => redDot.Active = active;

    public void ShowNote(string term)
    {
        txtNote.SetTextI18n(term);
        note.Active = true;
    }

    public void HideNote() => note.Active = false;
}

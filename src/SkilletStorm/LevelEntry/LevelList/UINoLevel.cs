/*
 * Tells the player that the current restaurant has no new levels, and offers the island list
 * scrolled to the restaurant that GetMapToScroll returns. Text and buttons are set up together on
 * the first frame, so both use the same two restaurants.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>A finished restaurant has no new levels. The list of islands shows where there are some.</summary>
public sealed class UINoLevel : UIPopWindows
{
    [FromTemplate] Button btnOk = null!, btnNavigation = null!;
    [FromTemplate] Label txtMessage = null!;

    protected override void OnFirstFrame()
    {
        int here = GameplayManager.CurrentRestaurant, last = APIItemMapSupport.GetMapToScroll();
        // The go-on text needs another restaurant to point at; when GetMapToScroll returns this
        // one, the plain text is used.
        txtMessage.SetTextI18n(last != here ? "Map/NO_LEVEL_GO_ON" : "Map/NO_LEVEL",
            new Dictionary<string, string> { ["HERE"] = APIItemMapSupport.GetNameRestI18(here), ["NEXT"] = APIItemMapSupport.GetNameRestI18(last) });
        btnOk.Clicked.Add(OnClickBtnClose);
        btnNavigation.Clicked.Add(() =>
        {
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINavigation", popup => (popup as UINavigation)?.ScrollToRest(last));
            OnClickBtnClose();
        });
    }
}

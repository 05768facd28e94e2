namespace SkilletStorm;

// What all buttons of features share.
//
// A feature gets its button like this:
//  1. UICanvasMap.xml has a button for it in one of the columns, in the style "map-button", hidden. Its picture is the sprite of the child "icon".
//  2. The class of the button (its "component") shows and hides it. Where the lists below ask a class of the feature, such as
//     "CanShowBtn", that answer alone decides, and the time is written by itself.
//  3. What must come unasked is a step of the chain in MapController.Chain.cs, which calls the feature's "CanAuto..." at its turn: run "next" at
//     once when there is nothing to show, else hand it to the popup as its "onHideCallBack".
public sealed partial class WorldMapUIController
{
    static void Open(string popup, Action<UIPopWindows?>? onLoaded = null, Action? onHide = null, object? args = null)
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(popup, onLoaded, args, onHideCallBack: onHide);
    }
}

namespace SkilletStorm;

public sealed partial class PopupManager
{
    /// <summary>Whether the build has a popup. Buttons of features that are still to come stay away.</summary>
    public static bool HasTemplate(string popupName) => Content.Get<Node>(popupName) != null;
}

namespace SkilletStorm;


/// <summary>The popup in which the player chooses a name and a picture.</summary>
public sealed partial class ProfileController : UIPopWindows
{
    /// <summary>How often the name was changed.</summary>
    public static int ChangedNameCount => DataManager.GetDataModel().common.GetInt("changed_name_count_key");

    public bool isAutoPopup { get; private set; }

    /// <summary>The map opened it, not the player.</summary>
    public void SetAutoPopup() => isAutoPopup = true;

    /// <summary>For the tutorial: only a choice closes it.</summary>
    public void LockUi()
    {
    }
}

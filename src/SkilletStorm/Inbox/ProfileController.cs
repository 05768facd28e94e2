namespace SkilletStorm;

/// <summary>The popup in which the player chooses a name and a picture.</summary>
public sealed partial class ProfileController
{
    /// <summary>How often the name was changed.</summary>
    public static int ChangedNameCount => DataManager.GetDataModel().common.GetInt("changed_name_count_key");
}

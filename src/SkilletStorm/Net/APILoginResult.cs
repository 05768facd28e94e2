namespace SkilletStorm;

/// <summary>The answer to a login.</summary>
public partial class APILoginResult : APIResultBase
{
    /// <summary>1 when the player has to choose between the save here and the one on the server.</summary>
    public int showChoicePopup { get; set; }

    /// <summary>1 when an outside account was linked for the first time.</summary>
    public int firstLoginCloud { get; set; }
}

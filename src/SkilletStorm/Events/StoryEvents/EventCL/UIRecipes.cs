namespace EventCL;

/// <summary>The recipe book.</summary>
public sealed partial class UIRecipes : UIPopWindows
{
    /// <summary>Opens on its first page.</summary>
    public bool forceShow;

    public void OnClickBtnStart() => forceShow = false;
}

namespace SkilletStorm;

/// <summary>The search for teams in a popup of its own, for lists that have no room for it.</summary>
public sealed class TeamSearchController : TeamFinderPopup
{
    [FromTemplate] TeamSearch search = null!;

    public override void OnShow()
    {
        base.OnShow();
        search.Focus();
    }
}

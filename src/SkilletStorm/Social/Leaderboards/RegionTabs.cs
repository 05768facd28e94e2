namespace SkilletStorm;

/// <summary>The two tabs over a list of teams: the whole world, and the player's country.</summary>
public sealed class RegionTabs : Component
{
    const string Search = "Prefabs/UI/Map/social/UITeamSearch";

    [FromTemplate] UILeaderBoardButton btnGlobal = null!, btnCountry = null!;
    [FromTemplate] Label txtCountry = null!;

    /// <summary>Not where the list has a search of its own.</summary>
    [FromTemplate] Button? btnSearch;

    /// <summary>True for the world.</summary>
    public Action<bool>? Chosen { get; set; }

    public bool IsGlobal { get; private set; } = true;

    public void Choose(bool isGlobal)
    {
        IsGlobal = isGlobal;
        txtCountry.SetTextI18n(DataLoginUtils.PlayerCountry);
        btnGlobal.SetActive(isGlobal);
        btnCountry.SetActive(!isGlobal);
        Chosen?.Invoke(isGlobal);
    }

    protected override void OnCreated()
    {
        btnGlobal.Tapped = () => Choose(true);
        btnCountry.Tapped = () => Choose(false);
        btnSearch?.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            PopupManager.Instance.OpenPopupWindows(Search);
        });
    }
}

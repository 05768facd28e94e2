namespace SkilletStorm;

/// <summary>Shows what teams are good for, and the way to them.</summary>
public sealed partial class UIJoinTeam : UIPopWindows
{
    [FromTemplate] Button btnJoin = null!;
    [FromTemplate] Node firstGift = null!;

    public void OnClosed() => base.OnClickBtnClose();

    protected override void OnCreated()
    {
        base.OnCreated();
        btnJoin.Clicked.Add(OnClickBtnOutSide);
        firstGift.Active = !SocialManager.IsJoinAnyTeamEver();
    }

    /// <summary>Also a tap beside it leads to the teams; only the cross does not.</summary>
    public override void OnClickBtnOutSide()
    {
        base.OnClickBtnOutSide();
        if (WorldMapUIController.Instance is { btnSocialController: { } way }) way.OnClickBtnSocial(true);
    }
}

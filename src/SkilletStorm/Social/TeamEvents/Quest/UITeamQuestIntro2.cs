namespace Social.Guild;

/// <summary>What the teams do now, for whoever has none.</summary>
public sealed class UITeamQuestIntro2 : UITeamQuestIntro
{
    public const string Template = "Prefabs/UI/Map/social/UITeamQuestIntro2";

    protected override string Words => "Event/content_jointeam";

    /// <summary>Afterwards the map begins its popups anew: a new member has news to hear.</summary>
    protected override void GoOn(Action? next) => WorldMapUIController.Instance?.btnSocialController.OnClickBtnSocial(isShowPopupList: true);
}

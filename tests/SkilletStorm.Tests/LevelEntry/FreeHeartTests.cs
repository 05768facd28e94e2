/*
 * Checks what the free heart popup offers: a request to the team, an invitation to join one, or a
 * video. The first two tests open it on a ServerStage with a signed-in or signed-out player, and
 * the last one on a GameStage without a server. They set progress and sign-in before opening the
 * popup and then look for its buttons and texts.
 */
using SkilletStorm.Server.Routes;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.LevelEntry;

public sealed class FreeHeartTests
{
    /// <summary>
    /// Asking needs both enough won levels and a sign-in: 12 levels are too few even when signed
    /// in, 25 are enough.
    /// </summary>
    [Theory]
    [InlineData(12, false, false)]
    [InlineData(12, true, false)]
    [InlineData(25, true, true)]
    public void They_lead_to_a_team_once_there_are_teams(int won, bool isSignedIn, bool isOffered)
    {
        using var stage = new ServerStage();
        DataManager.GetInstance().SetRestaurantLevels(1, won);
        if (isSignedIn) (Services.SignIn, DataLoginUtils.SyncLoginType) = (new HomeSignIn("Ada"), (int)LOGIN_TYPE.FACEBOOK);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIFreeHeart");
        stage.Advance(1);
        Assert.Equal(isOffered, Scenes.Find("btnAskHeart") != null);
        Assert.False(Scenes.Find("txtContent") != null && Scenes.Find("btnWatchAds") == null, "a video is promised and not offered");
    }

    [Fact]
    public void Who_joins_a_team_from_there_can_ask_it()
    {
        using var stage = new ServerStage();
        var account = stage.LogIn("Ada");
        DataManager.GetInstance().SetRestaurantLevels(1, 25);
        (Services.SignIn, DataLoginUtils.SyncLoginType) = (new HomeSignIn("Ada"), (int)LOGIN_TYPE.FACEBOOK);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIFreeHeart");
        stage.Advance(1);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "Join a team");
        // The join happens on the server only, so the client has to load its team data again
        // before the open popup can change its text.
        stage.Server.Join(TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Open), account);
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.Advance(1);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "Ask your team");
    }

    /// <summary>There is no team to join first.</summary>
    [Fact]
    public void Without_a_server_a_video_brings_one_at_any_level()
    {
        using var game = GameStage.WithScreens();
        // With a server, 25 levels lead a signed-in player to the teams; here the same number must
        // still give the video.
        GameStage.Player.SetRestaurantLevels(1, 25);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIFreeHeart");
        game.Stage.Advance(1);
        Assert.NotNull(Scenes.Find("btnWatchAds"));
    }
}

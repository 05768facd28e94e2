/*
 * Drives the profile popup through its text field and buttons and checks which name and picture
 * are kept. Open brings up the popup if necessary and returns a component from it, Press taps a
 * button in a popup that is already open, and text is typed through the stage's host. The results
 * are read from DataLoginUtils and the social data, which the tests also fill beforehand to choose
 * the starting state.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Inbox;

/// <summary>A player finds a name.</summary>
public sealed class ProfileTests : IDisposable
{
    const string Profile = "Prefabs/UI/Map/profile/UIUserProfile", Box = "Prefabs/UI/Map/UIMsgBox", Countdown = "Prefabs/UI/Map/UICountdownTime";

    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    static bool IsOpen(string popup) => PopupManager.Instance.IsActivePopup(popup);

    /// <summary>
    /// Opens the popup only when it is closed, so a test can call this repeatedly to reach another
    /// component without losing what has been typed or chosen.
    /// </summary>
    T Open<T>() where T : Component
    {
        if (!IsOpen(Profile)) PopupManager.Instance.OpenPopupWindows(Profile);
        game.Stage.Advance(0.5);
        return PopupManager.Instance.GetActiveUIPopup(Profile)!.Node.GetBelow<T>()!;
    }

    void Press(string popup, string button)
    {
        game.Stage.Tap(TestStage.ButtonIn(PopupManager.Instance.GetActiveUIPopup(popup)!, button).Node);
        game.Stage.Advance(0.5);
    }

    [Fact]
    public void The_picture_of_an_account_stays_chosen()
    {
        (Services.SignIn, DataLoginUtils.SyncLoginType) = (new HomeSignIn("Ada"), (int)LOGIN_TYPE.FACEBOOK);
        // An avatarId of -1 stands for the picture of the signed-in account, and pressing OK
        // without choosing anything must leave it so.
        GameStage.Data.social.avatarId = -1;
        Open<TextInput>();
        Press(Profile, "btnOk");
        Assert.Equal((false, -1), (IsOpen(Profile), GameStage.Data.social.avatarId));
    }

    [Theory]
    [InlineData(1, -1)]
    [InlineData(0, 2)]
    public void A_first_login_chooses_the_picture_of_its_account(int isFirst, int picture)
    {
        GameStage.Data.social.avatarId = 2;
        Open<TextInput>();
        (Services.SignIn, DataLoginUtils.SyncLoginType) = (new HomeSignIn("Ada"), (int)LOGIN_TYPE.FACEBOOK);
        EventManager.RaiseAfterLoginEvent(new APILoginResult { status = 200, firstLoginCloud = isFirst }, true);
        // The login arrives while the popup is open, and the account picture is shown in both
        // rows. Only a first login also stores it: with isFirst 0 the saved 2 survives the press
        // on OK.
        Assert.Equal(-1, Open<UserAvatarItemController>().datas.id);
        Press(Profile, "btnOk");
        Assert.Equal(picture, GameStage.Data.social.avatarId);
    }

    [Theory]
    [InlineData("Bo", null)]
    [InlineData("  Bo  ", null)] // blanks do not count
    [InlineData("Ada", "Ada")]
    [InlineData(" Käpt'n <b>Ada</b> 7!", "Käptn bAdab 7")]
    [InlineData("", "")] // only the picture is kept
    public void Only_a_fitting_name_is_taken(string typed, string? kept)
    {
        // The field takes the typed text without being tapped first. Blanks at the ends are
        // dropped before the length counts, so "  Bo  " is as short as "Bo" and refused, while
        // "Ada" passes. Punctuation and brackets are removed one by one, which turns "<b>Ada</b>"
        // into "bAdab".
        var name = Open<TextInput>();
        game.Stage.Host.Type(typed);
        game.Stage.Advance(0.1);
        Press(Profile, kept == null ? "btnOkDisabled" : "btnOk");
        Assert.Equal((kept == null, kept ?? ""), (IsOpen(Profile), DataLoginUtils.SyncFullName));
        // An empty name closes the popup but does not count as a change of name.
        Assert.Equal(string.IsNullOrEmpty(kept) ? 0 : 1, ProfileController.ChangedNameCount);
        // The field lives as long as its popup, so it is gone after an accepted press. That press
        // also stores picture 1, even when the name was left empty.
        Assert.True(name.IsAlive() == (kept == null) && DataManager.GetDataModel().social.avatarId == (kept == null ? 0 : 1));
    }

    [Theory]
    [InlineData("chef", 0)]
    [InlineData("Ada", 1)]
    public void Only_a_name_of_his_own_is_what_the_quest_asks_a_player_for(string typed, int score)
    {
        GameStage.WinFirst(18);
        DailyQuestManager.CheckExpriedTasks();
        DataLoginUtils.SyncFullName = "Chef";
        // The quest list is brought up to date first, and then its first quest is turned into the
        // one about the name, whatever it was before. Typing "chef" over "Chef" is stored but
        // scores nothing.
        var quest = DailyQuestManager.GetCurrentDailyQuests()[0];
        quest.action = DailyQuestAction.UPDATE_PLAYER_NAME;
        Open<TextInput>();
        game.Stage.Host.Type(typed);
        game.Stage.Advance(0.1);
        Press(Profile, "btnOk");
        Assert.Equal((typed, score), (DataLoginUtils.SyncFullName, GameStage.Data.dataDailyQuest.GetModelData(quest.id).score));
    }

    /// <summary>The map has closed every other way out.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("Bea")]
    public void Whoever_is_asked_for_a_name_finds_one_and_can_type_another(string typed)
    {
        DataLoginUtils.SyncFullName = "Chef";
        APILevelSupport.ShowPopupProfile(null);
        var name = Open<TextInput>();
        Assert.DoesNotContain(game.Stage.Drawn.Texts, text => text.Text.StartsWith('*'));
        if (typed != "") game.Stage.Host.Type(typed);
        game.Stage.Advance(0.1);
        // Read before OK is pressed, because the field goes away with the popup. With nothing
        // typed this is the name the game has offered, which must be valid as well.
        var chosen = name.Text;
        Press(Profile, "btnOk");
        Assert.Equal((false, chosen), (IsOpen(Profile), DataLoginUtils.SyncFullName));
        Assert.True(ProfileManager.IsValidName(chosen) && (typed == "" || chosen == typed));
    }

    /// <summary>The first name is free, the second asks, the third has to wait.</summary>
    [Fact]
    public void Names_do_not_change_every_day()
    {
        foreach (var name in new[] { "Ada", "Bea" })
        {
            var input = Open<TextInput>();
            if (name == "Bea")
            {
                // For the second name the tap brings up the question instead of the focus. After
                // btnYes the old text is selected, so that "Bea" replaces "Ada" rather than being
                // added to it.
                game.Stage.Tap(input.Node);
                game.Stage.Advance(0.5);
                Assert.True(IsOpen(Box) && !input.IsFocused);
                Press(Box, "btnYes");
                input.SelectAll();
            }
            game.Stage.Host.Type(name);
            game.Stage.Advance(0.1);
            Press(Profile, "btnOk");
            Assert.Equal(name, DataLoginUtils.SyncFullName);
        }
        game.Stage.Tap(Open<TextInput>().Node);
        game.Stage.Advance(0.5);
        Assert.True(IsOpen(Countdown));
        Press(Countdown, "btnClose");

        // Moves the stage's clock past the waiting time. The next change is then asked about again
        // instead of being put off by the countdown.
        game.Stage.Now += TimeSpan.FromDays(31);
        game.Stage.Tap(Open<TextInput>().Node);
        game.Stage.Advance(0.5);
        Assert.True(IsOpen(Box) && !IsOpen(Countdown));
    }
}

/*
 * Compares the star count on the device with the one in the server's account after the two have
 * been driven apart. The constructor logs in, fetches the event and pushes one star, so both sides
 * start at 1. The tests then refuse pushes, cut the connection or edit the account directly, and
 * Settle waits until the client reports that it is in step again. Most of them end in AssertStars,
 * which settles first and then wants the same number on both sides.
 */
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Events;

/// <summary>The stars of the tour, through all that can happen to an account. The server has one of them at the beginning.</summary>
public sealed class WorldTourSyncTests : IDisposable
{
    const string Fetch = APIPath.APIX_WORLD_TOUR_DATA_GET_INFO, Push = APIPath.APIX_WORLD_TOUR_DATA_SYNC, Box = "Prefabs/UI/Map/UIMsgBox";
    /// <summary>
    /// Given to Answer where a failure has to last until the test clears it, in contrast to the
    /// single refusals elsewhere.
    /// </summary>
    const int Always = 100;

    readonly ServerStage stage = new();
    readonly Account account;

    /// <summary>
    /// The order matters: the event is fetched for an account that is logged in, the star needs the
    /// fetched event, and the account can be looked up only once the login has set SyncUserId.
    /// </summary>
    public WorldTourSyncTests()
    {
        stage.Server.Files.AddFolder(Path.Combine(AppContext.BaseDirectory, "Files"));
        GameStage.AddMapManagers();
        AssetBundleGamePlay.SetKeyUnlockRes1();
        DataManager.GetInstance().SetRestaurantLevels(2, 30);
        APIServerManager.Instance.DoLogin();
        WorldTourManager.FetchEvent();
        Settle();
        Progress.TotalStars++;
        Settle();
        account = stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!;
    }

    public void Dispose() => stage.Dispose();

    static DataWorldTourProgress Progress => DataManager.GetDataModel().dataWorldTourProgress;
    Mischief Mischief => stage.Server.Mischief;

    /// <summary>
    /// Adds up all tours of the account. One that has no total_stars yet counts as 0.
    /// </summary>
    public static int StarsAt(Account player) =>
        player.State<WorldTour.Journeys>().Tours.Values.Sum(tour => (int?)tour["world_tour_data_i"]["total_stars"] ?? 0);

    void Settle()
    {
        // Time passes before the wait because a change made just now may not have been noticed
        // yet, and the state could still read InStep from before it.
        stage.Advance(4);
        stage.Until(() => WorldTourUserDataManager.State == TourSync.InStep && !APIServerManager.Instance.IsSaveInDoubt, 200, "in step");
    }

    void AssertStars(int stars)
    {
        Settle();
        Assert.Equal((stars, stars), (Progress.TotalStars, StarsAt(account)));
    }

    /// <summary>The next try is a while away.</summary>
    void WinUnsent()
    {
        // The refusal must be in place before the star is added, as the push follows within the
        // next 4. The device then has 2 stars and the server 1.
        Mischief.Answer(Push, Reply.Refuse(500));
        Progress.TotalStars++;
        stage.Advance(4);
        Assert.Equal((TourSync.Ahead, 1), (WorldTourUserDataManager.State, StarsAt(account)));
    }

    [Fact]
    public void A_logout_takes_the_last_star_along_or_does_not_happen()
    {
        WinUnsent();
        // The first logout tries to push and is refused, so it does not happen and the 2 stars
        // stay. The second meets no refusal: the device drops to 0 and then gets both stars back
        // from the account.
        Mischief.Answer(Push, Reply.Refuse(500));
        APIServerManager.Instance.DoLogOut();
        stage.Until(() => PopupManager.Instance.IsActivePopup(Box + "logout_waits"), 5, "told to wait");
        Assert.Equal(2, Progress.TotalStars);
        APIServerManager.Instance.DoLogOut();
        stage.Until(() => Progress.TotalStars == 0, 5, "logged out");
        AssertStars(2);
    }

    /// <summary>He wins it without a line, and signs in to an account that has come further.</summary>
    [Fact]
    public void The_last_star_of_a_guest_waits_for_him_until_he_has_logged_out()
    {
        Services.SignIn = new HomeSignIn("Ada");
        GameUtils.GetDataRest(1).Levels = 30;
        SignIn();
        SignOut();
        DataManager.GetInstance().SetRestaurantLevels(2, 20);
        WorldTourManager.FetchEvent();
        Settle();
        // Three stars are set while nothing can be sent, so they exist only on the device. Signing
        // in must show the 1 star of the other account and not mix the two, and after the logout
        // the guest has to find his 3 again.
        stage.IsConnected = false;
        Progress.TotalStars = 3;
        stage.Advance(10);
        stage.IsConnected = true;
        SignIn();
        AssertStars(1);
        SignOut();
        Settle();
        Assert.Equal(3, Progress.TotalStars);

        void SignIn()
        {
            APIServerManager.Instance.LoginByFacebook();
            stage.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK, 10, "signed in");
            Settle();
            UIUtils.ClearAllGiftBox();
        }

        void SignOut()
        {
            APIServerManager.Instance.DoLogOut();
            stage.Until(() => DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.DEVICE, 10, "logged out");
        }
    }

    [Theory]
    [InlineData("localDataItemUI", 2)]
    [InlineData("serverDataItemUI", 1)]
    public void The_stars_go_the_way_of_the_save_that_is_chosen(string side, int stars)
    {
        WinUnsent();
        // The foreign stamp makes the server's save look like another device's work. The coin
        // gives the client something to save, and that save runs into the conflict and brings up
        // the choice.
        stage.Server.Do(() => account.State<SavedGame>().Stamp("another device", stage.Now));
        DataManager.GetDataModel().currency.Coins++;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        stage.Advance(30);
        Assert.Equal(1, StarsAt(account)); // nothing goes out while the player thinks
        Net.SaveOnServerTests.Choose(stage, side);
        AssertStars(stars);
    }

    /// <summary>This device stood open while the other one won five stars, and wins one more. The game may end right after the choice.</summary>
    [Theory]
    [InlineData("localDataItemUI", false, 2)]
    [InlineData("serverDataItemUI", false, 5)]
    [InlineData("serverDataItemUI", true, 5)]
    public void A_device_that_was_left_behind_does_not_overwrite_the_stars_of_the_other(string side, bool endsThere, int stars)
    {
        // Puts the server at 5 stars behind the device's back. The device goes from 1 to 2, and
        // its push must not replace the 5; only choosing the local save may bring the server down
        // to 2.
        stage.Server.Do(() =>
        {
            account.State<SavedGame>().Stamp("another device", stage.Now);
            account.State<WorldTour.Journeys>().Tours.Values.Single()["world_tour_data_i"]["total_stars"] = 5;
        });
        Progress.TotalStars++;
        stage.Advance(10);
        Assert.Equal(5, StarsAt(account));
        DataManager.GetDataModel().currency.Coins++;
        stage.Until(() => APIServerManager.Instance.IsChooseData, 10, "asked");
        // The callback cuts the connection in the middle of the choice when the game is to end
        // there. The login further down then has to finish what was chosen.
        Net.SaveOnServerTests.Choose(stage, side, () => stage.IsConnected = !endsThere);
        stage.Advance(2);
        stage.IsConnected = true;
        if (endsThere) APIServerManager.Instance.DoLogin();
        stage.Advance(8);
        Assert.Equal((stars, stars), (Progress.TotalStars, StarsAt(account)));
    }

    /// <summary>Yesterday's records, in which another device may have been the last one. The game starts after that, or it is on all the time.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void A_server_with_an_older_copy_gets_everything_that_it_lacks(bool isOfOther, bool isOn)
    {
        var save = account.State<SavedGame>();
        // The texts are copied into a new dictionary, so later saves cannot change this older
        // state. It is put back once level 31 and 5 stars have reached the server, which then
        // lacks both.
        var (texts, last) = (new Dictionary<string, string>(save.Texts), save.Last);
        DataManager.GetInstance().SetRestaurantLevels(2, 31);
        Progress.TotalStars = 5;
        Settle();
        stage.Server.Do(() =>
        {
            (save.Texts, save.Last) = (texts, last);
            if (isOfOther) save.Device = "another device";
            account.State<WorldTour.Journeys>().Tours.Values.Single()["world_tour_data_i"]["total_stars"] = 1;
        });
        if (isOn) DataManager.GetDataModel().currency.Coins++;
        else
        {
            // Imitates a new start within one process: the manager's node goes, a step lets that
            // take effect, and its static state is reset before the login.
            WorldTourUserDataManager.Instance.Node.Destroy();
            stage.Step();
            WorldTourUserDataManager.ResetVari();
            APIServerManager.Instance.DoLogin(); // a start asks for both at once
            WorldTourManager.FetchEvent();
        }
        AssertStars(5);
        stage.AssertSaved();
    }

    [Fact]
    public void The_tour_stays_closed_until_a_failed_fetch_is_made_good()
    {
        Mischief.Answer(Fetch, Reply.Http(503), Always);
        APIServerManager.Instance.DoLogOut();
        stage.Advance(10);
        Progress.SetInt("intro", 1);
        stage.Advance(10);
        // While the fetch fails, the device's 0 stars mean "not known yet". Even a local change
        // such as the intro flag must not send them over the 1 on the server.
        Assert.Equal((true, 0, 1), (WorldTourUserDataManager.IsWaitingFetchingData(), Progress.TotalStars, StarsAt(account)));
        Mischief.Clear();
        AssertStars(1);
        Assert.False(WorldTourUserDataManager.IsWaitingFetchingData());
    }

    [Fact]
    public void A_failed_push_is_made_good_though_its_retry_finds_no_network()
    {
        WinUnsent();
        // The offline time is long enough for the planned retry to fall into it and fail. The new
        // fetch afterwards must push the second star instead of taking the server's 1.
        stage.IsConnected = false;
        stage.Advance(30);
        stage.IsConnected = true;
        WorldTourUserDataManager.Instance.DoGetUserData();
        AssertStars(2);
    }
}

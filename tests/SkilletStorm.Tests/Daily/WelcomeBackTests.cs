/*
 * Checks that, with a server, an absence is recognised only after its time has been synchronised,
 * and that a visit noted before then leaves the stored date as it was.
 */
namespace SkilletStorm.Tests.Daily;

public sealed class WelcomeBackTests
{
    [Fact]
    public void WithAServerOnlyItsClockTellsAnAbsence()
    {
        using var stage = new ServerStage();
        var table = GameConfigManager.Instance.tableGlobal;
        table.welcome_back_unlock = new(1, 1, 1);
        DataManager.GetInstance().SetRestaurantLevels(1, 1);
        // An absence of exactly welcome_back_days must be enough.
        DataManager.GetDataModel().common.SetString("wcb_t", DateTimeUtils.ToShortDateStringExact(Clock.Local.AddDays(-table.welcome_back_days)));
        Assert.False(WelcomeBackManager.IsDue());
        WelcomeBackManager.NoteVisit(); // must not use up the absence
        TimeUtils.SyncServerTime(Clock.Utc);
        Assert.True(WelcomeBackManager.IsDue());
    }
}

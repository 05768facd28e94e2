namespace SkilletStorm;

// Whether a new player stays, for the attribution service.
public static partial class GameAnalyticManager
{
    const string InstallTime = "install_time", CameBack = "track_d3_7_mmp", RetentionIsTold = "track_mmp_complete";

    /// <summary>Tells of the first start, and of one between the third and the seventh day. Who brings progress along is not new.</summary>
    public static void TrackInstallTime()
    {
        var isKnown = DateTimeUtils.TryParseExactFormat(Settings.GetText(InstallTime), out var installed);
        if (!isKnown && DataManager.GetInstance().GetLevelStage(1, 1) >= 1) Settings.Set(RetentionIsTold, 1);
        if (Settings.GetInt(RetentionIsTold) == 1) return;
        if (!isKnown)
        {
            Settings.Set(InstallTime, DateTimeUtils.ToStringFormatExact(Clock.Local));
            AdjustController.TrackD0_D2Event();
        }
        else if (Settings.GetInt(CameBack) != 1 && (Clock.Local - installed).TotalDays is >= 3 and <= 7)
        {
            AdjustController.TrackD3_D7Event();
            Settings.Set(CameBack, 1);
            Settings.Set(RetentionIsTold, 1);
        }
    }
}

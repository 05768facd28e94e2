/*
 * Reads an update rule from remote config and opens a native popup when the rule for the running
 * version applies to the player. NeedUpdateVersion drives it: ReadConfigure refreshes the shared
 * UpdateConfigure, the rule is looked up, its player list is checked, and then either the forced
 * prompt opens or CountCheck decides on the optional one. The popup's buttons lead to the map by
 * GoOn, or to the store and back to the same prompt. When NeedUpdateVersion returns false, nothing
 * here has loaded the map.
 */
using System.Globalization;
using QX.Tools;

namespace SkilletStorm;

/// <summary>Offers a newer version of the game at the end of the start. The prompt then leads on to the map.</summary>
public static class UpdateVersionController
{
    const string KeySaveSession = "KeySaveSession", KeySaveDay = "KeySaveDay", REMOTE_UPDATE_VERSION_ANDROID = "REMOTE_UPDATE_VERSION_ANDROID";
    const string Texts = "UpdateVersionContent/", Forced = "YES";

    public static UpdateVersionConfigure? UpdateConfigure { get; private set; } = new();

    /// <summary>
    /// The configuration is static and outlives a stage, so a stop puts back a fresh one without
    /// rules.
    /// </summary>
    static UpdateVersionController() => StageHost.Stopped += () => UpdateConfigure = new();

    public static string GetKeyRemoteUpdate() => REMOTE_UPDATE_VERSION_ANDROID;
    /// <summary>
    /// Versions are compared as whole strings, so "1.0" does not match "1.0.0". The first matching
    /// rule wins, and null means there is none.
    /// </summary>
    public static UpdateVersion? FindVersionCurrent(List<UpdateVersion> lst) => lst.Find(static rule => rule.version == App.Version);

    /// <summary>Whether a prompt was shown.</summary>
    public static bool NeedUpdateVersion()
    {
        ReadConfigure();
        // A null player list ends the check without a prompt, while an empty one lets everybody
        // through to the next steps.
        if (UpdateConfigure?.lstVersionShow is not { } rules || FindVersionCurrent(rules) is not { lstUserid: { } players } rule) return false;
        if (players.Count > 0 && !players.Contains(DataLoginUtils.SyncUserId)) return false;
        // A forced rule is settled before CountCheck, so it neither depends on the session counter
        // nor moves it.
        if (rule.force_update == Forced)
        {
            ShowNativeForceUpdate(UpdateConfigure.version);
            return true;
        }
        if (!CountCheck(rule)) return false;
        ShowNativeUpdate(UpdateConfigure.version);
        return true;
    }

    static void ReadConfigure()
    {
        try
        {
            var text = FirebaseController.GetRemoteConfigValue(GetKeyRemoteUpdate());
            if (text != "")
            {
                UpdateConfigure = Json.Read<UpdateVersionConfigure>(text);
                return;
            }
        }
        catch (Exception e)
        {
            StageLog.Warning($"{REMOTE_UPDATE_VERSION_ANDROID}: {e.Message}");
        }
        // Reached when the text is empty or cannot be read. The rule list is left as it was, so
        // with a fresh configuration it is empty and no prompt follows.
        UpdateConfigure ??= new();
        (UpdateConfigure.version, UpdateConfigure.content, UpdateConfigure.force_update) = ("1.0", "Please update new version.", Forced);
    }

    /// <summary>Counts the checks.</summary>
    static bool CountCheck(UpdateVersion rule)
    {
        // The stored number is the count before this check. With numSession 3 the first check
        // finds 0 and shows, the next two find 1 and 2 and stay quiet, and the fourth finds 3 and
        // shows again.
        var count = Settings.GetInt(KeySaveSession);
        Settings.Set(KeySaveSession, count + 1);
        var today = DateTimeUtils.ToStringFormatExact(Clock.Local.Date);
        if (count == 0)
        {
            Settings.Set(KeySaveDay, today);
            return true;
        }
        // A new day puts the count back to 1, not 0, so the first check of that day shows only if
        // numSession is 1 or less.
        if (rule.resetSession != 0 && Settings.GetText(KeySaveDay) != today)
        {
            Settings.Set(KeySaveDay, today);
            Settings.Set(KeySaveSession, count = 1);
        }
        if (count < rule.numSession) return false;
        // Back to 1, because 0 would pass for the very first check and show the prompt again next
        // time.
        Settings.Set(KeySaveSession, 1);
        return true;
    }

    /// <summary>
    /// Going to the store opens the prompt again, so a player who comes back without updating can
    /// still choose to go on to the map.
    /// </summary>
    public static void ShowNativeUpdate(string? strVersion)
    {
        var data = Prompt(strVersion);
        (data.positiveBtn, data.onPositiveBtn) = (Text("txtNextTime"), GoOn);
        (data.negativeBtn, data.onNegativeBtn) = (Text("txtUpdate"), () => { OpenStore(); ShowNativeUpdate(strVersion); });
        UIUtils.NativePopup(data);
    }

    /// <summary>Comes back until the player has the new version.</summary>
    public static void ShowNativeForceUpdate(string? strVersion)
    {
        // No negative button is set and GoOn is not used, so this prompt offers no way to the map.
        var data = Prompt(strVersion);
        (data.positiveBtn, data.onPositiveBtn) = (Text("txtUpdate"), () => { OpenStore(); ShowNativeForceUpdate(strVersion); });
        UIUtils.NativePopup(data);
    }

    static NativePopupData Prompt(string? strVersion)
    {
        // The text is chosen by the installed version, with a default where that version has none.
        // The VERSION placeholder takes the offered version instead.
        var term = Texts + "content_update_" + App.Version;
        if (!I18nExtension.CheckTermExist(term)) term = Texts + "content_update_default";
        return new() { title = Text("titleUpdate"),
            message = I18nExtension.GetTextI18n(term, new Dictionary<string, string> { ["VERSION"] = strVersion ?? "" }) };
    }

    static string Text(string term) => I18nExtension.GetTextI18n(Texts + term);

    /// <summary>On the map a waiting choice between two saves comes first.</summary>
    internal static void GoOn() => SceneLoadingHandle.OnLoadScene(SceneName.SCENE_MAP);

    internal static void OpenStore()
    {
        AudioController.Instance?.StopMusic();
        if (GameBuild.Get("StorePage") is { Length: > 0 } page) App.OpenLink(page);
    }

    /// <summary>Whether the second version is the newer one. More pieces are newer when the shared ones are equal.</summary>
    public static bool compareString(string oldVersion, string newVersion)
    {
        try
        {
            // Pieces are compared as numbers: "1.10" is newer than "1.9" because 10 > 9. "1.2.0"
            // is newer than "1.2" by its length alone.
            int[] before = Pieces(oldVersion), after = Pieces(newVersion);
            for (var i = 0; i < Math.Min(before.Length, after.Length); i++)
                if (before[i] != after[i]) return after[i] > before[i];
            return after.Length > before.Length;
        }
        catch (FormatException e)
        {
            StageLog.Warning(e.Message);
            return false;
        }

        static int[] Pieces(string version) => [.. version.Split('.').Select(static piece => int.Parse(piece, CultureInfo.InvariantCulture))];
    }
}

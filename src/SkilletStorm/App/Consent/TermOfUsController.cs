/*
 * Shows the terms in a native popup and remembers acceptance as a key in Settings. Reading them
 * opens the page and shows the popup again, so only accepting ends the round.
 */
namespace SkilletStorm;

/// <summary>The terms of use, until they are accepted.</summary>
public static class TermOfUsController
{
    const string Key_Term = "KeyTerm";

    /// <summary>Whether they had to be shown.</summary>
    public static bool CheckShowTermOfUs()
    {
        // Only the presence of the key counts, not its value.
        if (Settings.Has(Key_Term)) return false;
        OnShowTermOfUs();
        return true;
    }

    public static void OnShowTermOfUsAndroid() => OnShowTermOfUs();

    public static void OnShowTermOfUs() => UIUtils.NativePopup(new()
    {
        title = I18nExtension.GetTextI18n("term_of_use_title"), message = I18nExtension.GetTextI18n("term_of_use_msg"),
        positiveBtn = I18nExtension.GetTextI18n("accept_term"), onPositiveBtn = OnClickAccept,
        negativeBtn = I18nExtension.GetTextI18n("read_term"), onNegativeBtn = OnClickReadTerm,
    });

    public static void OnClickReadTerm()
    {
        if (GameBuild.Get("PrivacyPage") is { Length: > 0 } page) App.OpenLink(page);
        // Runs even when no page is configured, since reading is not accepting.
        OnShowTermOfUs();
    }

    public static void OnClickAccept() => Settings.Set(Key_Term, 1);
}

namespace SkilletStorm;

/// <summary>What the player shows to friends outside the game: a text, or a text with a picture of the screen.</summary>
public static class NativeShareUtils
{
    const string Title = "Skillet Storm", Picture = "screenshot.png";

    /// <summary>The apps that a share can be aimed at, each before its lighter edition.</summary>
    public static readonly string[] Messager = ["com.facebook.orca", "com.facebook.mlite"], Twitter = ["com.twitter.android", "com.twitter.android.lite"],
        FaceBook = ["com.facebook.katana", "com.facebook.lite"];

    /// <summary>A picture is being taken.</summary>
    static bool isProcessing;

    static NativeShareUtils() => StageHost.Stopped += () => isProcessing = false;

    /// <summary>The first of them that is installed.</summary>
    public static string? FindApp(string[] apps) => Array.Find(apps, Services.Sharing.IsInstalled);

    public static void ShareTextMsg(string message) => Invite(message, []);

    public static void ShareOnMessager(string message) => Invite(message, Messager);

    public static void ShareOnTwitter(string message) => Invite(message, Twitter);

    /// <summary>A post is for everybody, so it does not count as an invitation.</summary>
    public static void ShareOnFaceBook(string message) => Share(message, FaceBook);

    static void Invite(string message, string[] apps)
    {
        Share(message, apps);
        DailyQuestManager.TrackInviteFriend();
    }

    /// <summary>Without one of the apps the player chooses where it goes.</summary>
    static void Share(string message, string[] apps) => Services.Sharing.Share(Title, message, null, _ => { }, FindApp(apps));

    public static void ShareTextMsgWithTexture(string title, string message, string? file) => Services.Sharing.Share(title, message, file, _ => { });

    /// <summary>Shares the screen with the player's code. Where no picture can be taken, the text goes alone.</summary>
    public static void ShareBtnPress()
    {
        if (isProcessing) return;
        isProcessing = true;
        App.TakePicture(screen =>
        {
            isProcessing = false;
            var code = DataLoginUtils.ReferralCode;
            ShareTextMsgWithTexture(Title, code == "" ? "" : I18nExtension.GetTextI18n("referal_share", new Dictionary<string, string> { ["CODE"] = code }),
                ScreenShotUtility.Write(screen, Picture));
        });
    }
}

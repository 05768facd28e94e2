/*
 * Shares the game as text and invites friends through app requests. An invitation runs as a chain
 * of callbacks: sign in if there is no token, fetch the invitable friends, send one request to
 * their ids, log how many it reached.
 */
using System.Text.Json.Nodes;

namespace SkilletStorm;

// Telling those who do not play yet.
public sealed partial class FacebookManager
{
    const string Invitable = "/me/invitable_friends", Invitation = "invite";

    public static void ShareLink() =>
        Services.Sharing.Share("Skillet Storm", $"Let's Play Skillet Storm {GameBuild.Get("StorePage")}".TrimEnd(), null, _ => { });

    /// <summary>One request to all friends who can be invited.</summary>
    public void Invite()
    {
        if (IsLoggedIn()) GetInvitableFriend();
        else LoginThenInvite();
    }

    void LoginThenInvite() => OnSignIn(_ => GetInvitableFriend());

    void GetInvitableFriend()
    {
        // Checked again because OnSignIn calls back after a failed sign-in too, with the token
        // emptied; then nothing is fetched.
        if (IsLoggedIn()) Get(Invitable, GetInvitableFriendsCallback);
    }

    static void GetInvitableFriendsCallback(JsonNode? answer)
    {
        if (Read<List<FBFriendData>>(answer?["data"]) is not { Count: > 0 } friends) return;
        SendAppRequest(Invitation, "Invite Friends", I18nExtension.GetTextI18n("Social/invite_message_default"), friends.Select(friend => friend.id), AppInviteCallback);
    }

    static void AppInviteCallback(Answer<List<string>> answer)
    {
        if (answer.Or([]) is { Count: > 0 } invited) StageLog.Info($"{invited.Count} friends were invited");
    }
}

namespace SkilletStorm.Server;

/// <summary>Notifications on the player's desktop, while the game runs. Title and text can be terms of the game.</summary>
public static class Pushes
{
    /// <param name="action">What a click does: "REWARD" gives what <paramref name="data"/> lists, "OPEN_MAIL_BOX" or "OPEN_AI_HELP".</param>
    public static void Push(this GameServer server, Account player, string title, string text, string action, string data = "1") =>
        server.Sockets.Emit(player, "push", new { id = Guid.NewGuid().ToString("N"), title, text, data = new { action, data } });
}

/*
 * Plays the desktop's side of D-Bus on a Unix socket, to which the session bus variable points
 * while the test runs. A background thread answers the game's opening, reads until the
 * notification has come, then reports a click on it. Meanwhile the test thread keeps calling
 * Update until the click comes back as an opened notification, and afterwards compares what went
 * over the wire.
 */
using System.Net.Sockets;
using System.Text;
using SkilletStorm.Desktop;

namespace SkilletStorm.Tests.Window;

public class DesktopNotificationTests
{
    /// <summary>A desktop that shows one notification, on which the player clicks at once.</summary>
    [Fact]
    public void AClickBringsTheGameToTheFront()
    {
        using var stage = new TestStage();
        var path = Path.Combine(stage.DataFolder, "bus");
        using var desktop = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        desktop.Bind(new UnixDomainSocketEndPoint(path));
        desktop.Listen();
        const string variable = "DBUS_SESSION_BUS_ADDRESS";
        var before = Environment.GetEnvironmentVariable(variable);
        // The variable belongs to the whole process, so the finally block puts the old value back
        // even when an assertion fails.
        Environment.SetEnvironmentVariable(variable, $"unix:path={path},guid=00");
        try
        {
            var shown = "";
            var player = new Thread(() => shown = ShowAndClick(desktop)) { IsBackground = true };
            player.Start();
            var front = 0;
            NotificationLaunch? opened = null;
            using var notifications = new DesktopNotifications(() => front++);
            notifications.Opened += what => opened = what;
            // Ten minutes late, so it must not go out: its title is looked for in the sent bytes
            // below.
            notifications.Send(Clock.Local.AddMinutes(-10), "Slept through", "", "");
            notifications.Send(Clock.Local, "Fish & <Chips>", "Fish & <Chips>", "Watch_Ads");
            // Gives up after 500 waits of 10 ms, about five seconds, so that a lost click fails
            // the test and does not hang it.
            for (var tries = 0; tries < 500 && opened == null; tries++)
            {
                notifications.Update();
                Thread.Sleep(10);
            }
            // The thread sets the text as it returns, so it has to end before the text is read.
            player.Join(1000);
            Assert.Equal(("Watch_Ads", 1), (opened?.Data, front));
            Assert.Contains("Fish & <Chips>", shown);
            Assert.Contains("Fish &amp; &lt;Chips>", shown); // the text is markup, the title is not
            Assert.DoesNotContain("Slept through", shown);
        }
        finally { Environment.SetEnvironmentVariable(variable, before); }
    }

    static string ShowAndClick(Socket desktop)
    {
        const int notification = 7;
        using var game = desktop.Accept();
        var part = new byte[4096];
        game.Receive(part);
        game.Send("DATA\r\nOK 00\r\n"u8);
        List<byte> bytes = [];
        while (!Encoding.UTF8.GetString([.. bytes]).Contains("Chips>\0", StringComparison.Ordinal)) bytes.AddRange(part[..game.Receive(part)]);
        // Hello, the wish to hear of clicks, and the notification: the third call.
        game.Send(Message(2, [5, 1, (byte)'u', 0, 3, 0, 0, 0], BitConverter.GetBytes(notification)));
        game.Send(Message(4, [3, 1, (byte)'s', 0, 13, 0, 0, 0, .. "ActionInvoked\0"u8], [.. BitConverter.GetBytes(notification), 7, 0, 0, 0, .. "default\0"u8]));
        return Encoding.UTF8.GetString([.. bytes]);
    }

    /// <summary>
    /// Builds a little-endian D-Bus message. The header before the fields takes 16 bytes, so the
    /// padding that brings the body to a multiple of eight depends on the fields alone: the 8 bytes
    /// of the reply need none, the 22 of the signal need two.
    /// </summary>
    static byte[] Message(byte kind, byte[] fields, byte[] body) =>
    [
        (byte)'l', kind, 0, 1, .. BitConverter.GetBytes(body.Length), 1, 0, 0, 0, .. BitConverter.GetBytes(fields.Length), .. fields,
        .. new byte[(8 - fields.Length % 8) % 8], .. body,
    ];
}

/*
 * Checks services, alerts, links, secrets and web calls on a stage whose frames pass only when a
 * test calls Step or Advance. The rule behind several of the tests is that an answer never comes
 * inside the call that asks for it, but in a later frame. What is tested is reached through static
 * classes, so a test opens its stage before using them. Two web tests build a StageHost over a
 * temporary folder of their own, one to reach the real client and one to plug in a handler that
 * stays silent.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace SkilletStorm.Tests.Stage;

public class ServicesTests
{
    [Fact]
    public void Every_answer_comes_once_and_in_a_later_frame()
    {
        using var stage = new TestStage();
        // Each row has a name for the failure text, the call, and the answer expected on this
        // stage. The lambdas turn answers of different types into objects, so that one loop can
        // handle them all; the records among them are compared by value.
        var ask = new (string Name, Action<Action<object?>> Call, object? Answer)[]
        {
            ("ad load", a => Services.Ads.Load(AdKind.Rewarded, x => a(x)), false),
            ("ad show", a => Services.Ads.Show(AdKind.Rewarded, "shop", x => a(x)), AdEnd.NotShown),
            ("config", a => Services.RemoteConfig.Fetch(x => a(x)), true),
            ("push", a => Services.Push.Start(x => a(x)), new PushId("", "")),
            ("notifications", a => Services.Notifications.Ask(x => a(x)), true),
            ("sign-in", a => Services.SignIn.SignIn(SignInKind.Apple, x => a(x)), new SignInEnd(null, null, null)),
            ("query", a => Services.SignIn.Query(SignInKind.Facebook, "GET", "me", a), null),
            ("consent", a => Services.Consent.Check(x => a(x)), ConsentStatus.NotRequired),
            ("support", a => Services.SupportChat.Open("faq", () => a("closed")), "closed"),
            ("sharing", a => Services.Sharing.Share("t", "my dish", null, x => a(x)), true),
        };
        var answers = new List<object?>[ask.Length];
        for (var i = 0; i < ask.Length; i++)
        {
            var heard = answers[i] = [];
            ask[i].Call(heard.Add);
            // Nothing may be heard yet, or the caller would be answered before its own call has
            // returned.
            Assert.Empty(heard);
        }
        stage.Step();
        // Leaves five more seconds in which a second answer would show up in the count.
        stage.Advance(5);
        for (var i = 0; i < ask.Length; i++) Assert.Equal((ask[i].Name, 1, ask[i].Answer), (ask[i].Name, answers[i].Count, answers[i][0]));
        // The sharing row leaves its text on the clipboard.
        Assert.Equal("my dish", App.Clipboard);
    }

    [Fact]
    public void A_stall_does_not_skip_play()
    {
        using var stage = new TestStage();
        var before = Clock.Real;
        // A single frame that took five seconds: play moves on by no more than 0.1, while real
        // time counts all five.
        stage.Step(5);
        Assert.Equal((0.1f, 5), (Clock.Delta, Clock.Real - before));
    }

    [Fact]
    public void An_alert_answers_once_and_may_ask_again_from_its_answer()
    {
        using var stage = new TestStage();
        var answers = new List<bool>();
        App.Alert("Terms", "Read them?", "Yes", "No", first =>
        {
            answers.Add(first);
            // Asked from inside the first answer, while the first alert is still closing. With
            // null in place of a "no" there is only one button.
            App.Alert("Terms", "Sure?", "Yes", null, answers.Add);
        });
        stage.Step();
        // An alert must outlive a change of scene, or whoever asked would never get an answer.
        Scenes.Load("another");
        stage.Step();
        var no = Scenes.Find("Alert/panel/no")!;
        stage.Tap(no);
        stage.Advance(0.5);
        // One answer only: the tap on the first alert must not also answer the second, which
        // opened during it.
        Assert.Equal([false], answers);
        stage.Tap(Scenes.Find("Alert/panel/yes")!);
        stage.Advance(0.5);
        Assert.Equal([false, true], answers);
        Assert.Null(Scenes.Find("Alert"));
    }

    /// <summary>
    /// Only the two schemes for web and mail pass, and a space in a web address does no harm. Local
    /// files, scripts, bare paths and text that looks like a command line option are refused.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/a b", true)]
    [InlineData("mailto:a@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/usr/bin/env", false)]
    [InlineData("--help", false)]
    public void Only_web_and_mail_links_open(string url, bool opens)
    {
        using var stage = new TestStage();
        Assert.Equal(opens, App.OpenLink(url));
    }

    [Fact]
    public void Tokens_are_kept_enciphered_for_the_owner_alone()
    {
        using var stage = new TestStage();
        var folder = stage.DataFolder;
        Secrets.Set("access", "very-secret-token");
        // Wiping the settings must leave the secrets alone. Forget makes the next Get read from
        // the file, so the check below does not merely see a value still in memory.
        Settings.DeleteAll();
        Secrets.Forget();
        Assert.Equal("very-secret-token", Secrets.Get("access"));
        foreach (var file in Directory.GetFiles(folder, "secrets.*"))
        {
            // Latin1 turns each byte into one character, so the token would be found wherever it
            // stood in the file.
            Assert.DoesNotContain("very-secret-token", File.ReadAllText(file, Encoding.Latin1));
            // Unix file modes cannot be asked for on Windows.
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
        var store = Path.Combine(folder, "secrets.bin");
        var bytes = File.ReadAllBytes(store);
        // One flipped bit is enough: Get must then give null, neither a garbled token nor an
        // exception, and the store must take new values afterwards.
        bytes[^1] ^= 1;
        File.WriteAllBytes(store, bytes);
        Secrets.Forget();
        Assert.Null(Secrets.Get("access"));
        Secrets.Set("access", "new");
        Secrets.Forget();
        Assert.Equal("new", Secrets.Get("access"));
    }

    [Fact]
    public void A_web_answer_arrives_in_a_later_frame()
    {
        using var stage = new TestStage { Web =
            q => new(q.RequestUri!.AbsolutePath == "/ok" ? HttpStatusCode.OK : HttpStatusCode.NotFound) { Content = new StringContent("phở") } };
        using var ok = WebCall.Get("http://game.test/ok").Send();
        using var missing = WebCall.Get("http://game.test/missing").Send();
        // Not a usable address, yet Send does not throw; the call ends with status 0 and an error,
        // like one that found no server.
        using var wrong = WebCall.Get("no address").Send();
        using var cancelled = WebCall.Get("http://game.test/ok").Send();
        // Disposed before any frame has passed, so it must end without the answer that /ok would
        // have given.
        cancelled.Dispose();
        Assert.False(ok.IsDone || missing.IsDone || wrong.IsDone);
        stage.Step();
        Assert.Equal((true, 200, null, "phở", 1f), (ok.IsDone, ok.Status, ok.Error, ok.Text, ok.Progress));
        // A 404 is an answer as well as an error: its status and text stay readable.
        Assert.Equal((404, "phở"), (missing.Status, missing.Text));
        Assert.NotNull(missing.Error);
        Assert.Equal((true, 0), (wrong.IsDone, wrong.Status));
        Assert.NotNull(wrong.Error);
        Assert.Equal((true, 0, ""), (cancelled.IsDone, cancelled.Status, cancelled.Text));
    }

    /// <summary>The real web client against a server on the loopback address that shows what arrived byte for byte.</summary>
    [Fact]
    public async Task Requests_and_answers_pass_unchanged()
    {
        // Sent as gzip but too short to be a whole gzip stream, so a client that tried to unpack
        // it could not hand on the same six bytes.
        var packed = new byte[] { 0x1F, 0x8B, 8, 0, 0, 0 };
        // Port 0 lets the system pick a free port, which is read back for the address below.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        // The server runs beside the test, whose own thread is busy stepping the stage.
        var arrived = Task.Run(async () =>
        {
            using var client = await server.AcceptTcpClientAsync();
            var stream = client.GetStream();
            var text = "";
            // A request can arrive in several pieces, so reading goes on until the end of the last
            // form field, "&empty=", is there.
            var part = new byte[4096];
            while (!text.EndsWith("&empty=", StringComparison.Ordinal)) text += Encoding.Latin1.GetString(part, 0, await stream.ReadAsync(part));
            await stream.WriteAsync(Encoding.ASCII.GetBytes("HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nX-Dish: soup\r\nContent-Length: 6\r\nConnection: close\r\n\r\n")
                .Concat(packed).ToArray());
            return text;
        }, TestContext.Current.CancellationToken);

        var folder = Directory.CreateTempSubdirectory("skillet-web-");
        using var host = new StageHost(new() { Painter = new DrawnFrame(), Sound = new HeardSounds(), DataFolder = folder.FullName,
            BuildFolder = folder.FullName });
        using var call = WebCall.Post($"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/api", [new("name", "Phở & co"), new("empty", null)])
            .Header("Authorization", "Bearer ").Header("accept-encoding", "gzip").Limit(20).Send();
        // Waits for both sides, but not for ever: 2000 turns of 0.005 make 10 stage seconds, which
        // is below the limit of 20 set on the call.
        for (var i = 0; i < 2000 && !(call.IsDone && arrived.IsCompleted); i++)
        {
            Thread.Sleep(5);
            host.Step(0.005);
        }
        Assert.Equal((null, 200, "soup"), (call.Error, call.Status, call.GetHeader("x-dish")));
        Assert.Equal(packed, call.Bytes);
        Assert.True(arrived.IsCompleted); // else the test would wait for a frame of the stage that nobody makes
        var request = await arrived;
        // The space at the end of the header value must survive.
        Assert.Contains("\r\nAuthorization: Bearer \r\n", request);
        Assert.Contains("\r\nAccept-Encoding: gzip\r\n", request, StringComparison.OrdinalIgnoreCase);
        // In a form, a space becomes "+", "&" becomes %26 and other letters their UTF-8 bytes; a
        // null value is sent as an empty one.
        Assert.EndsWith("\r\n\r\nname=Ph%E1%BB%9F+%26+co&empty=", request);
        folder.Delete(true);
    }

    [Fact]
    public void A_limit_ends_a_call_without_an_answer()
    {
        var folder = Directory.CreateTempSubdirectory("skillet-web-");
        using var host = new StageHost(new() { Painter = new DrawnFrame(), Sound = new HeardSounds(), DataFolder = folder.FullName,
            BuildFolder = folder.FullName, Web = new Silence() });
        using var call = WebCall.Get("http://game.test/").Limit(3).Send();
        using var patient = WebCall.Get("http://game.test/").Send();
        // 2.9 seconds are just under the limit of 3 and the next step makes 3.1. The second call
        // has no limit of its own and still waits.
        host.Step(2.9);
        Assert.False(call.IsDone);
        host.Step(0.2);
        Assert.Equal((true, 0, false), (call.IsDone, call.Status, patient.IsDone));
        Assert.NotNull(call.Error);
        folder.Delete(true);
    }

    /// <summary>
    /// A server that never answers. The delay ends only when the call is cancelled, and then by
    /// throwing, so the return is not reached.
    /// </summary>
    sealed class Silence : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            await Task.Delay(Timeout.Infinite, stop);
            return new();
        }
    }
}

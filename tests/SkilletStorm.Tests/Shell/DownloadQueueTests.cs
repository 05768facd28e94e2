/*
 * Checks that a queued download reports its end once per file, and that a listener added through
 * SubscribeDownloadProgress replaces the one given to AddFileToQueue, so "first" is not heard.
 */
using RemoteFileSystem;

namespace SkilletStorm.Tests.Shell;

public sealed class DownloadQueueTests
{
    [Fact]
    public void Each_file_answers_once_whoever_listens_last()
    {
        using var stage = new TestStage();
        var queue = new QueueDownloadServiceImp();
        var heard = new List<string>();
        queue.AddFileToQueue(new() { Id = "a" }, null, (_, _) => heard.Add("first"));
        queue.AddFileToQueue(new() { Id = "b" }, null, (ok, _) => heard.Add($"b {ok}"));
        queue.SubscribeDownloadProgress("a", null, (ok, _) => heard.Add($"a {ok}"));
        stage.Advance(1);
        Assert.Equal(["a False", "b False"], heard);
    }
}

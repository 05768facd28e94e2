namespace SkilletStorm.Server.Routes;

/// <summary>Remote configuration, the manifest, and all that it lists.</summary>
sealed class Files : IRoutes
{
    public void Map(Router router)
    {
        router.Get("remote-config.json", call => Reply.Plain(call.Server.Files.ConfigTexts(call.Server.Url)));
        router.Get("files/remote_metas.txt", call => Reply.Plain(call.Server.Files.Manifest(call.Server.Url)));
        // It names no addresses: the game keeps this file, and reaches the server as it did this time.
        foreach (var version in (string[])["LiveVersion", "TestVersion"])
            router.Get($"files/SkilletStorm/{version}/Common/utc_config.json", _ => Reply.File(FileShelf.Encipher("""{ "api_schedule_time": 3, "api_timeout_request": 20 }""")));
        router.Get("files/", call => call.Server.Files.Find(call.Path["files/".Length..]) is { } bytes ? Reply.File(bytes) : Reply.Http(404));
    }
}

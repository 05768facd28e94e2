namespace StandInServer.Routes;

/// <summary>What the game tells without waiting for an answer, and small questions.</summary>
sealed class Reports : IRoutes
{
    public void Map(Router router)
    {
        foreach (var path in (string[])["user/user_last_level", "user/user_quit_game", "user/user_potential"])
            router.Post(path, _ => Reply.Ok());
        router.PostOpen("zazizod-odid/country", _ => Reply.Plain(new { status = "success", country = "United States", countryCode = "US", city = "" }));
        // Nobody is a tester here.
        router.PostOpen("zazizod-odid/utc", _ => Reply.Ok(new { t = 0 }));
    }
}

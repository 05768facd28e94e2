namespace SkilletStorm.Server.Routes;

/// <summary>Other players, and the friends among them.</summary>
sealed class People : IRoutes
{
    /// <summary>Nobody who plays at home is without friends.</summary>
    const int MadeUpFriends = 6;

    public void Map(Router router)
    {
        router.Post("user/user_info_get_list", call => Reply.Ok(
            (from id in call.Read<List<int>>("user_ids").Distinct() let player = call.Server.Accounts.Find(id) where player != null select player)
            .ToDictionary(player => $"{player.Id}", player => Json.Write(new Dictionary<string, object?>(player.AsMember(player.Stars))
            {
                ["username"] = FriendRequests.IdOf(player), ["team_id"] = TeamBook.In(call.Server).Of(player.Id)?.Id ?? 0,
            }))));
        router.Post("invite-user/friend_add_facebook_friends", _ => Reply.Ok()); // the game has them from here
        router.Post("invite-user/friend_get_all", call => Reply.Ok(FriendsOf(call).Select(friend => $"{friend.Id}").ToList()));
    }

    /// <summary>Whoever has signed in is a friend of all others who have: they share a server at home.</summary>
    public static IEnumerable<Account> FriendsOf(Call call) =>
        (HasSignedIn(call.Account) ? call.Server.Accounts.All.Where(player => player != call.Account && HasSignedIn(player)) : [])
        .Concat(Crowd.For($"friends of {call.Account.Id}", MadeUpFriends));

    static bool HasSignedIn(Account player) => player.State<Identity>().Elsewhere.Count > 0;
}

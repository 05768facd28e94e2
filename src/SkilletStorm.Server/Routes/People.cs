namespace SkilletStorm.Server.Routes;

/// <summary>Other players, and the friends among them.</summary>
sealed class People : IRoutes
{
    /// <summary>Nobody who plays at home is without friends.</summary>
    const int MadeUpFriends = 6;

    /// <summary>Whom the player knows from elsewhere, by the ids that they have there.</summary>
    public sealed class Friends
    {
        public List<string> Elsewhere { get; set; } = [];
    }

    public void Map(Router router)
    {
        router.Post("user/user_info_get_list", call => Reply.Ok(
            (from id in call.Read<List<int>>("user_ids").Distinct() let player = call.Server.Accounts.Find(id) where player != null select player)
            .ToDictionary(player => $"{player.Id}", player => Json.Write(new Dictionary<string, object?>(player.AsMember(player.Stars))
            {
                ["username"] = FriendRequests.IdOf(player), ["team_id"] = TeamBook.In(call.Server).Of(player.Id)?.Id ?? 0,
            }))));
        router.Post("invite-user/friend_add_facebook_friends", call =>
        {
            call.Account.State<Friends>().Elsewhere = call.Read<List<string>>("friend_fb_ids");
            return Reply.Ok();
        });
        router.Post("invite-user/friend_get_all", call => Reply.Ok(FriendsOf(call).Select(friend => $"{friend.Id}").ToList()));
    }

    public static IEnumerable<Account> FriendsOf(Call call)
    {
        var known = call.Account.State<Friends>().Elsewhere;
        return call.Server.Accounts.All.Where(player => player != call.Account && player.State<Identity>().Elsewhere.Values.Any(known.Contains))
            .Concat(Crowd.For($"friends of {call.Account.Id}", MadeUpFriends));
    }
}

/*
 * Lets a player change name and picture, checking the name and the kind of avatar_id before the
 * account is touched.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>Name and picture.</summary>
sealed class Profile : IRoutes
{
    const int LongestName = 40;

    public void Map(Router router) => router.Post("user/user_change_profile", call =>
    {
        var fields = call.Read<Dictionary<string, object?>>("new_profile");
        // A name that is missing or no text becomes empty, and is refused below.
        var name = (fields.GetValueOrDefault("fullname") as string ?? "").Trim();
        if (name is "" or { Length: > LongestName } || name.Any(char.IsControl)) return Reply.Refuse(400);
        // The bounds keep a long from overflowing in ToInt32 below, which turns null into 0.
        if (fields.GetValueOrDefault("avatar_id") is not (null or string or long and >= int.MinValue and <= int.MaxValue)) return Reply.Refuse(400);
        call.Account.Name = name;
        call.Account.AvatarId = Convert.ToInt32(fields.GetValueOrDefault("avatar_id"), System.Globalization.CultureInfo.InvariantCulture);
        call.Account.AvatarUrl = fields.GetValueOrDefault("avatar_url") as string ?? "";
        return Reply.Ok();
    });
}

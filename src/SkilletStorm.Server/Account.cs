namespace SkilletStorm.Server;

/// <summary>A player. What a feature knows about one is in a record of its own.</summary>
public sealed class Account
{
    public int Id { get; set; }
    public string Name { get; set; } = "Chef";
    public int AvatarId { get; set; }
    public string AvatarUrl { get; set; } = "";
    public int Stars { get; set; }
    public DateTime Since { get; set; }
    /// <summary>The devices that log in as this player.</summary>
    public List<string> Devices { get; set; } = [];
    public States States { get; set; } = new();

    /// <summary>The feature's record of this player: made when first asked for, and kept with the player.</summary>
    public T State<T>() where T : class, new() => States.Get<T>();

    /// <summary>As other players see it: the members that all lists of players share.</summary>
    public Dictionary<string, object?> AsMember(int score = 0) => new()
    {
        ["id"] = Id, ["name"] = Name, ["avatar_id"] = AvatarId, ["avatar_url"] = AvatarUrl, ["star"] = Stars, ["score"] = score,
    };
}

public sealed class Accounts
{
    public const int FirstId = 1001;

    public int LastId { get; set; } = FirstId - 1;
    public Dictionary<int, Account> ById { get; set; } = [];

    [System.Text.Json.Serialization.JsonIgnore]
    public IEnumerable<Account> All => ById.Values;

    /// <summary>Also one who is made up.</summary>
    public Account? Find(int id) => ById.GetValueOrDefault(id) ?? Crowd.Find(id);

    public Account? OfDevice(string device) => device == "" ? null : All.FirstOrDefault(account => account.Devices.Contains(device));

    public Account Add(DateTime now, string device = "", string name = "Chef")
    {
        var account = new Account { Id = ++LastId, Name = name, Since = now };
        if (device != "") account.Devices.Add(device);
        return ById[account.Id] = account;
    }

    public void Remove(Account account) => ById.Remove(account.Id);
}

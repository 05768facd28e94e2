using Stage;

namespace SkilletStorm.Server;

/// <summary>A player. What a feature knows about one is in a record of its own.</summary>
public sealed class Account
{
    static readonly string pictures = BuildSettings.Get("SocialPicturesUrl", typeof(Account).Assembly);

    public int Id { get; set; }
    public string Name { get; set; } = "Chef";
    public int AvatarId { get; set; }
    /// <summary>Every game that shows the player opens what lies there, so it can only be a picture of the social network.</summary>
    public string AvatarUrl { get; set => field = IsBelow(pictures, value) ? value : ""; } = "";
    public int Stars { get; set; }
    public DateTime Since { get; set; }
    /// <summary>The devices that log in as this player.</summary>
    public List<string> Devices { get; set; } = [];

    /// <summary>Where the members above are kept; nowhere for one who is made up.</summary>
    internal Row? Row { get; set; }
    internal States States { get => field ??= new(new Store(null), Id); set; }

    /// <summary>The feature's record of this player: made when first asked for, and kept with the player.</summary>
    public T State<T>() where T : class, new() => States.Get<T>();

    /// <summary>As other players see it: the members that all lists of players share.</summary>
    public Dictionary<string, object?> AsMember(int score = 0) => new()
    {
        ["id"] = Id, ["name"] = Name, ["avatar_id"] = AvatarId, ["avatar_url"] = AvatarUrl, ["star"] = Stars, ["score"] = score,
    };

    internal static bool IsBelow(string folder, string? address) =>
        folder != "" && Uri.TryCreate(folder + "/", UriKind.Absolute, out var home) && Uri.TryCreate(address, UriKind.Absolute, out var picture)
        && home.IsBaseOf(picture);
}

public sealed class Accounts
{
    /// <summary>Those below are made up.</summary>
    public const int FirstId = 1001;
    /// <summary>The row of the account itself, which comes before those of its records.</summary>
    const string Head = "";

    readonly Store store;
    readonly States shared;
    readonly Dictionary<int, Account> byId = [];

    internal Accounts(Store store, States shared) => (this.store, this.shared) = (store, shared);

    /// <summary>The id of a deleted account is not given again.</summary>
    sealed class Ids
    {
        public int Last { get; set; }
    }

    /// <summary>To look through. To change a name or the stars, take the account from <see cref="Find"/>.</summary>
    public IEnumerable<Account> All => byId.Values;

    /// <summary>Also one who is made up.</summary>
    public Account? Find(int id) => InHand(byId.GetValueOrDefault(id)) ?? Crowd.Find(id);

    public Account? OfDevice(string device) => InHand(All.FirstOrDefault(account => account.Devices.Contains(device)));

    public Account Add(DateTime now, string device = "", string name = "Chef")
    {
        var ids = shared.Get<Ids>();
        ids.Last = Numbers.After(Math.Max(ids.Last, FirstId - 1), now);
        var account = new Account { Id = ids.Last, Name = name, Since = now };
        if (device != "") account.Devices.Add(device);
        Enter(account, new(account.Id, Head) { Value = account });
        return InHand(account)!;
    }

    public void Remove(Account account)
    {
        InHand(account)!.Row!.Value = null;
        account.States.DeleteAll();
        byId.Remove(account.Id);
    }

    internal void Load(Row row)
    {
        if (row.Name == Head) Enter(store.Open<Account>(row), row);
        else byId.GetValueOrDefault(row.Owner)?.States.Add(row);
    }

    void Enter(Account account, Row row)
    {
        (account.Row, account.States) = (row, new(store, account.Id));
        byId[account.Id] = account;
    }

    Account? InHand(Account? account)
    {
        if (account?.Row is { } row) store.Touch(row);
        return account;
    }
}

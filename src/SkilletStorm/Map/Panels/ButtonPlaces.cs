namespace SkilletStorm;

/// <summary>
/// Gives each button of a panel of the map a place, and moves none that has its place, unless a guest is to come first. What stays for good
/// has a home. Offers and other guests take the first free place behind the homes, so that the gap which one leaves is filled by the next.
/// </summary>
public sealed class ButtonPlaces : Layout
{
    const int Abreast = 2;

    /// <summary>Who stood where when each panel was last seen: after a level all is where it was.</summary>
    static readonly Dictionary<string, Dictionary<string, int>> lastSeen = [];

    [FromTemplate] Vector2 cell;
    [FromTemplate] bool isRight;

    /// <summary>Column, from the edge of the screen, and row.</summary>
    [FromTemplate] List<Vector2> places = [];

    /// <summary>Who is at home in each of the first places. Those that take turns share one.</summary>
    [FromTemplate] List<string> homes = [];

    /// <summary>Where many of them never come, the others move together.</summary>
    [FromTemplate] List<string> homesWithoutServer = [];

    readonly Dictionary<Node, int> seats = [];

    /// <summary>Guests of the last visit that are not back yet: some come with an answer of the server.</summary>
    Dictionary<string, int> awaited = [];

    static ButtonPlaces() => StageHost.Stopped += lastSeen.Clear;

    protected override void OnCreated()
    {
        awaited = lastSeen.GetValueOrDefault(Node.Name) ?? [];
        if (!App.HasServer && homesWithoutServer.Count > 0) homes = homesWithoutServer;
    }

    protected override float Wanted(int axis) => cell[axis] * (1 + seats.Values.Select(seat => PlaceOf(seat)[axis]).DefaultIfEmpty().Max());

    protected override void Arrange(int axis)
    {
        if (axis == 0) Seat();
        foreach (var (button, seat) in seats)
        {
            var from = PlaceOf(seat)[axis] * cell[axis];
            Put(button, axis, axis == 0 && isRight ? Node.Size.X - from - cell.X : from, cell[axis]);
        }
    }

    void Seat()
    {
        foreach (var gone in seats.Keys.Except(Items).ToList()) seats.Remove(gone);
        foreach (var button in Items)
            if (!seats.ContainsKey(button)) seats[button] = SeatFor(button.Name);
        lastSeen[Node.Name] = seats.Where(seat => seat.Value >= homes.Count).DistinctBy(seat => seat.Key.Name).ToDictionary(seat => seat.Key.Name, seat => seat.Value);
    }

    /// <summary>Puts a new guest before all others. Who stood there, or was awaited there, takes the next free place.</summary>
    public void PutFirst(Node guest)
    {
        var first = homes.Count;
        awaited = new(awaited.Where(other => other.Value != first && other.Key != guest.Name));
        var other = seats.FirstOrDefault(seat => seat.Value == first).Key;
        seats[guest] = first;
        if (other.IsAlive()) seats[other] = SeatFor(other.Name);
    }

    int SeatFor(string name)
    {
        var wasHere = awaited.Remove(name, out var seat);
        var home = homes.FindIndex(names => names.Split(' ').Contains(name));
        if (home >= 0 && !seats.ContainsValue(home)) return home;
        if (wasHere) return seat;
        seat = homes.Count;
        while (seats.ContainsValue(seat) || awaited.ContainsValue(seat)) seat++;
        return seat;
    }

    /// <summary>Who finds no place stands below all others, where the side scrolls to.</summary>
    Vector2 PlaceOf(int seat) => seat < places.Count ? places[seat]
        : new((seat - places.Count) % Abreast, places.Max(place => place.Y) + 1 + (seat - places.Count) / Abreast);
}

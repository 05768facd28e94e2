namespace SkilletStorm.Tests.Net.BadLine;

/// <summary>A way on which something of value goes between the player and the server.</summary>
/// <param name="Paths">What the paths of its requests have in them. The start of the game makes many others.</param>
sealed record Road(string Name, Road.Kind Goes, params string[] Paths)
{
    public enum Kind
    {
        /// <summary>To the player: exactly once.</summary>
        Gift,
        /// <summary>From the player: once, and only for what he got.</summary>
        Price,
        /// <summary>To the server: never lost. Nothing on the wire tells a repeat from a new one, so an answer that is lost may count it again.</summary>
        Score,
    }

    /// <summary>How the player and the server stand before, made while all is well.</summary>
    public Action<Trip> Prepare { get; init; } = _ => { };

    /// <summary>What the game asks for at its start, and the screen that the player opens. It is run at every visit.</summary>
    public Action<Trip> Come { get; init; } = _ => { };

    /// <summary>What the player does once, as soon as he can: a level won, say. False while he cannot.</summary>
    public Func<Trip, bool> Do { get; init; } = _ => true;

    /// <summary>The names of the buttons that he presses whenever he sees them.</summary>
    public string[] Presses { get; init; } = [];

    /// <summary>What is counted: his gems, or his points at the server.</summary>
    public Func<Trip, int> Count { get; init; } = _ => DataManager.GetDataModel().currency.Gems;

    /// <summary>For a price: the server has done what it is for.</summary>
    public Func<Trip, bool> IsDelivered { get; init; } = _ => true;

    /// <summary>For a score: the server would refuse it for ever, so it is given up.</summary>
    public bool EndsWithRefusal { get; init; }

    public bool NeedsSocket { get; init; }

    /// <summary>Its requests over the socket, by their whole names.</summary>
    public string[] Emits { get; init; } = [];
}

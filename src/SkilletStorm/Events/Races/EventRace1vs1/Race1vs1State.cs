namespace EventRace1vs1;

/// <summary>How far the player's match is.</summary>
public enum Race1vs1State
{
    Init = 0,
    Searching = 1,
    FoundOpponent = 2,
    Battling = 3,
    Finished = 4,
}

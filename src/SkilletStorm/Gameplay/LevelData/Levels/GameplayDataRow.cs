namespace Gameplay;

/// <summary>The goal of a level and how its customers come and wait.</summary>
[Serializable]
public sealed class GameplayDataRow
{
    public int isFinish; // the goal: counted from 1 in the list of mode sets
    public bool hardLevel;
    public int hardLvl; // 0, 1 for hard, 2 for very hard; changes only the looks
    public int timeLevel; // seconds; only for levels against the clock
    public int numCus; // below 1: as many as the menu has orders
    public int winScore; // coins, likes, dishes or customers
    public int timeInitMin; // seconds between two customers, at least and at most
    public int timeInitMax;
    public int timeCusWait;
    public int timeBar; // how full the waiting bar starts, in per cent
    public int isKey; // 1: the level gives a key
    public int convertCoinRatio; // coins for each like, dish or customer where these are the goal; also makes the goal into points of the leaderboard
    public int refillOrder = -1; // how much of the bar a served dish gives back, in per cent; below 0: all
    public float timeInit = -1; // seconds between two customers; not above 0: between the bounds above
    public int rest_id; // only in rows that stand outside a restaurant's table
    public int level;
    public int tier;
    public float delayFirstCus;

    public bool IsKey => isKey != 0;
    public bool IsModeTime => IsMode(MODE_GAMEPLAY.TIME);
    public bool IsModeLike => IsMode(MODE_GAMEPLAY.LIKE);
    public bool IsModeDish => IsMode(MODE_GAMEPLAY.SERVED_FOOD);

    public bool IsMode(MODE_GAMEPLAY mode) => ConfigsManager.Instance.IsGamePlayMode(mode, isFinish);

    /// <summary>A copy that may be changed.</summary>
    public GameplayDataRow CloneObject() => (GameplayDataRow)MemberwiseClone();
    public GameplayDataRow Clone() => CloneObject();
}

namespace SkilletStorm;

/// <summary>The stages reached on the three levels of a world tour restaurant.</summary>
public sealed class WorldTourUserRestData
{
    public int rest_id;
    public int lvl1;
    public int lvl2;
    public int lvl3;

    public WorldTourUserRestData()
    {
    }

    public WorldTourUserRestData(int restaurant) => rest_id = restaurant;
}

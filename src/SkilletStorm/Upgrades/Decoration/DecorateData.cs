/*
 * Holds the price, picture and place of one decoration level. A purchase charges costGem and
 * costCoin together and records id with level, while row groups the cards on the screen.
 */
namespace SkilletStorm;

/// <summary>One level of one decoration on offer.</summary>
public sealed class DecorateData
{
    public int id;
    public string? image;
    public string? name;
    public int level;
    public float iconWidth;
    public float iconHeight;
    public float iconPosX;
    public float iconPosY;
    public int costGem;
    public int costCoin;
    public int costTime;
    public int percentCoin;
    public int percentGem;
    public int percentCoinAll;
    public int percentGemAll;
    public int row;
}

using Hearthkit;

namespace Gameplay;

[Serializable]
public sealed class FoodTimerColor
{
    public ColorAsString background = new();
    public ColorAsString fill = new();
}

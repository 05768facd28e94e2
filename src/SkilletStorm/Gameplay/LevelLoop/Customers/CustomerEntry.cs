using Hearthkit;

namespace Gameplay;

/// <summary>A character of the restaurant with its order and its animations.</summary>
public sealed record CustomerEntry(Node Go, OrderFoodPanel Panel, SpineController Spine);

namespace SkilletStorm;

/// <summary>The base of every popup.</summary>
public abstract partial class UIPopWindows : Component
{
}

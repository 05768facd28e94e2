namespace SkilletStorm;

/// <summary>Says that a level has to wait for those before it.</summary>
public sealed class UILevelLock : UIPopWindows;

namespace SkilletStorm;

/// <summary>Marks the screen that waits for the connection.</summary>
public sealed class UIReconnect : Component;

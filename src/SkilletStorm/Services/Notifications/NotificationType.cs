namespace SkilletStorm;

/// <summary>Where a notification came from.</summary>
public enum NotificationType
{
    Local,
    Remote,
}

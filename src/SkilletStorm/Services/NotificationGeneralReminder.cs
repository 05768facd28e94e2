namespace SkilletStorm;

/// <summary>One reminder a day for a player who stays away, each about a daily feature.</summary>
public static partial class NotificationGeneralReminder
{
    /// <summary>Plans the coming days. There is no daily feature to remind of yet.</summary>
    public static void Push()
    {
    }
}

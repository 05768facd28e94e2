namespace SkilletStorm;

public enum EMAIL_TYPE
{
    NORMAL = 0,
    GIFT = 1,
    IMPORTANT = 2,
    FORCESET = 3,
    FORCESET_NO_CONFIRM = 4,
    INVITE = 5,
}

/// <summary>A mail in the inbox.</summary>
public sealed class EmailData
{
    public int id;
    public string title = "";
    public string content = "";
    public string time_send = "";
    public string sent_by = "";
    public string expire_time = "";
    public int email_type; // an EMAIL_TYPE
    public int is_read; // 1: it was
    public string gift = ""; // the rewards, as JSON
    public int is_for_all;
    public string tracking_location = "";
    public string data_ext = "";
}

/// <summary>The progress in a restaurant that support sets by a mail.</summary>
public sealed class ResData
{
    public int id;
    public int unlock_state; // -1: leave the restaurant alone, 0: lock and clear it
    public int key;
    public int coin;
    public int upgrade_lvl;
    public int total_stars = -1;
    public int level;
    public int lvl_stage;
}

namespace SkilletStorm;

/// <summary>Which mails have done their work for this save. The newest are kept: old ones are no longer on the server.</summary>
public static class EmailMarks
{
    /// <summary>The gift was taken; the progress in it is set; what it does on reading is done.</summary>
    public const string Taken = "mail_taken", Applied = "mail_applied", Extras = "mail_extras";

    const int Kept = 200;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsSet(string mark, int mailId) => Read(mark).Contains(DataUtils.Key(mailId));

    public static void Set(string mark, int mailId)
    {
        var ids = Read(mark);
        ids.Remove(DataUtils.Key(mailId));
        ids.Add(DataUtils.Key(mailId));
        Common.SetString(mark, string.Join(' ', ids.TakeLast(Kept)));
    }

    static List<string> Read(string mark) => [.. Common.GetString(mark).Split(' ', StringSplitOptions.RemoveEmptyEntries)];
}

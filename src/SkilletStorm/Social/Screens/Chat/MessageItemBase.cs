namespace SkilletStorm;

/// <summary>An entry of the team's chat. It is used again for others, so it fills itself completely.</summary>
public abstract class MessageItemBase : Component
{
    [FromTemplate] PlayerAvatar? avatar;
    [FromTemplate] Label? txtSender;

    protected MessageData data { get; private set; } = new();

    protected static TableSocial Table => GameConfigManager.Instance.tableSocial;

    protected bool IsMine => data.user_id == DataLoginUtils.SyncUserId;

    public void Init(MessageData message)
    {
        data = message;
        avatar?.Show(message.avatar_id, message.avatar_url);
        txtSender?.Text = message.fullname;
        UpdateUi();
    }

    protected abstract void UpdateUi();

    /// <summary>The player's help has arrived.</summary>
    public virtual void PlayAnimation() { }

    /// <summary>What the server adds to an entry; nothing where it has nothing to add.</summary>
    protected Extra? ReadExtra()
    {
        try { return data.dataExt == "" ? null : Json.Read<Extra>(data.dataExt); }
        catch (System.Text.Json.JsonException e)
        {
            StageLog.Error($"The entry {data.request_id} of the team's chat cannot be read: {e.Message}");
            return null;
        }
    }

    protected sealed class Extra
    {
        public int? rest_id;
        public string name = "";
    }
}

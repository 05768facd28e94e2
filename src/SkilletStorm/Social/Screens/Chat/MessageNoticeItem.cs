/*
 * Turns team news into one line of text. UpdateUi picks a translated sentence by the kind of
 * message and fills in the names; whatever lacks the needed values, or is of another kind, shows
 * the text that came with the message.
 */
namespace SkilletStorm;

/// <summary>News of the team. The server writes them, except for those that differ from player to player.</summary>
public sealed class MessageNoticeItem : MessageItemBase
{
    [FromTemplate] Label txtMsg = null!;

    protected override void UpdateUi()
    {
        Dictionary<string, string> values = new() { ["NAME"] = data.fullname };
        switch (data.Kind)
        {
            case MESSAGE_TYPE.MODERATOR_CHANGE:
                txtMsg.SetTextI18n(IsMine ? "Social/moderator_change_msg" : "Social/moderator_change_msg2", values);
                break;
            // The condition holds for both kinds: without a name, joining and leaving fall to the
            // default.
            case MESSAGE_TYPE.MEMBER_JOIN or MESSAGE_TYPE.MEMBER_LEFT when data.fullname != "":
                txtMsg.SetTextI18n(data.Kind == MESSAGE_TYPE.MEMBER_JOIN ? "Social/member_join_msg" : "Social/member_left_msg", values);
                break;
            case MESSAGE_TYPE.UPGRADE_FULL when ReadExtra()?.rest_id is { } restaurant:
                values["RES"] = APIItemMapSupport.GetNameRestI18(restaurant);
                txtMsg.SetTextI18n("Social/upgrade_full_msg", values);
                break;
            default:
                txtMsg.Text = data.msg;
                break;
        }
    }
}

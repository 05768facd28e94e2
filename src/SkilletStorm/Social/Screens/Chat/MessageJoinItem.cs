/*
 * Offers two answers to a player's wish to join and posts the one tapped. Both buttons read the
 * sender and the player's own team only at the tap, then share Answer, which checks the network
 * and speaks up only on failure. After a success nothing here changes the row.
 */
namespace SkilletStorm;

/// <summary>Somebody wants to join a closed team. The entry goes when it is answered.</summary>
public sealed class MessageJoinItem : MessageItemBase
{
    [FromTemplate] Label txtMsg = null!;
    [FromTemplate] Button btnAccept = null!, btnReject = null!;

    protected override void OnCreated()
    {
        btnAccept.Clicked.Add(() => Answer(btnAccept, new APITeamRequestAccept(data.user_id, SocialManager.GetMyTeamData2().id)));
        btnReject.Clicked.Add(() => Answer(btnReject, new APITeamRequestReject(data.user_id, SocialManager.GetMyTeamData2().id)));
    }

    protected override void UpdateUi() => txtMsg.SetTextI18n("Social/wants_to_join_msg", new Dictionary<string, string> { ["NAME"] = data.fullname });

    static void Answer(Button button, APIBase request)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        APIHandler.SendPost(request, answer =>
        {
            if (!answer.IsSucessRequest()) Tip(answer.GetMessage());
        }, (_, _) => Tip("Social/UNEXPECTED_ERROR_MSG"));

        void Tip(string message)
        {
            // The reply can come when the row is gone, and a tip needs a living button to hang on.
            if (button.IsAlive()) TipText.Create(button.Node, TipDirection.Up, message);
        }
    }
}

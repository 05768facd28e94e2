/*
 * Lists the friends who asked for a heart, sends one to those picked, and deletes the requests
 * that this answers. The base class fetches the requests in OnShow and then calls
 * OnRequestsLoaded; until then fBAppRequestDatas is empty and the popup is drawn as if nobody had
 * asked. Fetching and sending share the one errand asking, and each starts only if its Begin
 * agrees.
 */
namespace SkilletStorm;

/// <summary>Sends hearts to the friends who have asked for one.</summary>
public sealed class SendHeartController : HeartRequestsPopup
{
    [FromTemplate] FriendPicker picker = null!;
    [FromTemplate] Node noRequests = null!;
    [FromTemplate] Button btnSend = null!, btnSendDis = null!;

    protected override string Kind => FBAppRequestInfo.Ask;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnSend.Clicked.Add(OnClickBtnSend);
        noRequests.Active = false;
        ShowRequests();
    }

    protected override void OnRequestsLoaded()
    {
        ShowRequests();
        noRequests.Active = fBAppRequestDatas.Count == 0;
        SocialManager.Instance.GetMemberDataList(fBAppRequestDatas.ConvertAll(request => request.TryParseRequestInfo().userId));
    }

    void ShowRequests()
    {
        var isAnybody = fBAppRequestDatas.Count > 0;
        (btnSend.Node.Active, btnSendDis.Node.Active) = (isAnybody, !isAnybody);
        // One row for each friend: of several requests with the same from.id only the first is
        // used, so three requests from two friends give two rows.
        picker.Show([.. fBAppRequestDatas.DistinctBy(request => request.from.id)
            .Select(request => new FriendToPick(request.from.id, request.from.name, request.TryParseRequestInfo().userId))]);
    }

    void OnClickBtnSend()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (picker.Chosen is not { Count: > 0 } chosen)
        {
            TipText.Create(btnSend.Node, TipDirection.Up, "Social/select_a_friend_to_send");
            return;
        }
        if (asking.Begin())
            FacebookManager.SendAppRequest(FBAppRequestInfo.Send, "Send a Life to a Friend!", I18nExtension.GetTextI18n("Social/send_heart_message"), chosen, Answer);
    }

    /// <summary>What a friend asked for is done with.</summary>
    void Answer(Answer<List<string>> answer)
    {
        asking.End(answer, btnSend.Node);
        if (answer.Or([]) is not { Count: > 0 } sentTo) return;
        // Takes every request of a friend who was reached, also those that had no row of their
        // own.
        var answered = fBAppRequestDatas.FindAll(request => sentTo.Contains(request.from.id));
        fBAppRequestDatas = [.. fBAppRequestDatas.Except(answered)];
        // Set before the loop, so an answer that comes at once cannot reach zero too early. With
        // three requests it goes 3, 2, 1, 0 and the notification is posted once, after the last.
        var left = answered.Count;
        // Who looks whether anybody still asks must not find these again.
        foreach (var request in answered)
            FacebookManager.DeleteAppRequest(request.id, _ =>
            {
                if (--left == 0) NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.UPDATE_RED_DOT_SOCIAL_FRIEND);
            });
        // Checked only here, after the deletions have been started: they are needed even when the
        // popup has closed meanwhile.
        if (!this.IsAlive()) return;
        ShowRequests();
        noRequests.Active = fBAppRequestDatas.Count == 0;
        TipText.Create(root, TipDirection.Up, "Social/hearts_sent");
    }
}

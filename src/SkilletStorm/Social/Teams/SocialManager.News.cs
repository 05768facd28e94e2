/*
 * Turns login, logout and socket events into changes of the player's team and chat. Most team news
 * only starts LoadTeamDatas, whose answer replaces the team later, while chat news changes the
 * lists in SocialHelper at once and then updates the red dot. Start calls ListenToNews once; a
 * second call would run every handler twice.
 */
namespace SkilletStorm;

// What changes the player's team.
public sealed partial class SocialManager
{
    void ListenToNews()
    {
        EventManager.onAfterLoginEvent += OnAfterLogin;
        EventManager.onAfterChooseDataEvent += OnAfterChooseData;
        EventManager.onLogoutEvent += OnLogout;
        EventManager.onUserChangeProfile += UpdateMyself;
        EventManager.onAcceptOrRejectEvent += _ => LoadTeamDatas(null, true);
        EventManager.onTeamEditEvent += () =>
        {
            // The leader made the change and knows it.
            if (teamData?.owner_id != DataLoginUtils.SyncUserId) LoadTeamDatas();
        };
        EventManager.onTeamMorderatorChange += () => LoadTeamDatas();
        EventManager.onTeamOwnerChange += () => LoadTeamDatas();
        EventManager.onGetChatCurrentMsgEvent += OnChatLoaded;
        EventManager.onNewMsgRecieveEvent += OnNewMessage;
        EventManager.onTeamHasRemoveEvent += ids =>
        {
            SocialHelper.RemoveFromListCurrentMsg(ids);
            EventManager.RaiseOnChatUpdateRedDot();
        };
    }

    void OnAfterLogin(APIResultBase? result, bool loginCloud)
    {
        if (result is not APILoginResult login || !login.IsSucessRequest() || login.showChoicePopup == 1) return;
        LoadTeamDatas(null, true);
        UpdateMyself();
    }

    /// <summary>Told also when the team stays the same: another player has other prizes to come.</summary>
    void OnAfterChooseData()
    {
        // raiseEvent stays false because the callback raises the event itself, after the answer
        // was handled and without comparing the teams.
        LoadTeamDatas(() => EventManager.RaiseTeamDataEvent(prevTeamData, teamData));
        ForgetChat();
    }

    /// <summary>The next player must not meet the team of this one.</summary>
    void OnLogout()
    {
        (prevTeamData, m_teamData, memberDatas, fetchDataSucess) = (null, null, [], false);
        answers.Close();
        ForgetOthers();
        ForgetChat();
    }

    static void ForgetChat()
    {
        // hasOldMessages is not reset here, so once a chat has been loaded, a later load adds
        // nothing to the new messages.
        SocialHelper.ResetChatCurrentMsg();
        SocialHelper.ResetChatNewMessage();
        EventManager.RaiseOnChatUpdateRedDot();
    }

    static void OnChatLoaded(List<MessageData> messages)
    {
        SocialHelper.SetChatCurrentMsg(messages);
        SocialHelper.SetListChatNewMessage(messages);
        EventManager.RaiseOnChatUpdateRedDot();
    }

    void OnNewMessage(MessageData message)
    {
        if (message is { Kind: MESSAGE_TYPE.MEMBER_LEFT } && message.user_id == DataLoginUtils.SyncUserId)
        {
            LeaveTeam();
            return;
        }
        if (message.Kind is MESSAGE_TYPE.MEMBER_JOIN or MESSAGE_TYPE.MEMBER_LEFT or MESSAGE_TYPE.MODERATOR_CHANGE) LoadTeamDatas();
        // The order matters: if request 7 stood in the current list first, AddToListChatNewMessage
        // would take it for a changed one and not count it as new.
        SocialHelper.AddToListChatNewMessage(message);
        SocialHelper.AddToListCurrentMsg(message);
        EventManager.RaiseOnChatUpdateRedDot();
    }

    /// <summary>The player left, or was sent away. The news may be late, and he in another team by now.</summary>
    void LeaveTeam()
    {
        // The answer comes after the reset below. Leaving team 5 makes the team blank with 5 as
        // the previous one; an answer with team 9 then raises the event from blank to 9.
        LoadTeamDatas(() => EventManager.RaiseTeamDataEvent(prevTeamData, teamData));
        ResetData();
        memberDatas = [];
        EventManager.RaiseOnTeamLeaveEvent();
        // TakeTeam forgets the chat only if the previous team was joined, and after the reset it
        // is blank.
        ForgetChat();
        if (UIUtils.IsSocialOpen) UIUtils.OpenSocial(new SocialTabData { tab = SOCIAL_TAB.CREATE_TEAM, data = new TeamData { random_avatar = 1 } });
    }
}

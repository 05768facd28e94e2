/*
 * Shows the team's chat and sends what the player writes or picks as a sticker. Init shows the
 * messages already held and asks the server for the current ones; from then on the events
 * subscribed in OnCreated change messageDatas, and ShowMessages brings the list view in line with
 * it. Sending adds nothing to the list: the player's own message appears when the server sends it
 * back, and that is also when the pause between messages begins. Row indices are positions in
 * messageDatas, so each change to it has to be followed by ShowMessages.
 */
namespace SkilletStorm;

/// <summary>The team's talk and its calls for help. What is said and done comes back as news from the server.</summary>
public sealed partial class ChatController : SocialTabController
{
    const int LongestMessage = 299;
    const float FILTER_WORD_TIME_INTERVAL = 1.5f, Tick = 0.9f, TipWidth = 400;
    const string Offline = "Social/DONT_HAVE_INTERNET_CONNECTION", Stickers = "Prefabs/UI/Map/social/UISocialSticker";

    [FromTemplate] ListView scrollMsg = null!;
    [FromTemplate] TextInput inputChat = null!;
    [FromTemplate] Button btnChat = null!, btnSticker = null!, btnNewMsg = null!;
    [FromTemplate] Node btnChatDis = null!, noMessages = null!;
    [FromTemplate] Label txtChatDis = null!;

    /// <summary>What the player gets to see, oldest first.</summary>
    List<MessageData> messageDatas = [];

    /// <summary>Who talks without a pause has to wait.</summary>
    DateTime timeBlockSpamer;

    /// <summary>
    /// Grows only while the input has the focus, and keeps its value when the focus is lost.
    /// </summary>
    float elapsedFilterTime;

    public override string PositionCode => "TK";

    static SocialSocketService Socket => GameSocketManager.Instance.SocialSocketService;
    /// <summary>Nobody hears what is said without it.</summary>
    static bool IsConnected => GameUtils.HasInternet() && GameSocketManager.IsInstanced && GameSocketManager.Instance.IsConnected;

    static TableGlobal Global => GameConfigManager.Instance.tableGlobal;

    public override void Init(object? data)
    {
        Socket.EmitTeamGetCurrentMsg();
        Socket.EmitGetUserRequestTimeIfConnected();
        // FindAll makes a new list, so adding and removing here leaves the shared one as it is.
        messageDatas = SocialHelper.listCurrentChatMessage.FindAll(SocialHelper.IsForMe);
        ShowNotice(!IsConnected, messageDatas.Count > 0);
        ShowBlock();
        ShowMessages(true);
    }

    public override void ResetData()
    {
        messageDatas = [];
        ShowMessages(true);
    }

    /// <summary>
    /// Init ignores its argument, so null does for a new start.
    /// </summary>
    public override void TryReConnectToInit() => Init(null);

    protected override void OnCreated()
    {
        scrollMsg.Setup(0, OnGetItemByIndex);
        // Scrolling to the last message by hand also has to hide the button for new messages, not
        // just a click on it.
        scrollMsg.Node.Get<Scroll>()!.Moved.Add(_ => CheckShowNewMsgIndicator());
        btnNewMsg.Node.Active = false;
        btnChat.Clicked.Add(() => OnKeyBoardSubmit(inputChat.Text));
        btnSticker.Clicked.Add(OnClickBtnSticker);
        btnNewMsg.Clicked.Add(GoToEnd);
        inputChat.Submitted.Add(OnKeyBoardSubmit);
        inputChat.Limit = LongestMessage;
        inputChat.Node.Active = Global.enableChat == 1;
        btnSticker.Node.Active = Global.enableChatSticker == 1;
        SetUpRequests();
        EventManager.onGetChatCurrentMsgEvent += OnGetCurrentMsgEvent;
        EventManager.onNewMsgRecieveEvent += OnNewMsgRecieveEvent;
        EventManager.onTeamHasRemoveEvent += OnTeamHasRemoveEvent;
        EventManager.onAcceptItemResultEvent += OnAcceptItemResult;
        EventManager.onGetRequestTimeEvent += OnGetRequestTimeEvent;
    }

    /// <summary>
    /// Mirrors the subscriptions in OnCreated one for one. A handler left behind would keep this
    /// controller referenced and be called after its nodes are gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        EventManager.onGetChatCurrentMsgEvent -= OnGetCurrentMsgEvent;
        EventManager.onNewMsgRecieveEvent -= OnNewMsgRecieveEvent;
        EventManager.onTeamHasRemoveEvent -= OnTeamHasRemoveEvent;
        EventManager.onAcceptItemResultEvent -= OnAcceptItemResult;
        EventManager.onGetRequestTimeEvent -= OnGetRequestTimeEvent;
    }

    // The list.

    void OnGetCurrentMsgEvent(List<MessageData> messages)
    {
        messageDatas = messages.FindAll(SocialHelper.IsForMe);
        ShowNotice(false, true);
        ShowMessages(true);
    }

    /// <summary>
    /// Adds a message, or puts it in place of its older state. An update of entry 15 among 20
    /// leaves the count at 20, so it makes no sound and does not call up the button for new
    /// messages.
    /// </summary>
    void OnNewMsgRecieveEvent(MessageData message)
    {
        if (!SocialHelper.IsForMe(message)) return;
        var isMine = message.user_id == DataLoginUtils.SyncUserId;
        // Stickers and requests for help do not start the pause; the player's own written messages
        // do.
        if (isMine && message is { Kind: MESSAGE_TYPE.CHAT, sticker_id: 0 })
        {
            timeBlockSpamer = TimeUtils.GetStableServerTime().AddSeconds(GameConfigManager.Instance.tableSocial.timeBlockChatMsg);
            ShowBlock();
        }
        // Both are taken before the change: afterwards the last index may belong to the new
        // message, whose row is not shown yet, and a reader at the end would no longer count as
        // being there.
        var (before, wasAtEnd) = (messageDatas.Count, IsAtEnd);
        var older = CanChange(message) ? IndexOf(message.request_id) : -1;
        if (older < 0) messageDatas.Add(message);
        else messageDatas[older] = message;
        ShowMessages(false);
        if (messageDatas.Count > before && Node.ActiveInScene) AudioManager.Instance.PlayMusicNormal(isMine ? TypeAudio.Chat_Send : TypeAudio.Chat_Receive);
        // A reader at the end stays there, and the player's own new message scrolls down from
        // anywhere. Others' messages do not pull a reader away from older ones; the button appears
        // instead.
        if (wasAtEnd || isMine && messageDatas.Count > before) GoToEnd();
        else if (messageDatas.Count > before) btnNewMsg.Node.Active = true;
    }

    void OnTeamHasRemoveEvent(List<int> ids)
    {
        // Select is lazy, so each index is looked up after the removal before it. Indices
        // collected beforehand would be off: with entries 3 and 5 to go, the second sits at 4 once
        // the first is out.
        foreach (var index in ids.Select(IndexOf).Where(index => index >= 0)) messageDatas.RemoveAt(index);
        ShowMessages(false);
    }

    /// <summary>
    /// Gives the first match, or -1 when the entry is not in the list.
    /// </summary>
    int IndexOf(int requestId) => messageDatas.FindIndex(message => message.request_id == requestId);

    /// <summary>What members help with or take from comes again after each of them.</summary>
    static bool CanChange(MessageData message) => message.Kind is MESSAGE_TYPE.HEART or MESSAGE_TYPE.BOOST or MESSAGE_TYPE.COIN or MESSAGE_TYPE.NEW_RESTAURANT;

    void ShowMessages(bool goToEnd)
    {
        noMessages.Active = messageDatas.Count == 0 && IsConnected;
        scrollMsg.SetCount(messageDatas.Count);
        scrollMsg.Redraw();
        if (goToEnd) GoToEnd();
    }

    void GoToEnd()
    {
        scrollMsg.GoTo(messageDatas.Count - 1);
        btnNewMsg.Node.Active = false;
    }

    /// <summary>
    /// An empty list counts as being at the end, so the first message to arrive is scrolled to.
    /// </summary>
    bool IsAtEnd => messageDatas.Count == 0 || scrollMsg.Shown(messageDatas.Count - 1) != null;

    void CheckShowNewMsgIndicator()
    {
        if (IsAtEnd) btnNewMsg.Node.Active = false;
    }

    /// <summary>
    /// Called by the list view for a row. The template depends on the kind and the sender, and Init
    /// fills the row anew.
    /// </summary>
    Node? OnGetItemByIndex(int index)
    {
        if (index < 0 || index >= messageDatas.Count) return null;
        var message = messageDatas[index];
        var row = scrollMsg.NewRow(GetTemplate(message));
        row.Get<MessageItemBase>()!.Init(message);
        return row;
    }

    /// <summary>What others say looks different from what the player says.</summary>
    static string GetTemplate(MessageData message) => message.Kind switch
    {
        MESSAGE_TYPE.GREEN_MSG or MESSAGE_TYPE.MEMBER_JOIN => "msg_green_item",
        MESSAGE_TYPE.YELLOW_MSG or MESSAGE_TYPE.UPGRADE_FULL or MESSAGE_TYPE.MODERATOR_CHANGE => "msg_yellow_item",
        MESSAGE_TYPE.RED_MSG or MESSAGE_TYPE.MEMBER_LEFT => "msg_red_item",
        MESSAGE_TYPE.REQUEST_JOIN => "msg_request_join",
        MESSAGE_TYPE.HEART => "msg_request_live",
        MESSAGE_TYPE.BOOST => "msg_request_boost",
        MESSAGE_TYPE.COIN => "msg_request_coin",
        MESSAGE_TYPE.NEW_RESTAURANT => "msg_res_item",
        _ => message is { sticker_id: not 0, sticker_cate: not 0 } ? "msg_sticker_item" : "msg_chat_item",
    } + (HasSides(message.Kind) && message.user_id != DataLoginUtils.SyncUserId ? "_guest" : "");

    /// <summary>
    /// Values beyond COIN or below CHAT count too: one that GetTemplate does not name gets the chat
    /// or sticker row, which differs by sender. Another member's heart request gives
    /// "msg_request_live_guest", the player's own "msg_request_live".
    /// </summary>
    static bool HasSides(MESSAGE_TYPE kind) => kind is MESSAGE_TYPE.HEART or MESSAGE_TYPE.BOOST or MESSAGE_TYPE.COIN or MESSAGE_TYPE.NEW_RESTAURANT
        or MESSAGE_TYPE.CHAT or > MESSAGE_TYPE.COIN or < MESSAGE_TYPE.CHAT;

    /// <summary>The player helped, or wanted to and could not.</summary>
    void OnAcceptItemResult(MessageData result)
    {
        if (!Node.ActiveInScene) return;
        var index = IndexOf(result.request_id);
        // An entry scrolled out of view has no row to play anything on, so its result passes
        // silently.
        if (scrollMsg.Shown(index) is not { } row) return;
        if (result.msg_error == 1) TipText.Create(row, TipDirection.Up, result.msg, textWidth: TipWidth);
        else row.Get<MessageItemBase>()!.PlayAnimation();
    }

    // Talking.

    void OnKeyBoardSubmit(string msg)
    {
        inputChat.Focus(); // a click on the button has ended the typing
        if (!IsConnected)
        {
            Tip(btnChat.Node, Offline);
            return;
        }
        // ShowBlock hides the button during the pause, but submitting from the input still gets
        // here. The text is kept for later.
        if (InTimeBlockChat()) return;
        AudioManager.Instance.PlaySoundBtn();
        // Filtering comes first, so the checks for emptiness and length judge the text that would
        // be sent.
        msg = WordFilterManager.Replace(msg);
        if (string.IsNullOrWhiteSpace(msg)) Tip(btnChat.Node, "Social/TipText_Chat_Msg_Input");
        else if (msg.Length > LongestMessage) Tip(btnChat.Node, "Social/TipText_Chat_Msg_Long");
        else
        {
            Socket.SendChatMsg(msg);
            // Cleared only after sending; a refused text stays for the player to correct.
            inputChat.Text = "";
            Track("TeamChat");
        }
    }

    /// <summary>Bad words go while they are typed, at the end of a word.</summary>
    protected override void OnFrame()
    {
        // The order of the tests matters: time adds up only with the focus, and goes on adding up
        // until the text ends in a space. After 4 seconds inside one long word, the next space
        // filters at once.
        if (!inputChat.IsFocused || (elapsedFilterTime += Clock.RealDelta) < FILTER_WORD_TIME_INTERVAL || !inputChat.Text.EndsWith(' ')) return;
        elapsedFilterTime = 0;
        inputChat.Text = WordFilterManager.Replace(inputChat.Text);
    }

    bool InTimeBlockChat() => timeBlockSpamer > TimeUtils.GetStableServerTime();

    /// <summary>
    /// Books its own next run as long as the pause lasts, and the run after its end brings the
    /// button back. Unscheduling first keeps a call from Init or from a new message from leaving a
    /// second timer.
    /// </summary>
    void ShowBlock()
    {
        Unschedule(ShowBlock);
        var isBlocked = InTimeBlockChat();
        btnChat.Node.Active = !isBlocked && Global.enableChat == 1;
        btnChatDis.Active = isBlocked;
        if (!isBlocked) return;
        // The cast cuts the fraction off, so 4.6 seconds show as 4. A tick a little under a second
        // keeps the count from skipping numbers.
        var left = (int)(timeBlockSpamer - TimeUtils.GetStableServerTime()).TotalSeconds;
        txtChatDis.SetTextI18n("Social/CHAT_TIME", new Dictionary<string, string> { ["TIME"] = DataUtils.Key(left) });
        Schedule(ShowBlock, Tick);
    }

    void OnClickBtnSticker()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The popup reports no choice; SendSticker runs when it hides and looks for one.
        if (!IsConnected) Tip(btnSticker.Node, Offline);
        else PopupManager.Instance.OpenPopupWindows(Stickers, onHideCallBack: SendSticker);
    }

    void SendSticker()
    {
        if (SocialStickerController.selectedSocialSticker is not { } sticker) return;
        // Asked again because the connection may have gone while the popup was open.
        if (!IsConnected) Tip(btnSticker.Node, Offline);
        else
        {
            Socket.SendStickerMsg(sticker, SocialStickerController.selectedStickerCate);
            Track("TeamChatSticker", ("sticker_id", sticker.id), ("sticker_cate", SocialStickerController.selectedStickerCate));
        }
        // Without this, closing the popup next time without a choice could send the same sticker
        // again.
        SocialStickerController.Reset();
    }

    static void Tip(Node above, string term) => TipText.Create(above, TipDirection.Up, term, textWidth: TipWidth);

    /// <summary>
    /// Adds the player and the team to each event. Names beginning with "TeamAsk" carry the player
    /// as "user_id_req", others as "user_id"; a value passed in under the same key would replace
    /// it.
    /// </summary>
    static void Track(string name, params ReadOnlySpan<(string Name, int Value)> values)
    {
        Dictionary<string, object?> all = new()
        {
            [name.StartsWith("TeamAsk", StringComparison.Ordinal) ? "user_id_req" : "user_id"] = DataLoginUtils.SyncUserId, ["team_id"] = SocialManager.GetMyTeamData2().id,
        };
        foreach (var (key, value) in values) all[key] = value;
        GameAnalyticManager.TrackEvent(name, all);
    }
}

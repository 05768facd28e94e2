/*
 * Runs the search in static methods, so that it needs no open screen. SetupSearching sets the
 * state, drops the old match and asks either BotHandler or the server, whose answers pass through
 * TakeOpponent to OnFoundOpponent. That accepts an opponent only in the Searching state, stores
 * the match and swaps the search listeners for the battle setup. The battle screen then follows
 * this one if it shows; otherwise a popup step is queued on the map.
 */
namespace EventRace1vs1;

/// <summary>Looks for an opponent. The search goes on when the screen is closed.</summary>
public sealed class UIEventRace1vs1Searching : UIRaceScreen
{
    const string Error = "ERROR", WonTooOften = "PLAYER_WON_5_TIMES";

    /// <summary>
    /// Closing does not clear it, so read it through Instance, which checks that the screen is
    /// alive.
    /// </summary>
    static UIEventRace1vs1Searching? instance;

    static UIEventRace1vs1Searching() => StageHost.Stopped += () => instance = null;

    /// <summary>The screen, while it shows.</summary>
    public static UIEventRace1vs1Searching? Instance => instance.IsAlive() ? instance : null;

    public override void UpdateUI()
    {
        instance = this;
        base.UpdateUI();
        // The && binds first: a search starts from Init, or when the race is not joined and no
        // search is running. Reopening the screen during a search does not start a second one.
        if (EventManager.State == Race1vs1State.Init || !EventManager.GetRaceEvent().IsJoin && EventManager.State != Race1vs1State.Searching) SetupSearching();
        opponent.ShowNobody();
    }

    public static void SetupSearching()
    {
        EventManager.SetState(Race1vs1State.Searching);
        EventManager.ForgetMatch();
        if (EventManager.IsBotMode)
        {
            BotHandler.FindOpponent();
            return;
        }
        // A reconnect during a search comes here again, so the old listeners go first. Subscribing
        // before the emit keeps a quick answer from being missed.
        SocketService.Instance.Unsubscribe_Search();
        SocketService.Instance.Subscribe_Search(OnSearchResulted, answer => TakeOpponent(answer.data));
        SocketService.Instance.EmitStartSearch(EventManager.GetRaceEvent().eventID);
    }

    static void OnSearchResulted(GameSocketResultData<FoundMatch> answer)
    {
        if (answer.data is not { msg: { } msg }) return;
        if (msg is not (Error or WonTooOften))
        {
            TakeOpponent(answer.data);
            return;
        }
        // Close skips the message that the search continues, which OnClickBtnClose shows in the
        // Searching state.
        Instance?.Close();
        MapController.Instance?.WhenFree(() =>
        {
            if (msg == Error) UIUtils.UnexpectErrorNotice();
            else UIUtils.ShowMsgBox(new() { title = "Event/race1vs1_over_won_title", message = "Event/race1vs1_over_won_content", yesText = "OK" });
        });
        EventManager.ResetMatch();
    }

    /// <summary>An answer without an opponent means that the server is still looking.</summary>
    static void TakeOpponent(FoundMatch? match)
    {
        if (match is not { list_members: { } members, group_id: { Length: > 0 } group }) return;
        // Find gives 0 when there is no other member. For the player 7, the list 7, 12 gives 12,
        // while 7 alone gives 0 and the search goes on.
        var id = members.Find(member => member != DataLoginUtils.SyncUserId);
        if (id > 0) OnFoundOpponent(id, group);
    }

    public static void OnFoundOpponent(int opponentID, string group_id)
    {
        // Two server events can bring an opponent. The first moves the state on, and a second one
        // stops here.
        if (EventManager.State != Race1vs1State.Searching) return;
        EventManager.SetState(Race1vs1State.FoundOpponent);
        EventManager.SetOpponentID(opponentID);
        EventManager.SetGroupID(group_id);
        EventManager.GetRaceEvent().IsJoin = true;
        SocketService.Instance.Unsubscribe_Search();
        BattlingHandler.SetupStateBattling();
        // The race may have ended on the screen or during the search: the match belongs to the next one.
        if (!EventManager.GetRaceEvent().IsTimeValidate()) EventManager.FetchEvent();
        if (Instance is { } screen)
        {
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Race_Versus);
            screen.GoOnWith(next => MapController.OpenOrGoOn(EventManager.Battling, next));
        }
        else
        {
            EventManager.needToShowBattlingPopupWhenFoundOpponent = GameUtils.IsAwayFromKitchens ? 1 : 2;
            MapController.Instance?.WhenFree(EventManager.CanAutoPopupBattling(null));
        }
    }

    public override void OnClickBtnClose()
    {
        if (EventManager.State != Race1vs1State.Searching) base.OnClickBtnClose();
        else GoOnWith(next => UIUtils.ShowMsgBox(
            new() { title = "Event/searching_continued", message = "Event/race1vs1_continued_content", yesText = "OK" }, onHide: next));
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    void Close() => base.OnClickBtnClose();

    /// <summary>Whoever was found has a match at once, which the chain's next steps show.</summary>
    public static Action CanAutoPopupFoundOpponent(Action? next) => () => next?.Invoke();
}

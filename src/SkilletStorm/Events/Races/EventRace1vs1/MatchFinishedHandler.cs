/*
 * Ends the match: Finished is set first, since IsFinishedAndMeWin holds in no other state, and the
 * popup comes last.
 */
namespace EventRace1vs1;

public static class MatchFinishedHandler
{
    public static void TriggerFinish()
    {
        EventManager.SetState(Race1vs1State.Finished);
        SocketService.Instance.Unsubscribe_Battling();
        EventManager.CheckAndLoadCachedOpponentMemberData();
        EventManager.CheckAndShowPopupMatchOver();
    }
}

using Hearthkit;

namespace SkilletStorm;

/// <summary>Signs the player in and keeps the save on the server. While it is off, the save stays on the device.</summary>
public sealed partial class APIServerManager : SingletonTiny<APIServerManager>
{
    /// <summary>Goes on with the start once the player has chosen between two saves; nothing while there is no choice to make.</summary>
    public Action? doChooseDataCb;

    public bool IsChooseData => doChooseDataCb != null;

    public void InvokeDoChooseData()
    {
        var choice = doChooseDataCb;
        doChooseDataCb = null;
        choice?.Invoke();
    }

    /// <summary>Signs in as last time. The login events tell the result; without a server there is none.</summary>
    public void DoLogin()
    {
    }

    /// <summary>Links the account. An event without a result says that it did not happen.</summary>
    public void LoginByFacebook() => TellNoLogin();

    public void LoginByApple() => TellNoLogin();

    static void TellNoLogin() => Tween.Delay(0, () => EventManager.RaiseAfterLoginEvent(null, true)).InRealTime();

    /// <summary>Leaves the account. Nobody is in one while there is no server.</summary>
    public void DoLogOut()
    {
    }
}

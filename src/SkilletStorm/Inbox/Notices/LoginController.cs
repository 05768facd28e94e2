using QX.Tools;

namespace SkilletStorm;

/// <summary>One button for the account: in or out. The first login brings a gift.</summary>
public sealed class LoginController : UIPopWindows
{
    [FromTemplate] Button btnFacebook = null!;
    [FromTemplate] Label txtFacebook = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        EventManager.onAfterLoginEvent += OnLoginSucess;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventManager.onAfterLoginEvent -= OnLoginSucess;
    }

    public override void InitBtnEvents() => Init();

    public void Init()
    {
        var isIn = DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK;
        txtFacebook.SetTextI18n(isIn ? "UISetting/LOG_OUT" : "UISetting/LOG_IN");
        btnFacebook.Clicked.Clear();
        btnFacebook.Clicked.Add(isIn ? OnClickLogOut : OnClickBtnFacebook);
    }

    static bool IsOnline()
    {
        if (GameUtils.HasInternet()) return true;
        UIUtils.NoInternetNotice();
        return false;
    }

    public void OnClickBtnFacebook()
    {
        if (IsOnline()) APIServerManager.Instance.LoginByFacebook();
    }

    public void OnClickLogOut()
    {
        if (!IsOnline()) return;
        OnClickBtnClose();
        APIServerManager.Instance.DoLogOut();
    }

    public void OnLoginSucess(APIResultBase? result, bool loginCloud)
    {
        if (!loginCloud) return;
        if (result is not APILoginResult login || !login.IsSucessRequest())
        {
            OnClickBtnClose();
            return;
        }
        Init();
        if (login.firstLoginCloud == 1 && GameConfigManager.Instance.tableGlobal.reward_tut_login is { } gift) TakeGift(gift);
        else OnClickBtnClose();
    }

    /// <summary>It comes out of the button that was pressed.</summary>
    void TakeGift(GameRewards gift)
    {
        var route = new RouteSetup(btnFacebook.Node.WorldPosition.Flat(), Vector2.Zero, new ScaleSetup(0.5f, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE);
        UIUtils.CreateGiftBox(route, gift, null, () =>
        {
            if (this.IsAlive()) OnClickBtnClose();
        }, true, false, analyticDatas: new() { ["change_type"] = "LOGIN", ["location"] = "MAP" }, boxType: BoxType.Event).SetupBoxTypeEvent(BoxTypeEvent.Box_3);
    }
}

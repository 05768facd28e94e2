namespace Gameplay;

// The restaurant closes; a rule was broken.
public sealed partial class UIManager
{
    const float NoticeTime = 0.3f, BannerStays = 2;

    Tween? tweenHideCloseBanner, tweenCloseDropDown;
    bool canShowCloseBubble = true;

    /// <summary>The goal is reached and the last customers are here.</summary>
    public void ActiveCloseDropDown(bool active)
    {
        if (configs?.closeDropDown is not { } notice || notice.Active == active) return;
        tweenCloseDropDown.Kill();
        if (!canShowCloseBubble) return;
        notice.Active = active;
        if (active) tweenCloseDropDown = PopUp(notice);
    }

    static Tween PopUp(Node notice)
    {
        notice.LocalScale = new(0.8f);
        return notice.ScaleTo(NoticeTime, 1).Eased(Ease.InOutBack).InRealTime();
    }

    /// <summary>The last customers are here and the goal is not reached yet.</summary>
    /// <param name="textMulti">A term.</param>
    public void ActiveCloseBanner(bool active, string textMulti)
    {
        if (configs?.closedGo is not { } banner || banner.Active == active) return;
        tweenHideCloseBanner.Kill();
        Tween.KillAll(banner);
        banner.Active = active;
        if (!active) return;
        configs.txtClosed.Text = SkilletStorm.I18nExtension.GetTextI18n(textMulti);
        PopUp(banner);
        tweenHideCloseBanner = new Sequence().Wait(NoticeTime + BannerStays).Then(banner.ScaleTo(NoticeTime, 0.8f)).Call(() => banner.LocalScale = Vector3.Zero)
            .InRealTime().For(banner);
    }

    public void SetCanShowCloseBubble(bool can) => canShowCloseBubble = can;

    public void ResetShowCloseBubble()
    {
        ActiveCloseBanner(false, "");
        ActiveCloseDropDown(false);
        canShowCloseBubble = true;
    }

    /// <summary>The top bar turns red and trembles.</summary>
    public void ShakeWholeTopbarEffect()
    {
        if (configs?.bgRootGo is not { } bar) return;
        supporter?.SetBackgroundColor(true);
        Tween.KillAll(bar);
        bar.AnchorOffset = Vector2.Zero;
        bar.MoveAnchored(0.07f, 20).Loop(12, back: true).InRealTime().OnDone(() => supporter?.SetBackgroundColor(false));
    }

    /// <summary>The broken rule is crossed out by its own icon: it pulses.</summary>
    public void SetGameplayIconFail(PREVIOUS_GAMEPLAY_STATE state)
    {
        var rule = state switch { PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED => 0, PREVIOUS_GAMEPLAY_STATE.BURNT => 1, PREVIOUS_GAMEPLAY_STATE.TRASHED => 2, _ => -1 };
        if (rule >= 0) configs?.gameplayIcons[rule].Node.ScaleTo(0.15f, 1.3f).Loop(6, back: true).InRealTime();
    }
}

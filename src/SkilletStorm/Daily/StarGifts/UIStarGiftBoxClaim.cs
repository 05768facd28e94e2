using Gameplay;

namespace SkilletStorm;

/// <summary>Flies the star of a won level to the bar of gifts. The very first one stays, and tells what stars are good for.</summary>
public sealed class UIStarGiftBoxClaim : UIPopWindows
{
    const float StarWaits = 0.5f, StarFlies = 0.7f, StarTurns = 2, Rests = 0.5f;

    [FromTemplate] Node objMove = null!, iconStar = null!, flareStar = null!, objTut = null!;
    [FromTemplate] Image veilTut = null!;
    [FromTemplate] Button btnTut = null!;

    bool isHasTut, flyFinish;

    static StarGiftBoxController Widget => StarGiftBoxController.Instance;

    public static bool IsFirstStar =>
        GameplayManager.CurrentRestaurant == 1 && DataManager.GetInstance().GetRestaurantLevels(1) == 1 && GameUtils.GetDataRest(1).Stars == 1;

    public void SetStartPos(Vector3 position) => objMove.WorldPosition = position;

    public override void OnShowAnimation() { }

    public override void HideAnimationSound() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnTut.Clicked.Add(OnClickBtnTut);
    }

    /// <summary>However it ends, the bar must not stay in front of other popups.</summary>
    protected override void OnDestroyed()
    {
        if (isHasTut && Widget.IsAlive()) Widget.HideTutFocus();
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        isHasTut = objTut.Active = btnTut.Node.Active = IsFirstStar;
        if (isHasTut)
        {
            Widget.ShowTutFocus();
            Veil.Come(veilTut, FadeBlur);
        }
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        iconStar.LocalScale = Vector3.Zero;
        iconStar.ScaleTo(StarWaits, 1).Eased(Ease.OutBack).InRealTime();
        iconStar.TurnBy(StarTurns, 360).After(StarWaits).InRealTime();
        new Sequence().Wait(StarWaits).Then(objMove.MoveWorld(StarFlies, Widget.GetStarPos()).Eased(Ease.InOutQuad)).Call(Land).Wait(Rests)
            .For(this).InRealTime().OnDone(() =>
            {
                flyFinish = true;
                if (!isHasTut) OnClickBtnClose();
            });
    }

    void Land()
    {
        (flareStar.Active, iconStar.Active) = (true, false);
        if (!Widget.IsAlive()) return;
        Widget.SetCurrentStar();
        Widget.ShowFxStarClaim();
    }

    /// <summary>Whoever does not wait for the star does not need the lesson.</summary>
    public void OnClickBtnTut()
    {
        Veil.Hide(objTut);
        isHasTut = false;
        if (Widget.IsAlive()) Widget.HideTutFocus();
        if (flyFinish) OnClickBtnClose();
    }
}

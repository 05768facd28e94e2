using Gameplay;

namespace SkilletStorm;

// What else can fly from the win screen to its place on the map, for a template whose motions call it.
public sealed partial class UIGameWinFx
{
    const float StraightSeconds = 0.5f, ANIMATION_KEY_DURATION = 0.7f, ShrinkSeconds = 0.7f, STAR_TARGET_SIZE = 0.3f, KEY_TARGET_SIZE = 0.4f;

    [FromTemplate] Node starFly = null!, keyFly = null!, knifeFly = null!;
    [FromTemplate] Particles particleLanding = null!;

    /// <summary>To the level that was won; after a replay that is the button of the next.</summary>
    [FromTemplate] public void PlayStarAnimation()
    {
        var level = UISelectLevel.Instance.LastWon;
        Fly(starFly, starRoot, 360, STAR_TARGET_SIZE, Straight(level), () =>
        {
            if (uiGameWin.IsReplayLevel) UISelectLevel.Instance.SetUpSelectLevel();
            Bounce(level);
        });
    }

    [FromTemplate] public void PlayKnifeAnimation()
    {
        if (WorldMapUIController.Instance?.GetEventChampionController()?.ButtonChampion.Button is { } tournament)
            Fly(knifeFly, knifeRoot, 360, STAR_TARGET_SIZE, Straight(tournament.Node), () => knifeRoot.Active = false);
    }

    [FromTemplate] public void PlayKeyAnimation()
    {
        var gate = UISelectLevel.Instance.itemLevelKey.Node;
        Fly(keyFly, keyRoot, -360, KEY_TARGET_SIZE, key => key.Follow(ANIMATION_KEY_DURATION, Wave(key.WorldPosition, gate.WorldPosition), gate), () =>
        {
            UISelectLevel.Instance.RunEffectAddKey2();
            Bounce(gate);
        });
    }

    [FromTemplate] public void ShowLuckyBox() => LuckyBox.Show(coinRoot);

    /// <summary>In the place of the coins' flight.</summary>
    [FromTemplate] public void CountCoinsAndEnd() =>
        Tween.Count(CountSeconds, 0, GameplayManager.Coin, shown => txtCoin.Text = "+" + shown.ToShown()).For(this).InRealTime().Finally(() =>
        {
            if (this.IsAlive()) Run(CoWaitEnd());
        });

    static Func<Node, Tween> Straight(Node target) => thing => thing.MoveWorld(StraightSeconds, target);

    static void Bounce(Node node) => node.ScaleTo(0.1f, node.LocalScale + new Vector3(0.2f)).Loop(2, back: true);

    /// <param name="group">Where it sets off; that fades.</param>
    /// <param name="spin">Degrees in a second.</param>
    void Fly(Node thing, Node group, float spin, float endSize, Func<Node, Tween> way, Action onLanded)
    {
        (thing.Active, thing.LocalScale, thing.WorldPosition) = (true, Vector3.One, group.WorldPosition);
        group.GetOrAdd<Group>().FadeTo(FadeSeconds, 0);
        thing.ScaleTo(ShrinkSeconds, endSize);
        thing.TurnBy(1, spin).Eased(Ease.Linear);
        way(thing).Eased(Ease.Linear).OnDone(() =>
        {
            (thing.Active, particleLanding.Node.Active, particleLanding.Node.WorldPosition) = (false, true, thing.WorldPosition);
            particleLanding.Play();
            AudioManager.Instance?.PlayMusicNormal(TypeAudio.Win_Star_Key_FX);
            onLanded();
        });
    }
}

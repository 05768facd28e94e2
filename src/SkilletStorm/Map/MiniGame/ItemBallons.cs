namespace SkilletStorm;

/// <summary>A balloon of the party. What it holds shows when it is popped.</summary>
public sealed class ItemBallons : Component
{
    const float Top = 400, ShowSeconds = 0.3f, StaySeconds = 2, Sway = 6;
    static readonly Vector2 halfPrize = new(100);

    [FromTemplate] Button ballonsObj = null!;
    [FromTemplate] Sprite look = null!;
    [FromTemplate] Node rewardObj = null!;
    [FromTemplate] Particles effectball = null!;
    [FromTemplate] Image imgIconCoin = null!;
    [FromTemplate] Label txtNumReward = null!;

    MiniGameController? minigameControll;
    Tween? rise;
    bool isBallCenter;

    protected override void OnCreated()
    {
        ballonsObj.Node.Get<Image>()!.Sprite = look;
        ballonsObj.Clicked.Add(OnTapItem);
    }

    /// <summary>One after the other they make a small tune, and none cuts the one before.</summary>
    static readonly TypeAudio[] pops = [TypeAudio.Sound_Ballon, TypeAudio.Sound_Ballon2, TypeAudio.Sound_Ballon3, TypeAudio.Sound_Ballon4];

    /// <summary>In the middle, until the player starts the game with it.</summary>
    public void Wait(MiniGameController game) => (minigameControll, isBallCenter) = (game, true);

    public void Rise(MiniGameController game, float seconds)
    {
        minigameControll = game;
        rise = Node.MoveAnchored(seconds, y: Top + Screen.More.Y).Eased(Ease.Linear).InRealTime().OnDone(() => Node.Destroy());
        ballonsObj.Node.LocalAngle = -Sway;
        ballonsObj.Node.TurnTo(0.8f, Sway).Eased(Ease.InOutQuad).Loop(-1, true).InRealTime();
    }

    public void OnTapItem()
    {
        if (minigameControll is not { isEndMiniGame: false } game || !ballonsObj.Interactable) return;
        ballonsObj.Interactable = false;
        var prize = game.TakePrize();
        txtNumReward.Text = "+" + prize.quantity.ToShown() + ((REWARD_TYPE)prize.type == REWARD_TYPE.HEART ? "s" : "");
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(prize, false), sprite => imgIconCoin.Sprite = sprite);
        AudioManager.Instance.PlayMusicNormal(pops[(game.Popped - 1) % pops.Length]);
        rise.Kill();
        ballonsObj.Node.Active = false;
        effectball.Node.Active = rewardObj.Active = true;
        Node.Index = int.MaxValue; // the balloons below rise behind the prize
        // A balloon can be popped while half of it is out of sight.
        rewardObj.WorldPosition = Screen.ToWorld(Vector2.Clamp(Screen.FromWorld(rewardObj.WorldPosition), halfPrize, Screen.Area.Size - halfPrize));
        rewardObj.LocalScale = new(0, 0, 1);
        rewardObj.ScaleTo(ShowSeconds, 1).Eased(Ease.OutBack).InRealTime();
        Tween.Delay(StaySeconds, () => Node.Destroy()).InRealTime().For(this);
        if (isBallCenter) game.Begin();
    }
}

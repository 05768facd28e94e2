using System.Collections;
using System.Globalization;
using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The party before a new restaurant opens: balloons rise, and each one that the player pops holds something. The first of them starts the
/// game. At the end a chest has it all, and never too little.
/// </summary>
public sealed partial class MiniGameController : UIPopWindows
{
    public const string Template = "Prefabs/UI/Map/UIMiniGame", keySavePlayedMinigameInRes = "keySavePlayedMinigameInRes";
    const int Hurry = 5, Nudge = 80;
    const float SoonestStart = 0.1f, LatestStart = 1.5f, BalloonsFade = 0.3f, ChestAfter = 1;

    [FromTemplate] List<ItemBallons> listBalloons = [];
    [FromTemplate] List<Node> spawn = [];
    [FromTemplate] Node parentBallon = null!, bubbleMini = null!, contenMinigame = null!;
    [FromTemplate] ItemBallons ballCenter = null!;
    [FromTemplate] Label txtTimeMini = null!, txtTileRest = null!;

    /// <summary>What balloons can hold: how much each, how many of them at most, and the bounds of the sum.</summary>
    (REWARD_TYPE Type, int Amount, int Most, int LeastSum, int MostSum)[] kinds = [];
    readonly int[] popped = new int[4];
    ItemMiniGame row = new();
    int timeMiniGame, numCount, nextRestaurant;

    static MiniGameController() => StageHost.Stopped += () => Instance = null;

    /// <summary>There is one while the game is open.</summary>
    public static MiniGameController? Instance { get; private set; }

    public bool isEndMiniGame { get; private set; }

    /// <summary>The row of the restaurant that was finished, or else that of the first one.</summary>
    static ItemMiniGame? RowOf(int restaurant) => GameConfigManager.Instance.talbeMiniGame.listItemMini is not { } rows ? null
        : rows.Find(row => row.id_map == restaurant) ?? rows.Find(row => row.id_map == 1);

    /// <summary>Plays it for the restaurant that the map shows.</summary>
    /// <param name="onDone">When the chest is taken; at once when there is no game.</param>
    public static void Open(Action onDone)
    {
        if (RowOf(GameplayManager.CurrentRestaurant) != null) MapController.OpenOrGoOn(Template, onDone, onShown: () => Instance?.ShowLesson());
        else
        {
            APIItemMapSupport.SetKeyClaimGiftUnlockRest(GameplayManager.CurrentRestaurant);
            onDone();
        }
    }

    void ShowLesson()
    {
        if (Popped == 0 && contenMinigame.Active && TutorialMapManager.Instance.CheckHasTutByKeyTutAndNotFinish("tapball_minigame"))
            TutorialMapManager.Instance.ActiveTutorial();
    }

    static REWARD_TYPE BoosterOf(ItemMiniGame row) => (REWARD_TYPE?)row.ratioBoost.Find(boost => boost.ratio >= 1)?.type ?? REWARD_TYPE.FLASH_FRY;

    public override void OnShow()
    {
        base.OnShow();
        Instance = this;
        var restaurant = GameplayManager.CurrentRestaurant;
        nextRestaurant = APIItemMapSupport.GetRestUnlockByIdRest(restaurant);
        row = RowOf(restaurant)!;
        kinds =
        [
            (REWARD_TYPE.COIN, row.rewardCoin, int.MaxValue, row.rewardCoinMin, row.rewardCoinMax),
            (REWARD_TYPE.GEM, row.rewardGem, row.numball_Gem, row.rewardGemMin, row.rewardGemMax),
            (REWARD_TYPE.HEART, row.rewardHeart, row.numball_Heart, row.rewardHeartMin, row.rewardHeartMax),
            (BoosterOf(row), 1, row.numball_Boost, row.rewardBoostMin, row.rewardBoostMax),
        ];
        timeMiniGame = (int)row.time_play;
        txtTileRest.SetTextI18n("Map/PARTY_TITLE", new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(nextRestaurant) });
        ShowTime();
        ballCenter.Wait(this);
        UITopbarManager.Instance?.ShowTopBarCustom(false, false, false, false, true, false, true, nextRestaurant, false);
        AudioManager.Instance.PauseMusicSingle(TypeAudio.Music_Map);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Music_Minigame);
    }

    void ShowTime() => txtTimeMini.Text = timeMiniGame.ToString(CultureInfo.InvariantCulture) + "s";

    public int Popped => popped.Sum();

    /// <summary>The player has popped a balloon.</summary>
    /// <returns>What was in it.</returns>
    public GameRewardItem TakePrize()
    {
        var kind = Chance.Int(0, popped[^1] < kinds[^1].Most ? kinds.Length : kinds.Length - 1);
        if (popped[kind] >= kinds[kind].Most) kind = 0;
        popped[kind]++;
        return new() { type = (int)kinds[kind].Type, quantity = kinds[kind].Amount };
    }

    public void FinishTutorialMini() => ballCenter.OnTapItem();

    /// <summary>The first balloon has gone.</summary>
    public void Begin()
    {
        bubbleMini.Active = false;
        Settings.Set(keySavePlayedMinigameInRes + DataUtils.Key(GameplayManager.CurrentRestaurant), 1);
        this.InvokeRepeatingSafe(Tick, 1, 1);
        this.InvokeRepeatingSafe(SendBalloons, 0, row.spwan_rate);
    }

    void Tick()
    {
        if (isEndMiniGame) return;
        timeMiniGame--;
        ShowTime();
        if (timeMiniGame == Hurry)
        {
            txtTimeMini.Color = Color.FromHex("F04B36");
            txtTimeMini.Node.Get<Outline>()!.Color = Color.White;
            txtTimeMini.Node.ScaleTo(0.5f, 1.3f).Loop(-1, true).InRealTime();
        }
        if (timeMiniGame > 0) return;
        isEndMiniGame = true;
        txtTimeMini.SetTextI18n("Map/PARTY_OVER");
        parentBallon.GetOrAdd<Group>().FadeTo(BalloonsFade, 0).InRealTime().OnDone(() => parentBallon.Active = false);
        Tween.Delay(ChestAfter, FinishGame).InRealTime().For(this);
    }

    /// <summary>One from each place, a little apart in time and place.</summary>
    void SendBalloons()
    {
        if (isEndMiniGame) return;
        foreach (var place in spawn) Run(SendLater(place, SoonestStart + Chance.Float() * (LatestStart - SoonestStart)));
    }

    IEnumerator SendLater(Node place, float delay)
    {
        yield return Wait.RealSeconds(delay);
        if (isEndMiniGame || listBalloons.Count == 0) yield break;
        var balloon = listBalloons[numCount].Node.Copy(parentBallon);
        numCount = (numCount + 1) % listBalloons.Count;
        balloon.AnchorOffset = place.AnchorOffset + new Vector2(Chance.Int(-Nudge, Nudge), -Screen.More.Y);
        balloon.Active = true;
        balloon.Get<ItemBallons>()!.Rise(this, row.time_ball - 1 + 2 * Chance.Float());
    }

    void FinishGame()
    {
        contenMinigame.Active = false;
        AudioManager.Instance.StopMusicSingle(TypeAudio.Music_Minigame);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Congrat2);
        var rewards = kinds.Select((kind, index) => new GameRewardItem
        {
            type = (int)kind.Type, resId = nextRestaurant,
            quantity = Math.Clamp(kind.Amount * popped[index], kind.LeastSum, Math.Max(kind.LeastSum, kind.MostSum)),
        }).ToList();
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(GameplayManager.CurrentRestaurant); // not before: a party that was cut short comes again
        UIUtils.CreateChest(new(rewards, nameof(EVENT_NAME.MINI_GAME))
        {
            Chest = ChestType.Special, Restaurant = nextRestaurant, UpdateImmediately = true, OnTaken = OnClaimed,
        }).SetActiveTextResName(false);
    }

    void OnClaimed()
    {
        if (!this.IsAlive()) return;
        UITopbarManager.Instance?.UpdateTopBarState();
        AudioManager.Instance.UnPauseSingleAudio(TypeAudio.Music_Map);
        Instance = null;
        base.OnClickBtnClose();
    }

    /// <summary>Nobody leaves a party before the presents.</summary>
    public override void OnClickBtnClose() { }

    public override void OnClickBtnOutSide() { }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }
}

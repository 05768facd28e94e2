namespace SkilletStorm;

// The boxes out of which rewards fly. They are no popups: they lie above all of them and end by themselves.
public static partial class UIUtils
{
    const string GameReward = "Prefabs/UI/Common/UIGameReward";

    static readonly List<GameRewardController> gameRewardControllers = [];

    static GameRewardController? prepared;

    static UIUtils() => StageHost.Stopped += () =>
    {
        gameRewardControllers.Clear();
        prepared = null;
    };

    /// <summary>
    /// Opens a box. From this call on its rewards are the player's, whatever becomes of the box, the scene or the game, so the caller
    /// ticks them off in the same step.
    /// </summary>
    public static GameRewardController CreateGiftBox(RewardBox gift)
    {
        var box = MakeBox(gift);
        if (gift.CollectSeconds > 0) EffectUtils.CreatGameRewardAutoCollect(gift.CollectSeconds, null, box.OnStartEffect);
        else box.OnStartEffect();
        return box;
    }

    public static GameRewardController CreateChest(RewardBox gift) => CreateGiftBox(gift with { Type = BoxType.Chest });

    /// <summary>For the packs of the shop.</summary>
    public static GameRewardController CreateGiftBoxIAP(RewardBox gift) => CreateGiftBox(gift with { IsPack = true });

    /// <summary>Makes a box ready, which <see cref="PlayGiftBox"/> starts.</summary>
    public static GameRewardController CreateGiftBoxNoneActive(RewardBox gift)
    {
        prepared = MakeBox(gift);
        if (!UITopbarManager.IsInstanced) return prepared;
        UITopbarManager.Instance.ShowTopBarCustom(true, true, false, true, true, false, true, gift.Restaurant, false);
        UITopbarManager.Instance.HideTopbarMap();
        return prepared;
    }

    public static void PlayGiftBox()
    {
        if (prepared.IsAlive()) prepared.OnStartEffectNoneActive();
        prepared = null;
    }

    /// <summary>
    /// Ends all boxes without calling those who wait for them. What the save owes is paid at once: their rewards, or, when another save
    /// has just been taken, what lay in the boxes of that one.
    /// </summary>
    public static void ClearAllGiftBox()
    {
        foreach (var box in gameRewardControllers.ToArray())
            if (box.IsAlive()) box.Dispose();
        GameRewardController.CreditLeftOver();
    }

    public static bool AnyGiftBoxActive() => gameRewardControllers.Exists(box => box.IsAlive() && box.Node.Active);

    /// <summary>The box calls it when it closes.</summary>
    public static void RemoveGiftBox(GameRewardController component) => gameRewardControllers.Remove(component);

    static GameRewardController MakeBox(RewardBox gift)
    {
        var template = Content.Get<Node>(GameReward) ?? throw new InvalidDataException($"The build has no template \"{GameReward}\"");
        var copy = template.Copy(PopupManager.Instance.uiCanvas!.Node);
        Reset(copy);
        var box = copy.Get<GameRewardController>() ?? throw new InvalidDataException($"\"{GameReward}\" has no {nameof(GameRewardController)}");
        box.Hold(gift);
        gameRewardControllers.Add(box);
        return box;
    }
}

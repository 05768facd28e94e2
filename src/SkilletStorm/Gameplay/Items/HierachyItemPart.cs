using Hearthkit;

namespace Gameplay;

/// <summary>
/// One place of a kitchen item. The running animation, or the picture shown of a collection, names its state;
/// a part with a plain picture has none.
/// </summary>
public sealed partial class HierachyItemPart
{
    public readonly Node go;
    public readonly SpineController? animation;
    public readonly HierachyItem item;

    public HierachyItemPart(Node go, HierachyItem item, int siblingIndex, bool notSetToSetupPoseWhenPlayAnim)
    {
        (this.go, this.item, SiblingIndex) = (go, item, siblingIndex);
        fullScale = go.LocalScale;
        if (go.Get<Skeleton>() is not { } skeleton) return;
        if (!skeleton.Enabled) throw new InvalidDataException($"{go.Name}: its skeleton is switched off; switch it on and build the bundle anew");
        skeleton.Hits = false;
        animation = new(skeleton, SPINE_TAG.GAMEPLAY) { NotSetToSetupPose = notSetToSetupPoseWhenPlayAnim, IsLevelRunning = static () => GameplayManager.LevelStarted };
        ConfigsManager.Instance.UpdateLevelsSpineTimescale(item, animation, item.Name);
        if (GameplayManager.IsEndless) GameplayDataManager.Instance.UpdateTimeBurnInEndless(item, animation);
        item.RegisterTimescaleOnStartAnimation(animation);
    }

    /// <summary>Its place within the item.</summary>
    public int SiblingIndex { get; }
    public string Name => item.Name;
    public int UpgradeIndex => item.UpgradeIndex;
    public Node? Parent => go.Parent;
    public Vector3 ServeStartWorldPosition => item.ServeStartWorldPosition(this);

    /// <summary>Null unless the item is a collection.</summary>
    public ImageCollection? ImageCollection { get; private set; }
    public HeatTimer? HeatTimer { get; set; }

    public bool IsActive => go.Active;

    /// <summary>When it was last shown or changed, in ticks of the true time; one that never was counts as changed just now.</summary>
    public long AfterActiveOrChangeStateTick { get; private set; } = long.MaxValue;
    internal static long NowTick => (long)(Clock.Real * TimeSpan.TicksPerSecond);

    /// <summary>With events the item hears of it before it happens.</summary>
    public void SetActive(bool active, bool withEvents)
    {
        if (withEvents)
        {
            if (active) item.OnBeforeActive(this);
            else item.OnBeforeInactive(this);
        }
        go.Active = active;
        CancelLeanDelayBurnt();
        if (active) AfterActiveOrChangeStateTick = NowTick;
    }

    /// <summary>The item hears when animations start and end. A picture collection does both at once.</summary>
    public void RegisterEvents()
    {
        if (ImageCollection != null)
        {
            ImageCollection.AddOnChangeStateAction(() =>
            {
                item.AnimationState_Start(this, null);
                item.AnimationState_Complete(this, null);
            });
            return;
        }
        animation?.AddStartAction(run => item.AnimationState_Start(this, run));
        animation?.AddCompleteAction(run => item.AnimationState_Complete(this, run));
    }

    public void UpdateSprite(Sprite? sprite)
    {
        if (go.Get<Image>() is { } image) image.Sprite = sprite;
    }

    public void GenerateImageColllection(List<CollectionItemPieceInfo> pieces, Dictionary<string, bool[]> states) =>
        ImageCollection = new(go, pieces, states);
}

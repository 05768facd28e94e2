/*
 * Builds a kitchen item from its restaurant records and passes events to the rules that those
 * records list. The constructor makes the parts, then walks the component list so that rules can
 * add their handlers to the shared delegates, and connects the parts last, because the filled
 * delegates decide which taps are listened for. From then on the parts call back with taps,
 * animation starts and ends and changes of visibility, and the item hands them to its handlers.
 * OnSetupLevel prepares a level and needs the quantity before it unlocks parts.
 */
using GlobalHearthkits;

namespace Gameplay;

/// <summary>
/// One item of the kitchen: an appliance, a tray, a plate, the bin. It has a part for each of its places, and its components,
/// which come from the restaurant's files, answer to taps, to animations that start or end and to parts that come and go.
/// </summary>
public sealed partial class HierachyItem
{
    /// <summary>
    /// Parts are added with rising indexes from 0, so the place in this list equals the part's
    /// SiblingIndex and GetPart can look it up directly.
    /// </summary>
    readonly List<HierachyItemPart> parts = [];
    readonly RestaurantItemComponentsContainer container_s;
    readonly RestaurantController controller;

    // In the order in which the components stand in the file.
    Action? onSetupLevelActions;
    /// <summary>
    /// Null as long as no rule listens; SetupComponent relies on that to tell which kinds of tap
    /// the parts need.
    /// </summary>
    Action<HierachyItemPart>? onBeforeActive, onBeforeInactive, onPointerDown, onClick, onDoubleClick;
    Action<HierachyItemPart, SkeletonRun?>? onAnimationState_Start, onAnimationState_Complete;

    /// <param name="goOrParent">The part itself when there is only one place, else the node that holds the parts.</param>
    public HierachyItem(string name, Node goOrParent, RestaurantController controller, RestaurantItemComponentsContainer container)
    {
        (Name, GoOrParent, this.controller, container_s) = (name, goOrParent, controller, container);
        // With one place the node itself is the part; otherwise its children are. In inverse order
        // with 3 children, part 0 is child 2 and part 2 is child 0.
        if (Data.GetTotalPositions() == 1) AddPart(goOrParent, 0);
        else
            for (var i = 0; i < goOrParent.ChildCount; i++) AddPart(goOrParent.Child(Data.inverveOrder ? goOrParent.ChildCount - 1 - i : i), i);
        SetupComponent();
    }

    public string Name { get; }
    public Node GoOrParent { get; }
    public IReadOnlyList<HierachyItemPart> Parts => parts;
    public int Count => parts.Count;
    /// <summary>
    /// The constructor reads this before it makes a part, so the container must hold the record by
    /// then.
    /// </summary>
    RestaurantItemData Data => container_s.restaurantItemData!;

    /// <summary>Its rules, as the restaurant's files give them.</summary>
    internal RestaurantItemComponentsContainer Records => container_s;

    /// <summary>How many parts may be there at once in this level; -1 before the first.</summary>
    public int CurrentQuantity { get; private set; } = -1;
    /// <summary>
    /// Stays -1 until OnSetupLevel has run. The parts have no copy: their own UpgradeIndex reads
    /// this one.
    /// </summary>
    public int UpgradeIndex { get; private set; } = -1;

    /// <summary>
    /// The first part speaks for the whole item; an item without parts gives false.
    /// </summary>
    public bool IsSpine => parts is [{ IsSpine: true }, ..];
    public bool IsCollecitonItem => container_s.collectionItemData != null;

    /// <summary>Null: the usual one.</summary>
    public string? TapSound => container_s.soundMaster?.soundName;

    void AddPart(Node go, int index)
    {
        // Without touch areas in the record the parts get none. With them there must be one for
        // each part: given 2 areas, the third part has index 2 and throws.
        if (Data.touchAreas is { } areas)
        {
            if (index >= areas.Length)
                throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "Overflow index of Touch Area", $"Item: {Name}",
                    $"Total child: {areas.Length}", $"You used wrong index: {index}");
            areas[index].ApplyToGo(GeneralResourcesManager.Instance.TouchAreaGo!.Copy(go));
        }
        parts.Add(new(go, this, index, Data.notSetToSetupPoseWhenPlayAnim));
    }

    void SetupComponent()
    {
        // Handlers of one event run in the order in which they were added, so the order of this
        // list can change what a tap or an animation does. A kind without a case is passed over
        // silently.
        foreach (var kind in container_s.componentOrderList)
        {
            switch (kind)
            {
                case "RestaurantItem": Setup_RootFadeIn(); break;
                case "CreateOtherItemWhenChangeState": Setup_CreateOtherItemWhenChangeState(); break;
                case "CreationSpineState": Setup_CreationSpineState(); break;
                case "InteractToChangeState": Setup_InteractToChangeState(); break;
                case "InteractToCreateOtherItem": Setup_InteractToCreateOtherItem(); break;
                case "InteractToHide": Setup_InteractToHide(); break;
                case "InteractToServe": Setup_InteractToServe(); break;
                case "StateFlow": onAnimationState_Complete += OnFlow; break;
                case "DrinkMachine": Setup_DrinkMachine(); break;
                case "TriggerDrinkMachine": Setup_TriggerDrinkMachine(); break;
                case "ShowFoodTimer": Setup_ShowFoodTimer(); break;
                case "ChangeStateToChangeState": Setup_ChangeStateToChangeState(container_s.changeStateToChangeStateData!); break;
                case "Gameplay.DrinkFall": Setup_ChangeStateToChangeState(container_s.drinkFallData!); break;
                case "AnimationMeaning": onAnimationState_Start += OnMeaning; break;
                case "Couple": Setup_Couple(); break;
                case "Gameplay.CollectionItem": Setup_CollectionItem(); break;
                case "Gameplay.SpineComplete": Setup_SpineComplete(); break;
                case "Gameplay.SoundMaster": Setup_SoundMaster(); break;
                case "Gameplay.ImageByLevel": onSetupLevelActions += ShowImageOfLevel; break;
                case "SmokeItem": Setup_SmokeItem(); break;
                case "HeatTimerConfig": onAnimationState_Start += OnHeat; break;
            }
        }
        // Must follow the loop above: a handler added later could not make its kind of tap heard,
        // and RegisterEvents chooses between picture collection and animation by what the part has
        // at this moment.
        foreach (var part in parts)
        {
            // Items without tap rules skip this, as AddClickEvents throws for a part that has no
            // touch area.
            if (onClick != null || onDoubleClick != null || onPointerDown != null)
                part.AddClickEvents(onClick != null, onDoubleClick != null, onPointerDown != null, Data.doubleClickHasDelay);
            part.RegisterEvents();
        }
    }

    // What the parts report

    public void OnPointerDown(HierachyItemPart part) => OnTap(onPointerDown, part);
    public void OnClick(HierachyItemPart part) => OnTap(onClick, part);
    public void OnDoubleClick(HierachyItemPart part) => OnTap(onDoubleClick, part);

    void OnTap(Action<HierachyItemPart>? handlers, HierachyItemPart part)
    {
        // The rules go first, so a part that they have just hidden shows no click effect: Pulse
        // refuses inactive parts.
        handlers?.Invoke(part);
        if (Data.clickEffect) part.PlayClickEffect();
    }

    internal void OnTap(USER_INTERACTION_TYPE type, HierachyItemPart part)
    {
        // Whatever is neither a click nor a double click is treated as a press here, while
        // AddTapHandler ignores kinds that it does not know.
        if (type == USER_INTERACTION_TYPE.CLICK) OnClick(part);
        else if (type == USER_INTERACTION_TYPE.DOUBLE_CLICK) OnDoubleClick(part);
        else OnPointerDown(part);
    }

    /// <summary>Lets rules of one kind of tap listen; those of other kinds never run.</summary>
    void AddTapHandler(USER_INTERACTION_TYPE type, Action<HierachyItemPart> handler)
    {
        if (type == USER_INTERACTION_TYPE.CLICK) onClick += handler;
        else if (type == USER_INTERACTION_TYPE.DOUBLE_CLICK) onDoubleClick += handler;
        else if (type == USER_INTERACTION_TYPE.POINTER_DOWN) onPointerDown += handler;
    }

    /// <summary>
    /// SetActive calls these two before it switches the node, so handlers still see the old
    /// IsActive.
    /// </summary>
    public void OnBeforeActive(HierachyItemPart part) => onBeforeActive?.Invoke(part);
    public void OnBeforeInactive(HierachyItemPart part) => onBeforeInactive?.Invoke(part);

    /// <param name="run">Null for a picture collection.</param>
    public void AnimationState_Start(HierachyItemPart part, SkeletonRun? run) => onAnimationState_Start?.Invoke(part, run);
    public void AnimationState_Complete(HierachyItemPart part, SkeletonRun? run) => onAnimationState_Complete?.Invoke(part, run);

    // The level

    public void OnSetupLevel(UpgradeData[]? upgrades)
    {
        // Without creation conditions the total number of positions counts. This has to be set
        // before CheckAndUnlock, which uses it to show the first parts.
        CurrentQuantity = container_s.creationConditionsData?.GetCurrentQuantity(Name) ?? Data.GetTotalPositions();
        CheckAndUnlock(upgrades);
        UpgradeIndex = RestaurantUpgradeManager.Instance.GetUpgradeIndex(Name);
        if (Hero.IsInstanced && Hero.Instance.logUpgradeIndex) Hearthkit.Utilities.Log($"Upgrade Index of {Name}", UpgradeIndex);
        UpdateCookTime();
        CheckAndSetCurrentCreationSpineState();
        // Comes last so that the rules find the quantity, the unlocking and the upgrade index of
        // this level in place.
        onSetupLevelActions?.Invoke();
    }

    public void CheckAndUnlock(UpgradeData[]? upgrades)
    {
        // Both conditions are needed: an unlocked item that is not created with the scene still
        // takes the hiding branch.
        if (Data.createdWhenLoadScene && controller.IsUnlocked(Name, upgrades)) SetActiveFirstParts(CurrentQuantity, true);
        else SetActiveAll(false, true);
    }

    // Look-ups

    public HierachyItemPart GetPart(int index) => index >= 0 && index < parts.Count ? parts[index]
        : throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "GetPart", $"{Name} is out of index: {index}", $"Total is: {parts.Count}");

    /// <summary>
    /// An index out of range throws, as in GetPart, and does not count as inactive.
    /// </summary>
    public bool IsActive(int index) => GetPart(index).IsActive;

    /// <summary>What a tap of that kind does, for a tutorial that takes the tap itself.</summary>
    public Action GetAction(USER_INTERACTION_TYPE type, int partIndex, HierachyItemPart? part = null) => () =>
    {
        // Looked up when the action runs, not when it is made, so a wrong index throws only then.
        // The part found is kept for later runs of the same action.
        part ??= GetPart(partIndex);
        // A click runs the press rules if the item has some, and the click rules only if it has
        // none. A request for POINTER_DOWN itself does nothing.
        if (type == USER_INTERACTION_TYPE.DOUBLE_CLICK) OnDoubleClick(part);
        else if (type == USER_INTERACTION_TYPE.CLICK && onPointerDown != null) OnPointerDown(part);
        else if (type == USER_INTERACTION_TYPE.CLICK) OnClick(part);
    };
}

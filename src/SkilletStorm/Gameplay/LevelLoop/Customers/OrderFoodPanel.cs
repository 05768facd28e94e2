using Hearthkit;

namespace Gameplay;

/// <summary>The bubble of one customer: what is still wanted, and how much patience is left. It stays with the customer for all visits.</summary>
public sealed partial class OrderFoodPanel
{
    /// <summary>Stands where a customer walks to when it does not walk.</summary>
    public const float MOVE_TARGET_NONE = 99999;
    const int Slots = 3;

    readonly Node barFrame;
    readonly List<Image> checkIcons = [];
    readonly List<Node> foodItemsGo = [];
    readonly Image barImage;
    readonly Image? redBoundImg;
    readonly Node? likeIconGo;
    readonly FixScaleOrderFood fixOrderFood;
    readonly string?[] names = new string?[Slots];
    readonly Countdown countdown;

    /// <param name="root">A copy of the template: first the slots with their check marks, then the bar in its frame.</param>
    public OrderFoodPanel(Node root)
    {
        FatherTransform = root;
        var bubble = root.Child(0);
        foreach (var slot in bubble.Children)
        {
            if (slot.ChildCount == 0) continue; // decoration
            foodItemsGo.Add(slot);
            checkIcons.Add(slot.Child(0).Get<Image>()!);
        }
        barFrame = root.Child(1).Child(0);
        barImage = barFrame.Child(0).Get<Image>()!;
        likeIconGo = barFrame.Find("Like Icon");
        lollipopGlowRoot = barFrame.Find("lollipopGlowRoot");
        redBoundImg = (bubble.Find("RedBound") ?? root.Find("RedBound"))?.Get<Image>();
        fixOrderFood = root.Get<FixScaleOrderFood>()!;
        countdown = new(MonoManager.Instance);
        sadConfig ??= ConfigsManager.Instance.OrderPanelTimeBar(true);
        angryConfig ??= ConfigsManager.Instance.OrderPanelTimeBar(false);
    }

    static OrderFoodPanel() => StageHost.Stopped += () =>
        (sadConfig, angryConfig, NotOnlyHideBubbleFlag, countdownStartValue, barImageFillAmountMultiFactor) = (null, null, false, 0, 0);

    public Node FatherTransform { get; }

    /// <summary>The customer's.</summary>
    public string Name => FatherTransform.Parent!.Name;
    public Vector3 WorldPosition => FatherTransform.WorldPosition;
    public Vector3 BarWorldPosition => barImage.Node.WorldPosition;

    /// <summary>What the customer owes for the dishes of an order that is not complete.</summary>
    public int CurrentCoin { get; set; }

    // Kept for the customers' manager

    /// <summary>The seat; -1 for none.</summary>
    public int CusPosIndex
    {
        get;
        set
        {
            field = value;
            if (value >= 0) PreviousCusPosIndex = value;
        }
    } = -1;
    public int PreviousCusPosIndex { get; private set; } = -1;

    /// <summary>The seat until the customer has gone; it says who is drawn over whom.</summary>
    public int CusPosIndexSorting { get; set; } = -1;

    /// <summary>How far the seat is from the middle; known until the next one, also on the way out.</summary>
    public float SeatX { get; set; }

    /// <summary>Where the customer walks to.</summary>
    public float MoveTarget { get; set; } = MOVE_TARGET_NONE;
    public int IdleCount { get; set; }
    public int SadCount { get; set; }

    /// <summary>A whole order is flying here.</summary>
    public bool IsTargetingGroceries { get; set; }

    public bool IsTargetingLollipop { get; set; }
}

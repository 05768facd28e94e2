namespace Gameplay;

/// <summary>Shows how an appliance heats up and cools down with the animation of its part.</summary>
public sealed class HeatTimer : Component
{
    public enum TimerState { None = 0, Idle = 1, Upping = 2, Downing = 3 }

    Node father = null!, fillFatherGo = null!, idleFatherGo = null!;
    Image fillImg = null!;
    HierachyItemPart itemPart = null!;

    public void Init(Node father, HierachyItemPart itemPart)
    {
        (this.father, this.itemPart) = (father, itemPart);
        fillFatherGo = father.Find("FillFather")!;
        fillImg = fillFatherGo.Find("Fill")!.Get<Image>()!;
        idleFatherGo = father.Find("IdleFather")!;
        itemPart.HeatTimer = this;
        father.Name = $"Part_{itemPart.SiblingIndex}";
    }

    public TimerState State
    {
        get;
        set
        {
            field = value;
            idleFatherGo.Active = value == TimerState.Idle;
            fillFatherGo.Active = value != TimerState.Idle;
            if (value == TimerState.Downing) fillImg.FillAmount = 1;
            else if (value == TimerState.Upping) fillImg.FillAmount = 0;
        }
    }

    /// <summary>Animations that mean nothing leave it as it is.</summary>
    public void OnAnimationState_Start(HeatTimerConfigData data, string? animation)
    {
        if (data.GetStateOfAnim(animation) is var state and not TimerState.None) State = state;
    }

    public Vector3 WorldPosition
    {
        get => father.WorldPosition;
        set
        {
            father.WorldPosition = value;
            father.LocalPosition = father.LocalPosition with { Z = 0 };
        }
    }

    protected override void OnFrame()
    {
        if (State == TimerState.Downing && fillImg.FillAmount > 0) fillImg.FillAmount = 1 - itemPart.SpinePercent;
        else if (State == TimerState.Upping && fillImg.FillAmount < 1) fillImg.FillAmount = itemPart.SpinePercent;
    }
}

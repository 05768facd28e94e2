namespace SkilletStorm;

/// <summary>The animations of a customer. The switching ones lead into a mood; without one the mood itself begins.</summary>
[Serializable]
public sealed class CustomerAnimationState
{
    public string walk = "";
    public string idleSwitching = "";
    public string idle = "";
    public string sadSwitching = "";
    public string sad = "";
    public string angrySwitching = "";
    public string angry = "";
    public string happy = "";
    public string walkAngry = "";

    public string GetIdleSwitching() => string.IsNullOrEmpty(idleSwitching) ? idle : idleSwitching;
    public string GetSadSwitching() => string.IsNullOrEmpty(sadSwitching) ? sad : sadSwitching;
    public string GetAngrySwitching() => string.IsNullOrEmpty(angrySwitching) ? angry : angrySwitching;
}

[Serializable]
public sealed class OverrideCustomerAnimationState
{
    public string cusName = "";
    public CustomerAnimationState? state; // null: the usual ones
}

/// <summary>One order that a tutorial sets.</summary>
[Serializable]
public sealed class OrderItems
{
    public string[] item = [];
}

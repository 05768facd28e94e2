namespace SkilletStorm;

/// <summary>A tap serves a dish. The first rule whose dish somebody wants ends the tap.</summary>
[Serializable]
public sealed class InteractToServeData
{
    public bool triggerOnPointerDownAfterServeSuccessWhenUsingAutoServeBoost;
    public InteractToServeInfo[] interactions = [];
}

[Serializable]
public sealed class InteractToServeInfo
{
    public USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE.CLICK;
    public string ownerName = ""; // the item that holds the dish; empty: the tapped part
    public SpineState? ownerAnimation;
    public bool hideOwnerWhenServe = true;
    public PlaySpine? ownerPlayAnimationWhenServe;
    public string serveItemName = "";
}

namespace RoyalPass;

/// <summary>The season pass, which chef stars fill. No season runs.</summary>
public sealed partial class EventRoyalPassController : Component
{
    /// <summary>The pass's buttons on the map.</summary>
    public UIButtonRPController? uiBtnRPController;

    static EventRoyalPassController() => StageHost.Stopped += () => instance = null;

    /// <summary>There is one while the map shows.</summary>
    public static EventRoyalPassController? instance { get; private set; }

    public static bool Is_Unlock() => false;

    /// <summary>Sets the chef stars that the level about to begin will give.</summary>
    public static void Set_Collect(int hardLevel)
    {
    }

    public static void OnWin()
    {
    }

    /// <summary>The picture of a chef star, which comes with the season.</summary>
    public static Sprite? Get_ItemCollect() => null;

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
    }

    /// <summary>Reminds of the season's end.</summary>
    public static void Check_PushNoti()
    {
    }

    /// <summary>Begins anew after the save was replaced.</summary>
    public static void Reset_Base()
    {
    }

    public void HandleForConflictData() => Reset_Base();

    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanDoAnimRoyalPass(Action? next) => () => next?.Invoke();

    protected override void OnCreated() => instance ??= this;

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }
}

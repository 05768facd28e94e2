namespace SkilletStorm;

/// <summary>The rules of the lollipop generator.</summary>
public static partial class APILollipopSupport
{
    public static LollipopConfigure[] ArrayLollipop = [];
    public static int MaxLevelLollipop = 6;

    public static void CheckPushNotification() { }

    public static void GetConfigureLollipop(LollipopConfigure[] data)
    {
        ArrayLollipop = data;
        MaxLevelLollipop = data.Length;
    }
}

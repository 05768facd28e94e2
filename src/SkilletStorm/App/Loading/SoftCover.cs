namespace SkilletStorm;

/// <summary>How the screens between two scenes come and go.</summary>
static class SoftCover
{
    const float Seconds = 0.25f;

    // Where their templates lie, above all popups.
    const string Layer = "UITop";
    const int Order = 50;

    /// <summary>It takes all clicks from the first moment.</summary>
    public static void FadeIn(Node cover)
    {
        var group = cover.GetOrAdd<Group>();
        group.Alpha = 0;
        group.FadeTo(Seconds, 1).Eased(Ease.OutQuad).InRealTime();
    }

    /// <summary>Call it before the cover goes. Its picture fades over the next scene, which need not wait for that.</summary>
    public static void LeavePicture(Node cover)
    {
        var picture = Afterimage.Of(cover);
        if (cover.Parent == null) picture.Node.KeepOverScenes();
        picture.Sort(Layer, Order);
        picture.Vanish(Seconds);
    }
}

namespace SkilletStorm;

/// <summary>A picture that says what it means when it is tapped. One speaks at a time.</summary>
public sealed class DescriptionIcon : Component
{
    const float Seconds = 1.5f, Above = 34;

    static MsgIndicatorController? speaking;

    /// <summary>A term.</summary>
    [FromTemplate] string content = "";

    MsgIndicatorController? msgIndicatorCtrl;

    static DescriptionIcon() => StageHost.Stopped += () => speaking = null;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        if (speaking.IsAlive()) speaking.OnHide();
        if (msgIndicatorCtrl == null) MsgIndicatorController.CreateWithMulti(content, null, () => msgIndicatorCtrl!.OnHide(), null, made => msgIndicatorCtrl = made, Node);
        speaking = msgIndicatorCtrl;
        speaking?.SetRectTransform(0, Above);
        speaking?.OnShow(Seconds);
    });
}

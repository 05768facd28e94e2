namespace SkilletStorm;

/// <summary>Tells step by step how a video brings gems. It can be closed when the last step has come.</summary>
public sealed class UIHelper : Component
{
    const float NextPart = 0.5f;

    [FromTemplate] Button btnClose = null!;
    [FromTemplate] List<EventCT.ItemScaleSimple> listObjShow = [];

    public void Show()
    {
        Node.Active = true;
        btnClose.Clicked.Clear();
        foreach (var (index, part) in listObjShow.Index()) part.RunFx(index * NextPart);
        Tween.Delay(Math.Max(listObjShow.Count - 1, 0) * NextPart).For(this).InRealTime().Finally(() => btnClose.Clicked.Add(Hide));
        AudioManager.Instance.PlaySoundBtn();
    }

    public void Hide()
    {
        Node.Active = false;
        AudioManager.Instance.PlaySoundBtn();
    }
}

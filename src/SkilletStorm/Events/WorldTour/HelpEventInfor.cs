namespace SkilletStorm;

/// <summary>How an event works: its parts come one after the other, and with the last one the way out.</summary>
public class HelpEventInfor : Component
{
    const float Each = 0.5f, GrowSeconds = 0.3f;

    [FromTemplate] protected List<Node> listObjShow = [];
    [FromTemplate] protected Button btnClose = null!;

    /// <summary>When it closes.</summary>
    [NonSerialized] public Action? hideCallBack;

    protected override void OnEnabled() => Show();

    public void Show()
    {
        btnClose.Clicked.Clear();
        for (var i = 0; i < listObjShow.Count; i++)
        {
            listObjShow[i].LocalScale = new(0, 0, 1);
            listObjShow[i].ScaleTo(GrowSeconds, 1).Eased(Ease.OutBack).After(Each * i).InRealTime();
        }
        Tween.Delay(Math.Max(0, listObjShow.Count - 1) * Each, () => btnClose.Clicked.Add(Hide)).For(this).InRealTime();
        AudioManager.Instance.PlaySoundBtn();
    }

    public void Hide()
    {
        AudioManager.Instance.PlaySoundBtn();
        Node.Active = false;
        hideCallBack?.Invoke();
    }
}

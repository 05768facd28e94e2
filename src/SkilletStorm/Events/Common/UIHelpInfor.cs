using EventCT;

namespace KD.Event.Common;

/// <summary>
/// How an event works, a picture and a text after the other: "Prefabs/UI/Event/Parts/HelpInfor" inside the event's screen. Give it its texts and
/// pictures, then call <see cref="Show"/>.
/// </summary>
public sealed class UIHelpInfor : Component
{
    const float Each = 0.5f;

    [FromTemplate] Button btnClose = null!;
    [FromTemplate] List<ItemScaleSimple> listObjShow = [];
    [FromTemplate] Label txtText1 = null!, txtText2 = null!, txtText3 = null!;
    [FromTemplate] Image image1 = null!, image2 = null!, image3 = null!;
    [FromTemplate] Image imgTitle = null!;

    Tween? opening;

    /// <summary>Runs at every closing.</summary>
    public Action? hideCallBack { get; set; }

    public void SetUpTitle(Sprite? title) => imgTitle.Sprite = title;

    public void SetUpText1(string term, bool disableBestFit = false, IReadOnlyDictionary<string, string>? values = null) =>
        txtText1.SetTextI18n(term, values, disableBestFit: disableBestFit);
    public void SetUpText2(string term, bool disableBestFit = false) => txtText2.SetTextI18n(term, disableBestFit: disableBestFit);
    public void SetUpText3(string term, bool disableBestFit = false) => txtText3.SetTextI18n(term, disableBestFit: disableBestFit);

    public void SetUpSprite(Sprite? first, Sprite? second)
    {
        SetUp(image1, first);
        SetUp(image2, second);
    }

    public void SetupSprite3(Sprite? third) => SetUp(image3, third);

    static void SetUp(Image image, Sprite? sprite)
    {
        if (sprite != null) image.Sprite = sprite;
    }

    /// <summary>Shows three steps, a term and a picture each.</summary>
    /// <param name="values">For the first term.</param>
    public void Show(IReadOnlyList<string> terms, IReadOnlyList<Sprite?> pictures, IReadOnlyDictionary<string, string>? values = null)
    {
        SetUpText1(terms[0], values: values);
        SetUpText2(terms[1]);
        SetUpText3(terms[2]);
        SetUpSprite(pictures[0], pictures[1]);
        SetupSprite3(pictures[2]);
        Show();
    }

    /// <param name="term">The term of a step, by its number from 1.</param>
    public void Show(Func<int, string> term, IReadOnlyList<Sprite?> pictures) => Show([term(1), term(2), term(3)], pictures);

    /// <summary>It can be closed when the last part begins to appear.</summary>
    public void Show()
    {
        Node.Active = true;
        btnClose.Clicked.Clear();
        for (var i = 0; i < listObjShow.Count; i++) listObjShow[i].RunFx(Each * i);
        opening.Kill();
        opening = Tween.Delay(Each * Math.Max(0, listObjShow.Count - 1), () => btnClose.Clicked.Add(Hide)).For(this).InRealTime();
    }

    public void Hide()
    {
        AudioManager.Instance.PlaySoundBtn();
        Node.Active = false;
        hideCallBack?.Invoke();
    }
}

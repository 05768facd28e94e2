/*
 * Shows one language of the list and hands a tap to LanguageController.Select. The mark is set
 * from outside through Select and UnSelect, so the controller keeps the rows in step.
 */
namespace SkilletStorm;

/// <summary>One language, with its flag and its own name.</summary>
public sealed class LanguageItemController : Component
{
    [FromTemplate] Label txtLanguage = null!;
    [FromTemplate] Image imgFlag = null!;
    [FromTemplate] Node selected = null!;
    [FromTemplate] Button btnChoose = null!;

    LanguageController controller = null!;

    public LanguageData data { get; private set; } = new();

    public void Init(LanguageData data, LanguageController controller)
    {
        (this.data, this.controller) = (data, controller);
        // The display value is a text key, and it also leads to the flag when the row names no
        // icon.
        txtLanguage.SetTextI18n(data.display ?? "");
        imgFlag.Sprite = LanguageController.GetCountrySprite(data);
        // Without a matching sprite the image is hidden instead of standing empty.
        imgFlag.Node.Active = imgFlag.Sprite != null;
        btnChoose.Clicked.Add(OnClickBtnChoose);
    }

    void OnClickBtnChoose()
    {
        controller.Select(this);
        AudioManager.Instance.PlaySoundBtn();
    }

    public void Select() => selected.Active = true;

    public void UnSelect() => selected.Active = false;
}

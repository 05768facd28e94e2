namespace SkilletStorm;

/// <summary>One of the boosters to choose from.</summary>
public sealed class ChooseBoostItem : Component
{
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Node imgMark = null!;

    public BoosterItemCfg data { get; private set; } = null!;

    public void Init(BoosterItemCfg data, ChooseBoostController controller)
    {
        this.data = data;
        txtName.SetTextI18n(data.name ?? "");
        ResourceManager.LoadCommonAtlas(atlas => imgIcon.Sprite = atlas?.Get(data.img ?? ""));
        Node.Get<Button>()!.Clicked.Add(() => controller.OnSelect(this));
        Mark(false);
    }

    public void Mark(bool isChosen) => imgMark.Active = isChosen;
}

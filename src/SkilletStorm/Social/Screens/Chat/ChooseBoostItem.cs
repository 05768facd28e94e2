namespace SkilletStorm;

/// <summary>A booster with its picture and the term of its name.</summary>
public sealed record ChooseBoostData(BOOST_TYPE type, string img, string name);

/// <summary>One of the boosters to choose from.</summary>
public sealed class ChooseBoostItem : Component
{
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Node imgMark = null!;

    public ChooseBoostData data { get; private set; } = null!;

    public void Init(ChooseBoostData data, ChooseBoostController controller)
    {
        this.data = data;
        txtName.SetTextI18n(data.name);
        ResourceManager.LoadCommonAtlas(atlas => imgIcon.Sprite = atlas?.Get(data.img));
        Node.Get<Button>()!.Clicked.Add(() => controller.OnSelect(this));
        Mark(false);
    }

    public void Mark(bool isChosen) => imgMark.Active = isChosen;
}

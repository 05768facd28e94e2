using System.Globalization;

namespace SkilletStorm;

/// <summary>A gift on the points bar. A tap shows what it holds.</summary>
public sealed class DailyQuestProgress : Component
{
    [FromTemplate] Label txtNeeds = null!;
    [FromTemplate] Node imgMark = null!;

    public DailyQuestDifficulty? Data { get; private set; }

    public void Init(DailyQuestDifficulty data, DailyQuestController controller)
    {
        Data = data;
        Node.Active = true;
        Node.LowerAnchor = Node.UpperAnchor = new((float)data.point / DailyQuestSegment.GetMaxPoint(), 0.5f);
        txtNeeds.Text = data.point.ToString(CultureInfo.InvariantCulture);
        Node.Get<Button>()!.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            controller.OnPreviewGift(this);
        });
        UpdateMark();
    }

    public void UpdateMark() => imgMark.Active = DailyQuestSegment.IsSegmentClaimed(Data!.segment);
}

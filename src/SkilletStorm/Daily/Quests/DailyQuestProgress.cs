namespace SkilletStorm;

/// <summary>A gift on the points bar. A tap shows what it holds.</summary>
public sealed class DailyQuestProgress : Component
{
    [FromTemplate] Label txtPoint = null!;

    public DailyQuestDifficulty Data { get; private set; } = null!;

    public void Init(DailyQuestDifficulty data, DailyQuestController controller)
    {
        Data = data;
        Node.LowerAnchor = Node.UpperAnchor = new((float)data.point / DailyQuestSegment.GetMaxPoint(), 0.5f);
        txtPoint.Text = data.point.ToShown();
        Node.Get<Button>()!.Clicked.Add(() => controller.OnPreviewGift(this));
    }

    /// <summary>A gift that was taken is gone from the bar.</summary>
    public void UpdateMark() => Node.Active = !DailyQuestSegment.IsSegmentClaimed(Data.segment);
}

namespace SkilletStorm;

/// <summary>A bar whose marker runs at the head of what is filled.</summary>
public sealed class UIProgressBar : Component
{
    [FromTemplate] Image imgProcess = null!;
    [FromTemplate] Node imgProcessCircle = null!;

    /// <summary>Below it the marker would stick out.</summary>
    public float showProgressAtAmount = 0.04f;

    public float FillAmount
    {
        get => imgProcess.FillAmount;
        set
        {
            float filled = Math.Clamp(value, 0, 1), width = imgProcess.Node.Size.X;
            imgProcess.FillAmount = filled;
            imgProcessCircle.Active = value >= showProgressAtAmount;
            imgProcessCircle.SetLocalX(filled * width - width / 2 - 1);
        }
    }
}

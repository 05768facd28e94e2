namespace EventCL;

/// <summary>How many ingredients of a recipe are complete, with the gift of its dish at the end.</summary>
public sealed class UICollectIngredientProgress : Component
{
    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] Label txtProgress = null!;
    [FromTemplate] Node iconDone = null!;

    public Button btnGift = null!;

    public void Show(int there, int all, bool isCooked)
    {
        progressBar.FillAmount = all == 0 ? 1 : there / (float)all;
        txtProgress.Text = $"{there.ToShown()}/{all.ToShown()}";
        (btnGift.Node.Active, iconDone.Active) = (!isCooked, isCooked);
    }
}

/*
 * Plays the gems of a won level flying into the piggy bank, or just tells that the bank is full.
 * OnPlay and ShowFullMsg both set the scene through Show; OnPlay then starts the icons one by one,
 * counts the amount up and calls back at the end.
 */
namespace SkilletStorm;

/// <summary>Gems on their way into the piggy bank.</summary>
public sealed class GemPackEffect : Component
{
    const float NextIcon = 0.1f, Counts = 1;

    [FromTemplate] List<Node> listIcons = [], pathObject = [];
    [FromTemplate] Node destinationObj = null!, gemAddAmountBar = null!, gemPackBar = null!, effectRoot = null!;
    [FromTemplate] Label txtGemAddAmount = null!, txtGemPackAmount = null!, txtPiggyBankFull = null!;

    protected override void OnCreated() => txtGemAddAmount.Text = "+" + GemPackManager.GetGemPackAddAmount().ToShown();

    /// <summary>Shows what the last level has put in.</summary>
    public void OnPlay(Action? callBack)
    {
        var amount = GemPackManager.GetGemPackAmount();
        var before = Math.Max(0, amount - GemPackManager.GetGemPackAddAmount());
        // Starts from the amount before the level, so the count has somewhere to rise from.
        Show(false, before);
        var pathValue = pathObject.ConvertAll(point => point.WorldPosition);
        foreach (var (index, icon) in listIcons.Index())
            this.InvokeSafe(() =>
            {
                icon.Active = true;
                FlyController.PlayAnimation(this, icon, destinationObj.WorldPosition, index, 1, false, listIcons.Count, null, null, false, pathValue);
                // Counting begins with the last icon's start.
                if (index == listIcons.Count - 1) UIUtils.OnPlayCountAnimation(before, amount, Counts, txtGemPackAmount);
            }, NextIcon * (index + 1));
        // Five icons start from 0.1 to 0.5 seconds, and the count takes 1 more, so the end comes
        // at 1.5. A change to either constant moves it along.
        Tween.Delay(NextIcon * listIcons.Count + Counts).For(this).InRealTime().Finally(() =>
        {
            foreach (var icon in listIcons) icon.Active = false;
            gemAddAmountBar.Active = false;
            callBack?.Invoke();
        });
    }

    public void ShowFullMsg() => Show(true, GemPackManager.GetGemPackAmount());

    void Show(bool isFull, int amount)
    {
        gemPackBar.Active = true;
        effectRoot.Active = gemAddAmountBar.Active = !isFull;
        txtPiggyBankFull.Node.Active = isFull;
        txtGemPackAmount.Text = amount.ToShown();
    }
}

using System.Globalization;
using Gameplay;

namespace SkilletStorm;

/// <summary>An offer that costs gems.</summary>
public abstract class GemPackPopup : PackPopup
{
    int price;
    List<GameRewardItem> rewards = [];

    protected void Offer(int price, List<GameRewardItem> rewards, string title, int discount, Func<double>? secondsLeft)
    {
        (this.price, this.rewards) = (price, rewards);
        imgGem?.Active = true;
        txtPrice?.Text = price.ToString(CultureInfo.InvariantCulture);
        Fill(title, discount, rewards, secondsLeft);
    }

    /// <summary>Remembers that it was taken, before anything is paid or given.</summary>
    protected abstract void OnBuy();

    protected abstract EVENT_NAME Change { get; }

    protected override void OnClickBtnBuy()
    {
        var currency = DataManager.GetDataModel().currency;
        if (isBuy) return;
        if (currency.Gems < price)
        {
            UIUtils.OpenSmallIAP(price - currency.Gems);
            return;
        }
        var from = btnBuy.Node.WorldPosition.Flat();
        SetBought();
        OnBuy();
        currency.CostGem(price, Describe(), true);
        UIUtils.CreateGiftBoxIAP(new(rewards, Describe()) { From = from, ChangeType = CURRENCY_CHANGE_TYPE.PURCHASE, OnTaken = () => Close(POPUP_CLOSE_TYPE.AUTO_CLOSE) });
    }

    Dictionary<string, object?> Describe() => new()
    {
        ["change_type"] = Change.ToString(), ["location"] = CURRENCY_CHANGE_LOCATION.MAP.ToString(), ["rest_id"] = GameplayManager.CurrentRestaurant,
    };
}

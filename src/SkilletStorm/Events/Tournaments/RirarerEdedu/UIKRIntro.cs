namespace RirarerEdedu;

/// <summary>A card that presents a tournament, for a screen to show. What its button starts is up to that screen.</summary>
public sealed class UIKRIntro : Component
{
    [FromTemplate] Label txtTitle = null!, txtContent = null!, txtTime = null!;
    [FromTemplate] Image imgTarget = null!;

    public void Setup(EventData eventData)
    {
        var kind = eventData.count_by_enum;
        txtTitle.SetTextI18n(EventManager.GetTitle(kind));
        txtContent.SetTextI18n(EventManager.GetGoal(kind));
        EventManager.LoadSprite(EventManager.GetBadge(kind), sprite => imgTarget.Sprite = sprite);
        txtTime.CountDown(eventData.GetTimeRemain);
    }

    [FromTemplate] void OnClickBtnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
    }
}

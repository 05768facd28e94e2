namespace SkilletStorm;

/// <summary>Tells for a moment that an achievement was reached. A tap opens the list.</summary>
public sealed class UIAlertAchievement : UIPopWindows
{
    const float Stays = 3.5f, Slides = 0.4f, Away = 260;

    [FromTemplate] Button btnAlert = null!;
    [FromTemplate] Label txtContent = null!;
    [FromTemplate] Image imgIcon = null!;

    public override void OnShow()
    {
        base.OnShow();
        if (AchievementManager.ListAchievement.Find(row => row.idAchi == AchievementManager.idRecoment) is { } row)
        {
            txtContent.SetTextI18n("Achievement/title_" + DataUtils.Key(row.idAchi),
                new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(row.idRestaurant) });
            if (row.icon != null) imgIcon.Sprite = Content.Get<Sprite>(row.icon);
        }
        AchievementManager.SetRecomentForList();
        Tween.Delay(Stays, OnClickBtnClose).For(this).InRealTime();
    }

    /// <summary>It comes from above and leaves the map alone.</summary>
    public override void OnShowAnimation()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Achievement_Alert);
        if (root == null) return;
        var y = root.AnchorOffset.Y;
        root.AnchorOffset += new Vector2(0, Away);
        root.MoveAnchored(Slides, y: y).Eased(Ease.OutBack).InRealTime();
    }

    public override void HideAnimationSound() { }

    public override void InitBtnEvents() => btnAlert.Clicked.Add(OnClickButtonAlert);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnAlert.Clicked.Clear();
    }

    /// <summary>What else the map had to show waits until the list is closed.</summary>
    void OnClickButtonAlert()
    {
        var next = CacheAndSetNullOnHideCallBack();
        OnClickBtnClose();
        WorldMapUIController.Instance?.OnClickButtonAchievement(next);
    }
}

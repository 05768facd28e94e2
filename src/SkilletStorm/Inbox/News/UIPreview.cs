/*
 * Turns through three pages by their OK buttons, and the last one closes the popup. OnCreated
 * fills the texts once, naming the level and restaurant from the global table at which each
 * feature opens. Turn adds the button sound to ShowPreviewSTT, which does the actual switching.
 */
namespace SkilletStorm;

/// <summary>Three pages about what opens later: friends, tournaments and the small joys of a day.</summary>
public sealed class UIPreview : UIPopWindows
{
    [FromTemplate] Node popup1 = null!, popup2 = null!, popup3 = null!;
    [FromTemplate] Button btnOk1 = null!, btnOk2 = null!, btnOk3 = null!;
    [FromTemplate] Label txtSocialContent = null!, txtVxkContent2 = null!, txtVxkContent3 = null!, txtHappinessContent = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        var table = GameConfigManager.Instance.tableGlobal;
        Tell(txtSocialContent, "UIPopup/preview_social_content", table.socialCfg);
        Tell(txtVxkContent2, "UIPopup/preview_vxk_content2", table.unlockEvent);
        Tell(txtVxkContent3, "UIPopup/preview_vxk_content3", table.unlockEventCT);
        Tell(txtHappinessContent, "UIPopup/preview_happiness_content", table.dailyHappinessCfg);
        btnOk1.Clicked.Add(() => Turn(2));
        btnOk2.Clicked.Add(() => Turn(3));
        btnOk3.Clicked.Add(() =>
        {
            // This popup sets the key nowhere else, so leaving before the last page does not count
            // as having seen the preview. Once it is set, IsShowUIPreview gives false.
            PreviewManager.SetKeyShowPreview();
            OnClickBtnClose();
        });
    }

    /// <summary>With the place where the feature opens.</summary>
    static void Tell(Label text, string term, LevelConfigure opens) => text.SetTextI18n(term, new Dictionary<string, string>
    {
        ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(opens.RestID, opens.NumLevel)), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(opens.RestID),
    });

    void Turn(int page)
    {
        ShowPreviewSTT(page);
        AudioManager.Instance.PlaySoundBtn();
    }

    /// <summary>
    /// Pages count from 1 here; any other number than 1 to 3 leaves the present page standing.
    /// </summary>
    public void ShowPreviewSTT(int number)
    {
        if (number is >= 1 and <= 3) (popup1.Active, popup2.Active, popup3.Active) = (number == 1, number == 2, number == 3);
    }
}

/*
 * Explains the leagues in a panel of two pages that a single button leads through. Init shows the
 * first page and marks the league it is given; a tap there swaps to the second page, and a tap on
 * that hides the panel. On both pages the items come in one after another, and Lock keeps the
 * button dead meanwhile.
 */
namespace Social.Guild;

/// <summary>A league on the ladder.</summary>
public sealed class GuildLeagueItem : Component
{
    const float Grows = 0.2f;

    public GuildQuestLeague type;

    [FromTemplate] Image imgLeague = null!;
    [FromTemplate] Node txtYourLeague = null!, imgLight = null!;

    public void UpdateText(int league)
    {
        imgLeague.Sprite = GuildQuestManager.GetLeaguePicture((int)type);
        txtYourLeague.Active = imgLight.Active = (int)type == league;
    }

    public void PlayAnim(float delay)
    {
        // Flattened at once, as the tween only starts after its delay: without this the row would
        // stand there at full size first.
        Node.LocalScale = new(0, 0, 1);
        Node.ScaleTo(Grows, 1).Eased(Ease.OutBack).After(delay).InRealTime();
    }
}

/// <summary>How leagues work, on two pages: the ladder, and how to climb it.</summary>
public sealed class GuildQuestTips : Component
{
    const float Each = 0.2f;

    [FromTemplate] Button btnTap = null!;
    [FromTemplate] Node txtTapToContinue = null!, tut1 = null!, tut2 = null!;
    [FromTemplate] List<GuildLeagueItem> listItem = [];
    [FromTemplate] List<EventCT.ItemScaleSimple> panels = [];

    protected override void OnCreated() => btnTap.Clicked.Add(OnClickBtnTap);

    public void Init(int currentLeague)
    {
        AudioManager.Instance.PlaySoundBtn();
        Node.Active = true;
        (tut1.Active, tut2.Active) = (true, false);
        // Row i starts at Each * i and grows for 0.2 s, so five rows start at 0 to 0.8 s and taps
        // count from 1 s.
        Lock(Each * listItem.Count);
        for (var i = 0; i < listItem.Count; i++)
        {
            listItem[i].UpdateText(currentLeague);
            listItem[i].PlayAnim(Each * i);
        }
    }

    /// <summary>Nobody taps away what is still coming.</summary>
    void Lock(float seconds)
    {
        Show(false);
        Tween.Delay(seconds).For(this).InRealTime().Finally(() => Show(true));

        void Show(bool canTap) => (btnTap.Interactable, txtTapToContinue.Active) = (canTap, canTap);
    }

    void OnClickBtnTap()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (tut2.Active)
        {
            Node.Active = false;
            return;
        }
        (tut1.Active, tut2.Active) = (false, true);
        Lock(Each * 2 * panels.Count);
        for (var i = 0; i < panels.Count; i++) panels[i].RunFx(Each * 2 * i);
    }
}

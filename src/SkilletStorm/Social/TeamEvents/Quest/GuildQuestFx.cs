/*
 * Plays one of three animations, chosen by comparing the old and new league numbers, a higher
 * number being a rise. Each calls Begin, which resets the nodes and locks the close button, then
 * adjusts what differs. End brings the panel to its final state and unlocks closing; it is reached
 * from a tween for a rise or no change, and from the skeleton's Completed event for a fall.
 */
namespace Social.Guild;

/// <summary>The team goes on in another league, or in the same one. The panel can be closed when that has been shown.</summary>
public sealed class GuildQuestFx : Component
{
    /// <summary>
    /// High is how far above the old emblem the new one starts; Falls and Fades are the lengths of
    /// the two tweens.
    /// </summary>
    const float High = 277, Falls = 1.2f, Fades = 0.5f;

    [FromTemplate] Image imgLeague = null!, imgNewLeague = null!;
    [FromTemplate] Skeleton skeletonGraphic = null!;
    [FromTemplate] Label txtLeague = null!, txtContent = null!;
    [FromTemplate] Node light = null!, txtTapToContinue = null!;
    [FromTemplate] Button btnClose = null!;

    protected override void OnCreated()
    {
        // Added once for the component's life. In this class only a fall plays the skeleton, so
        // this is the ending of that case.
        skeletonGraphic.Completed += _ => End(false, TypeAudio.Tik_Tok);
        btnClose.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            Node.Active = false;
        });
    }

    /// <summary>
    /// These are animation names for skeletonGraphic.Play, not words for the player, so their
    /// spelling must match the skeleton. 3 gives "Gold"; 1 and unknown numbers such as 9 give
    /// "Bronze".
    /// </summary>
    public static string GetAnimName(int leagueId) => leagueId switch
    {
        0 => "Wooden", 2 => "Sliver", 3 => "Gold", 4 => "Emerald", 5 => "Ruby", 6 => "Royal", _ => "Bronze",
    };

    public void Play(int before, int now)
    {
        if (now > before) PlayRankUp(before, now);
        else if (now < before) PlayAnimRankDown(before, now);
        else PlayAnimRemain(now);
    }

    /// <summary>The new emblem drops onto the old one.</summary>
    void PlayRankUp(int before, int now)
    {
        // Begin comes first because it hides the old emblem and shows the text, both of which are
        // reversed just below.
        Begin(now, "Event/rank_up_text");
        imgLeague.Sprite = GuildQuestManager.GetLeaguePicture(before);
        (imgLeague.Node.Active, txtContent.Node.Active) = (true, false);
        // The old emblem's position is the landing point: the new one is 277 above it at the start
        // and exactly on it when height reaches 0.
        var place = imgLeague.Node.AnchorOffset;
        Tween.Value(Falls, High, 0, height => imgNewLeague.Node.AnchorOffset = place + new Vector2(0, height)).Eased(Ease.OutBounce).InRealTime().For(this)
            .Finally(() => End(true, TypeAudio.Sound_Congrat));
    }

    /// <summary>The old emblem comes loose and falls.</summary>
    void PlayAnimRankDown(int before, int now)
    {
        Begin(now, "Event/rank_down_text");
        (skeletonGraphic.Node.Active, imgNewLeague.Node.Active) = (true, false);
        // Takes the league that was lost, so a fall from 3 to 2 breaks "Gold", while Begin has
        // already put league 2 into the hidden new emblem.
        skeletonGraphic.Play(GetAnimName(before), false);
    }

    /// <summary>The emblem comes out of the mist.</summary>
    void PlayAnimRemain(int league)
    {
        Begin(league, "Event/rank_remain_text");
        // Only the fade brings the emblem back from 0, so it must run to its end for the picture
        // to be fully visible.
        imgNewLeague.Alpha = 0;
        imgNewLeague.FadeTo(Fades, 1).InRealTime().For(this).Finally(() => End(false, TypeAudio.Tik_Tok));
    }

    void Begin(int league, string words)
    {
        Node.Active = imgNewLeague.Node.Active = txtContent.Node.Active = true;
        // Closing stays locked until End, so the animation cannot be cut short with this button.
        imgLeague.Node.Active = skeletonGraphic.Node.Active = light.Active = txtLeague.Node.Active = txtTapToContinue.Active = btnClose.Interactable = false;
        imgNewLeague.Sprite = GuildQuestManager.GetLeaguePicture(league);
        txtLeague.SetTextI18n(GuildQuestManager.GetLeagueName(league));
        // Reads the league's name back from txtLeague, so that label must be set first.
        txtContent.SetTextI18n(words, new Dictionary<string, string> { ["NAME"] = txtLeague.Text });
    }

    void End(bool isLit, TypeAudio sound)
    {
        // Called back by tweens and the skeleton, possibly when the panel no longer exists.
        if (!this.IsAlive()) return;
        imgLeague.Node.Active = skeletonGraphic.Node.Active = false;
        imgNewLeague.Node.Active = txtLeague.Node.Active = txtContent.Node.Active = txtTapToContinue.Active = btnClose.Interactable = true;
        light.Active = isLit;
        AudioManager.Instance.PlayMusicNormal(sound);
    }
}

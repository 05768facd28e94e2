namespace Social.Guild;

/// <summary>The team goes on in another league, or in the same one.</summary>
public sealed class GuildQuestFx : Component
{
    const float High = 420, Falls = 1.2f, Fades = 0.5f;

    [FromTemplate] Image imgLeague = null!, imgNewLeague = null!;
    [FromTemplate] Label txtLeague = null!, txtContent = null!;
    [FromTemplate] Node light = null!, words = null!;
    [FromTemplate] Button btnClose = null!;

    protected override void OnCreated() => btnClose.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        Node.Active = false;
    });

    public void Play(int before, int now)
    {
        Node.Active = true;
        var name = I18nExtension.GetTextI18n(GuildQuestManager.GetLeagueName(now));
        txtLeague.Text = name;
        txtContent.SetTextI18n(now > before ? "Event/rank_up_text" : now < before ? "Event/rank_down_text" : "Event/rank_remain_text",
            new Dictionary<string, string> { ["NAME"] = name });
        (imgLeague.Sprite, imgNewLeague.Sprite) = (GuildQuestManager.GetLeaguePicture(before), GuildQuestManager.GetLeaguePicture(now));
        (light.Active, words.Active, btnClose.Interactable) = (false, false, false);
        (imgLeague.Alpha, imgNewLeague.Alpha) = (now == before ? 0 : 1, 1);
        var place = imgLeague.Node.AnchorOffset;
        // Up: the new one drops onto the old one. Down: the old one breaks away. The same: it comes out of the mist.
        var moving = now < before ? imgLeague.Node : imgNewLeague.Node;
        if (now == before) Tween.Value(Fades, 0, 1, alpha => imgNewLeague.Alpha = alpha).InRealTime().For(this).OnDone(End);
        else if (now > before)
            Tween.Value(Falls, High, 0, height => moving.AnchorOffset = place + new Vector2(0, height)).Eased(Ease.OutBounce).InRealTime().For(this).OnDone(End);
        else
        {
            imgNewLeague.Alpha = 0;
            Tween.Value(Falls, 0, 1, part =>
            {
                moving.AnchorOffset = place - new Vector2(0, High * part);
                (imgLeague.Alpha, imgNewLeague.Alpha) = (1 - part, part);
            }).Eased(Ease.InQuad).InRealTime().For(this).OnDone(End);
        }

        void End()
        {
            imgLeague.Alpha = 0;
            imgLeague.Node.AnchorOffset = place;
            (light.Active, words.Active, btnClose.Interactable) = (now >= before, true, true);
            AudioManager.Instance.PlayMusicNormal(now > before ? TypeAudio.Sound_Congrat : TypeAudio.Tik_Tok);
        }
    }
}

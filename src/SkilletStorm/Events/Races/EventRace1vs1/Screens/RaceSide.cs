namespace EventRace1vs1;

/// <summary>One of the two players on a screen of the race, "Prefabs/UI/Map/event_race1vs1/RaceSide": face, name and points.</summary>
public sealed class RaceSide : Component
{
    const float Pop = 0.25f;

    [FromTemplate] PlayerAvatar avatar = null!;
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Node crown = null!, rays = null!;
    [FromTemplate] Image plate = null!;

    /// <summary>The player's colour.</summary>
    [FromTemplate] Sprite flag = null!, ribbon = null!;

    /// <summary>A point to be won; the row is made of its copies. What lies in it shows when it is won.</summary>
    [FromTemplate] Node point = null!;

    readonly List<Node> points = [];
    int score = -1;

    protected override void OnCreated() => plate.Sprite = ribbon;

    public void ShowMe()
    {
        EventManager.SetMyAvatarAndName(avatar, txtName);
        SetName(txtName.Text);
    }

    public void Show(MemberData? member)
    {
        avatar.Show(member);
        SetName(member?.name ?? "");
    }

    void SetName(string name)
    {
        txtName.Text = name;
        plate.Node.Active = name != "";
    }

    /// <summary>Somebody who is still to be found.</summary>
    public void ShowNobody()
    {
        avatar.Show(null);
        SetName("?");
    }

    /// <summary>A new point pops up.</summary>
    public void ShowScore(int now, int toWin)
    {
        while (points.Count < toWin)
        {
            var added = point.Copy(point.Parent);
            added.Active = true;
            added.Child(0).Get<Image>()!.Sprite = flag;
            points.Add(added);
        }
        for (var i = 0; i < points.Count; i++)
        {
            var won = points[i].Child(0);
            won.Active = i < now;
            if (score < 0 || i < score || i >= now) continue;
            won.LocalScale = new(0, 0, 1);
            won.ScaleTo(Pop, 1).Eased(Ease.OutBack);
        }
        if (score >= 0 && now > score) AudioManager.Instance.PlayMusicNormal(TypeAudio.Flag_Plant);
        score = now;
    }

    public void ShowWinner(bool isWinner) => crown.Active = rays.Active = isWinner;
}

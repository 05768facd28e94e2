/*
 * Plays a timed picture card of an island and tells the caller whether it was seen long enough.
 * Show copies the template, fills in the card and makes it Playing; from then on OnFrame works out
 * everything from the time since began. BeginTrip only lengthens the run, and OnFrame then moves
 * on from island to island. The close button and the end of the time both lead to End, which
 * clears Playing, destroys the node and reports last.
 */
namespace SkilletStorm;

/// <summary>What plays in the place of a video. It lies above everything, keeps its own time and outlasts a change of scene.</summary>
public sealed class VideoCard : Component
{
    public const int Islands = 5;
    const string Template = "Prefabs/UI/Common/UIVideo";
    const float Seconds = 5, SecondsPerStop = 3;

    [FromTemplate] Image imgIsland = null!, imgStamp = null!, imgProgress = null!;
    [FromTemplate] Label txtTitle = null!, txtLine = null!, txtSeconds = null!, txtHint = null!, txtTrip = null!;
    [FromTemplate] Button btnClose = null!, btnTrip = null!;

    Action<bool>? onEnd;
    Action? onTripMade;
    double began;
    float length = Seconds;
    int firstIsland, stop, secondsShown;

    static VideoCard() => StageHost.Stopped += () => Playing = null;

    public static VideoCard? Playing { get; private set; }

    float Elapsed => (float)(Clock.Real - began);
    bool IsTrip => length > Seconds;

    /// <param name="onTripMade">With it the card offers to go on over the other islands.</param>
    /// <param name="onEnd">Whether the first island was seen to its end.</param>
    public static void Show(int island, bool isRewarded, Action? onTripMade, Action<bool> onEnd)
    {
        var node = Content.Get<Node>(Template)!.Copy(null);
        node.KeepOverScenes();
        var card = Playing = node.Get<VideoCard>()!;
        (card.firstIsland, card.onTripMade, card.onEnd, card.began) = (island, onTripMade, onEnd, Clock.Real);
        card.txtHint.SetTextI18n(isRewarded ? "Video/hint" : "Video/hint_break");
        card.txtTrip.SetTextI18n("Video/trip", new Dictionary<string, string> { ["GEMS"] = HomeAds.TripGems.ToShown() });
        card.btnTrip.Node.Active = onTripMade != null;
        card.ShowIsland();
    }

    protected override void OnCreated()
    {
        btnClose.Clicked.Add(End);
        btnTrip.Clicked.Add(BeginTrip);
    }

    protected override void OnFrame()
    {
        if (Elapsed >= length)
        {
            if (IsTrip) onTripMade!();
            End();
            return;
        }
        // Without a trip the check above ends the card at 5 seconds, so this is reached only on a
        // trip. Its length is 5 + 4 * 3 = 17 seconds, with changes at 5, 8, 11 and 14.
        if (Elapsed >= Seconds + stop * SecondsPerStop)
        {
            stop++;
            ShowIsland();
        }
        imgProgress.FillAmount = Elapsed / length;
        var left = (int)MathF.Ceiling(length - Elapsed);
        if (left != secondsShown) txtSeconds.Text = DataUtils.Key(secondsShown = left);
    }

    void BeginTrip()
    {
        length = Seconds + (Islands - 1) * SecondsPerStop;
        btnTrip.Node.Active = false;
        txtHint.SetTextI18n("Video/hint_trip");
    }

    void ShowIsland()
    {
        // Islands count from 1, so the sum is done from 0 and wraps: first island 4 at stop 2
        // gives (3 + 2) % 5 + 1 = 1.
        var island = (firstIsland - 1 + stop) % Islands + 1;
        var (key, map) = (DataUtils.Key(island), Content.Get<Atlas>("map")!);
        (imgIsland.Sprite, imgStamp.Sprite) = (map.Get("island_" + key), map.Get("rest_icon_" + key));
        txtTitle.SetTextI18n("Video/title", new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(island) });
        txtLine.SetTextI18n("Video/line_" + key);
        imgIsland.Node.LocalScale = Vector3.One;
        // The zoom takes 5 seconds but a trip changes island after 3, so the old tween would still
        // be pulling at the scale.
        Tween.KillAll(imgIsland.Node);
        imgIsland.Node.ScaleTo(Seconds, 1.15f).Eased(Ease.Linear).InRealTime();
    }

    void End()
    {
        // Lets onEnd run once at most: a second call, or one after the stage has stopped, finds
        // another value in Playing.
        if (Playing != this) return;
        Playing = null;
        Node.Active = false;
        Node.Destroy();
        // Measured against the first island, not the length: a trip closed after 6 seconds still
        // answers true, a card closed after 4 answers false.
        onEnd!(Elapsed >= Seconds);
    }
}

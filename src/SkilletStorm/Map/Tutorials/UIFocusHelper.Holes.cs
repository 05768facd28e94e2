/*
 * Turns each hole into cut-outs of the dark cover, a ring image that catches taps and, if wanted,
 * a pointing hand. Place stores the hole in holes and has Cut rebuild the whole cover from that
 * dictionary. Taps are answered from taps, which AddOneFocus fills under the same hole type and
 * ResetView empties together with holes.
 */
namespace SkilletStorm;

// Where the holes are, how they look and what taps on them do.
public sealed partial class UIFocusHelper
{
    void Place(UIFocusType type, Vector3 center, Vector2 size, bool isShowImage, UIFocusHandAnim handIndex, UIFocusHandDirection handDirection, bool fades)
    {
        if (size.X > LongestHalf || size.Y > LongestHalf) StageLog.Warning($"The hole {type} is larger than {LongestHalf}: {size}");
        // Sizes are halves: (620, 80) becomes (500, 80), a hole 1000 wide and 160 high.
        size = Vector2.Min(size, new(LongestHalf));
        var local = Node.ToLocal(center) with { Z = 0 };
        holes[type] = (new(local.X, local.Y), size);
        Cut();
        // A type without an image still gets its hole, but no ring.
        if (imgFocus.ElementAtOrDefault((int)type) is { } image)
        {
            image.Node.LocalPosition = local;
            // From halves to full size plus the rim: (100, 40) gives (214, 94).
            image.Node.ExtraSize = size * 2 + new Vector2(RingGap);
            // A fade still running from the last use would overwrite the alpha set next.
            Tween.KillAll(image);
            image.Alpha = isShowImage && !fades ? 1 : 0;
            if (isShowImage && fades) image.FadeTo(2, 1).InRealTime();
            // The image stays active even when its ring is invisible, because it catches the taps;
            // only a hole of size zero turns it off.
            image.Node.Active = size != Vector2.Zero;
        }
        // NONE leaves the hand as it is, so a further hole without one keeps the hand of an
        // earlier hole.
        if (handIndex != UIFocusHandAnim.NONE) ShowHand(local, handIndex, handDirection);
    }

    /// <summary>A rectangle has round corners: two bars and four circles.</summary>
    void Cut()
    {
        _coverImage.Holes.Clear();
        foreach (var (type, (center, half)) in holes)
        {
            if (half.X <= 0 || half.Y <= 0) continue;
            if (!IsRectangle(type))
            {
                _coverImage.Holes.Add(new(true, center, half));
                continue;
            }
            // The radius never exceeds the shorter half. For (100, 40) it is 26 and inner is (74,
            // 14): the bars are (74, 40) and (100, 14), with circles at 74 and 14 from the center.
            // For (100, 20) it is 20, and the circles meet in pairs at the ends.
            var round = Math.Min(Rounding, Math.Min(half.X, half.Y));
            var inner = half - new Vector2(round);
            _coverImage.Holes.Add(new(false, center, half with { X = inner.X }));
            _coverImage.Holes.Add(new(false, center, half with { Y = inner.Y }));
            // The two bits of corner give the signs: 0 is (-1, -1), 1 is (1, -1), 2 is (-1, 1), 3
            // is (1, 1).
            for (var corner = 0; corner < 4; corner++)
                _coverImage.Holes.Add(new(true, center + inner * new Vector2(corner % 2 * 2 - 1, corner / 2 * 2 - 1), new(round)));
        }
    }

    void ShowHand(Vector3 place, UIFocusHandAnim tap, UIFocusHandDirection direction)
    {
        handImg.LocalPosition = place;
        handImg.Active = true;
        // Mirrored on the inner node, so that OnClickBackground can scale handImg without undoing
        // the direction.
        handAnimRoot.LocalScale = direction switch
        {
            UIFocusHandDirection.BOTTOM_LEFT => new(-1, 1, 1),
            UIFocusHandDirection.TOP_LEFT => new(-1, -1, 1),
            UIFocusHandDirection.TOP_RIGHT => new(1, -1, 1),
            _ => Vector3.One,
        };
        doubleClickRoot.Active = tap == UIFocusHandAnim.DOUBLE_CLICK;
        skeletonHand.Play(tap == UIFocusHandAnim.DOUBLE_CLICK ? "double click" : "one click", true);
    }

    /// <summary>Somebody taps beside the holes: the hand reaches out, so that nobody searches for long.</summary>
    void OnClickBackground()
    {
        if (handImg.Active)
        {
            // Quick taps would otherwise start the next swing from a hand that is already
            // enlarged.
            Tween.KillAll(handImg);
            handImg.LocalScale = Vector3.One;
            handImg.ScaleTo(0.15f, 1.35f).Loop(2, back: true).InRealTime();
        }
        // Each of them may show the next holes.
        foreach (var tap in taps.Values.ToArray()) tap.Outside?.Invoke();
    }

    /// <summary>Whether a second tap means something else here.</summary>
    internal bool WaitsForDoubleTap(UIFocusType type) => taps.GetValueOrDefault(type)?.Double != null;

    /// <summary>
    /// A double tap calls Double alone and never falls back to Inside; WaitsForDoubleTap tells
    /// whether there is one. The sound plays even where no action is set.
    /// </summary>
    internal void OnTap(UIFocusType type, bool isDouble)
    {
        var tap = taps.GetValueOrDefault(type);
        AudioManager.Instance?.PlaySoundBtn();
        (isDouble ? tap?.Double : tap?.Inside)?.Invoke();
    }
}

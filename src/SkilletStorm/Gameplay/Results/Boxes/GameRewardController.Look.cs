/*
 * Sets the titles, the subtitle, the spacing and the welcome picture of the reward screen. Dress
 * applies what the gift asks for when the box starts, and the public methods let the opener change
 * more. MakeTiles creates the tiles and sets their position and spacing, so changes to these have
 * to come after it; the gift's OnShown is called late enough.
 */
namespace SkilletStorm;

// How the opener wants the box to look.
public sealed partial class GameRewardController
{
    const float FireworksAfter = 0.5f, CharacterSlides = 0.8f;

    [FromTemplate] Node titleRoot = null!, titleRaw = null!, subTitleRoot = null!, fireworks = null!, welcomeBackRoot = null!, welcomeBackCharacter = null!;
    [FromTemplate] Node welcomeBackTexts = null!;
    [FromTemplate] Label txtTitle = null!, txtTitleEvent = null!, txtTitleRaw = null!, txtSubTitle = null!, txtResName = null!;

    void Dress()
    {
        if (IsEvent) SetupBoxTypeEvent(gift.Look);
        SetTexTitle(gift.Heading);
        if (gift.Subtitle != null) SetSubTitleKey(gift.Subtitle, null);
    }

    public GameRewardController SetupBoxTypeEvent(BoxTypeEvent look)
    {
        eventBox.Setup(look);
        return this;
    }

    /// <summary>
    /// Fills the ordinary title and that of the event box alike, so the caller need not know which
    /// one shows.
    /// </summary>
    public void SetTexTitle(string keyMulti)
    {
        txtTitle.SetTextI18n(keyMulti);
        txtTitleEvent.SetTextI18n(keyMulti);
    }

    /// <summary>A title without the ribbon.</summary>
    public void ShowTextRaw(string keyMulti)
    {
        txtTitleRaw.SetTextI18n(keyMulti);
        titleRoot.Active = false;
        // From here on the other title methods, and the closing animation, work on the raw title.
        // Call this before SetTextRawAnchorPosY, which would otherwise move the ribbon's title.
        titleRoot = titleRaw;
    }

    public void SetTextRawAnchorPosY(float y) => MoveTo(titleRoot, y);

    public void SetSubTitleText(string text) => txtSubTitle.Text = text;

    public void SetSubTitleKey(string key, IReadOnlyDictionary<string, string>? parameters) => txtSubTitle.SetTextI18n(key, parameters);

    public void SetActiveSubTitle() => subTitleRoot.Active = true;

    public void SetActiveImgTitle(bool active) => eventBox.activeImgTitle = active;

    public void SetPostionYGroupReward(float y) => MoveTo(groupReward.Node, y);

    /// <summary>
    /// The group's scale stays as Arrange worked it out from the earlier spacing.
    /// </summary>
    public void SetItemSpacing(float x, float y) => groupReward.Spacing = new(x, y);

    /// <summary>
    /// Reaches only tiles that exist already. Those of an event show their numbers again on
    /// landing, unless hideQuantityAndText is set.
    /// </summary>
    public void HideAllQuantityBg()
    {
        foreach (var tile in listRewardItems) tile.HideImgQtyAndText();
    }

    public void SetActiveTextResName(bool active) => txtResName.Node.Active = active;

    public void ShowFireWork() => Tween.Delay(FireworksAfter, () => fireworks.Active = true).For(this);

    public void SetTextWelcomeBack() => UIUtils.EnableLanguageImage(welcomeBackTexts);

    /// <summary>
    /// The character slides in from the left: with Screen.More.X at 200 it starts at -1200 and
    /// reaches -422 after 0.8 seconds.
    /// </summary>
    public void ShowWelcomeBackUi()
    {
        welcomeBackCharacter.AnchorOffset = welcomeBackCharacter.AnchorOffset with { X = -1000 - Screen.More.X };
        welcomeBackCharacter.MoveAnchored(CharacterSlides, x: -422);
        welcomeBackRoot.Active = true;
    }

    public void DisableTextTapAnywhere() => eventBox.DisableHint();

    public void DisableTextCongralutations() => eventBox.DisableCongratulations();

    public void ShowTitleReward()
    {
        titleRoot.Active = true;
        titleRoot.Get<Motions>()!.Play("Open");
    }

    static void MoveTo(Node part, float y) => part.AnchorOffset = part.AnchorOffset with { Y = y };
}

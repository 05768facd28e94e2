/*
 * Fills the sticker window from the config table and records what the player picks. OnShow makes
 * one tab for each configured page and opens the first, Open rebuilds the sticker list for the
 * chosen page, and Take stores the tapped sticker and closes the window. The selection is static,
 * so it outlives the window until Reset clears it.
 */
namespace SkilletStorm;

/// <summary>The stickers for the team chat. A tap takes one and closes; who opened it finds it in <see cref="selectedSocialSticker"/>.</summary>
public sealed class SocialStickerController : UIPopWindows
{
    const int NoPage = -1;

    [FromTemplate] Node stickerItem = null!, cateItem = null!;
    [FromTemplate] Scroll scrollStickers = null!;

    readonly List<Node> stickers = [];
    readonly List<(SocialStickerCate Page, Node Node)> pages = [];

    /// <summary>
    /// Static state would otherwise survive a stopped stage, so the type's first use hooks Reset to
    /// that event.
    /// </summary>
    static SocialStickerController() => StageHost.Stopped += Reset;

    public static SocialSticker? selectedSocialSticker { get; private set; }

    /// <summary>The page that was shown last.</summary>
    public static int selectedStickerCate { get; private set; } = NoPage;

    /// <summary>The sticker has been sent.</summary>
    public static void Reset() => (selectedSocialSticker, selectedStickerCate) = (null, NoPage);

    public override void OnShow()
    {
        base.OnShow();
        foreach (var page in GameConfigManager.Instance.tableSocialSticker.config ?? []) AddPage(page);
        // With an empty table no page opens, and selectedStickerCate stays as it was.
        if (pages.Count > 0) Open(pages[0].Page);
    }

    void AddPage(SocialStickerCate page)
    {
        var node = Add(cateItem);
        node.Find("sticker")!.Get<StickerView>()!.Show(page);
        node.Get<Button>()!.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            Open(page);
        });
        pages.Add((page, node));
    }

    void Open(SocialStickerCate chosen)
    {
        selectedStickerCate = chosen.id;
        foreach (var (page, node) in pages) node.Find("on")!.Active = page == chosen;
        // The nodes go before the list is cleared, because the list is what Open uses to find them
        // again.
        stickers.ForEach(node => node.Destroy());
        stickers.Clear();
        foreach (var sticker in chosen.items)
        {
            var node = Add(stickerItem);
            node.Find("sticker")!.Get<StickerView>()!.Show(sticker);
            node.Get<Button>()!.Clicked.Add(() => Take(sticker));
            stickers.Add(node);
        }
        // A page would otherwise inherit the scroll position of the one before.
        scrollStickers.Position = new(0, 1);
    }

    void Take(SocialSticker sticker)
    {
        AudioManager.Instance.PlaySoundBtn();
        // Stored before closing, so that whatever runs on the close already reads the new choice.
        selectedSocialSticker = sticker;
        OnClickBtnClose();
    }

    static Node Add(Node pattern)
    {
        var node = pattern.Copy(pattern.Parent);
        node.Active = true;
        return node;
    }
}

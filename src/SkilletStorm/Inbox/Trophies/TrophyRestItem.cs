/*
 * Shows one restaurant as a tab with name, picture and highlight; a click hands the tab to the
 * open card, which selects the restaurant by resID.
 */
namespace SkilletStorm;

/// <summary>The tab of a restaurant on the player's card.</summary>
public sealed class TrophyRestItem : Component
{
    [FromTemplate] Image imgRest = null!;
    [FromTemplate] Node highlight = null!;
    [FromTemplate] Label txtRest = null!;
    [FromTemplate] Button btnTab = null!;

    public int resID { get; private set; }

    protected override void OnCreated() => btnTab.Clicked.Add(() => UIUserTrophy.Instance?.OnSelect(this));

    public void InitData(int restaurant, bool isHighlighted)
    {
        resID = restaurant;
        txtRest.SetTextI18n("REST_NAME_" + DataUtils.Key(restaurant));
        // The picture comes by callback: a restaurant without its own gets the default one, and
        // without an atlas there is none.
        AssetBundleLoader.Instance.LoadAtlasBundle("iconEvent", AssetBundleDefine.KEY_BUNDLE_UI, atlas =>
            imgRest.Sprite = atlas?.Get("res" + DataUtils.Key(restaurant)) ?? atlas?.Get("icon-default"));
        SetUI(isHighlighted);
    }

    public void SetUI(bool isHighlighted) => highlight.Active = isHighlighted;
}

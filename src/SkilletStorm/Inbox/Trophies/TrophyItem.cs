/*
 * Fills one cell of the trophy grid: InitUI takes the trophy at the given index and its number of
 * wins from the card, and picks the cup or its shadow.
 */
namespace SkilletStorm;

/// <summary>One trophy, with how often it was won, or its shadow.</summary>
public sealed class TrophyItem : Component
{
    [FromTemplate] Image imgBg = null!, imgTrophy = null!;
    [FromTemplate] Node iconInfo = null!;
    [FromTemplate] Label txtCount = null!;
    [FromTemplate] Button btnInfo = null!;

    UIUserTrophy? card;

    public int indexCup { get; private set; }
    public int idCup { get; private set; }

    /// <summary>
    /// Wired once, while card and idCup are read at the click, so a refilled cell opens the bubble
    /// of its present trophy.
    /// </summary>
    protected override void OnCreated() => btnInfo.Clicked.Add(() => card?.ShowPopupInfor("Event/trophy_info_" + DataUtils.Key(idCup), Node.WorldPosition));

    public void InitUI(int index, UIUserTrophy card)
    {
        this.card = card;
        var trophy = card.modelTrophy[index];
        (indexCup, idCup) = (index, trophy.id);
        // A missing or unreadable count is 0, which gives the shadow and the info icon.
        var count = APIUserTrophyManager.NumberIn(card.dataTrophy, "t" + DataUtils.Key(idCup)) ?? 0;
        iconInfo.Active = count == 0;
        txtCount.Node.Active = count != 0;
        txtCount.Text = "×" + count.ToShown();
        AssetBundleLoader.Instance.LoadAtlasBundle("iconEvent", AssetBundleDefine.KEY_BUNDLE_UI, atlas =>
        {
            imgBg.Sprite = atlas?.Get(trophy.name_bg ?? "");
            imgTrophy.Sprite = atlas?.Get((count == 0 ? trophy.name_shadow : trophy.name_cup) ?? "");
        });
    }
}

/*
 * Fills a scrolling list with a copy of the hidden template item for each booster of the table,
 * once, on the popup's first frame.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>What each booster does.</summary>
public sealed class InfoBoostControll : UIPopWindows
{
    const int HappyHour = 4;

    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] InforBoostItem boostItemPrefab = null!;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        boostItemPrefab.Node.Active = false;
        foreach (var booster in (GameConfigManager.Instance.tableBooster.datas ?? []).OrderBy(row => row.show_order_infor))
        {
            if (booster.is_comming_soon == 1) continue;
            var item = boostItemPrefab.Node.Copy(scrollRect.Content).Get<InforBoostItem>()!;
            item.Node.Active = true;
            // Only the type equal to HappyHour gets a TIME to put into its text; the invariant
            // culture writes 7.5 with a point in every language.
            item.Init(I18nExtension.GetTextI18n(booster.name ?? ""), I18nExtension.GetTextI18n(booster.content_info ?? "", booster.type != HappyHour ? null
                : new Dictionary<string, string> { ["TIME"] = Gameplay.ConfigsManager.Instance.RushHourBoostTime.ToString(CultureInfo.InvariantCulture) }));
            ResourceManager.LoadSpriteFromCommonAtlas(booster.img ?? "", item.SetIcon);
        }
        // The new items must be laid out before the position is set, since it depends on the
        // content's height.
        Layout.Rebuild(scrollRect.Content);
        scrollRect.Position = new(0, 1);
    }
}

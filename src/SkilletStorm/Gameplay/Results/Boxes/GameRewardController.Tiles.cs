/*
 * Turns the gift's rewards into tiles of one grid. MakeTiles picks a template for each reward and
 * adds tiles for the stars and keys that come with it; then Arrange chooses rows, spacing and
 * scale by the number of tiles. The list filled here is what the reveal and the flight to the top
 * bar walk through, so the order in which tiles are added is also the order in which they come out
 * and leave.
 */
namespace SkilletStorm;

// One tile for each reward.
public sealed partial class GameRewardController
{
    const int ManyOnTablets = 7, Many = 9;
    const float LargeTiles = 1.45f, RowWidth = 1760;

    [FromTemplate] Grid groupReward = null!;
    [FromTemplate] RewardItem itemReward = null!, itemRewardEvent = null!;
    [FromTemplate] RewardItem itemRestaurant = null!, itemUpgradeFull = null!;
    [FromTemplate] Vector2 titlePos2 = new(0, 400), groupRewardPos2 = new(0, 60), eventGroupPos = new(0, 60), restaurantOffset = new(0, -30);

    readonly List<RewardItem> listRewardItems = [];

    bool IsEvent => gift.Type == BoxType.Event;

    void MakeTiles()
    {
        // A gift without a list makes no tiles, and the reveal then goes straight to the claim
        // button.
        foreach (var item in gift.Rewards ?? [])
        {
            var type = (REWARD_TYPE)item.type;
            // Skips the whole item, so stars and keys of a decoration get no tile either.
            if (type == REWARD_TYPE.DECORATE) continue;
            if (type == REWARD_TYPE.RESTAURANT) AddRestaurant(item);
            else if (item.quantity > 0) AddTile(item);
            // Looked at even if the quantity is 0 and the reward itself has no tile. A pack leaves
            // out the stars but shows the keys.
            if (item.star > 0 && !gift.IsPack) AddExtra(item, REWARD_TYPE.STAR, item.star);
            if (item.key > 0) AddExtra(item, REWARD_TYPE.KEY, item.key);
            if (type == REWARD_TYPE.UPGRADE_FULL_ITEM)
            {
                groupReward.Spacing = new(100, 30);
                // Comes on top of the ordinary tile that the item gets when its quantity is above
                // 0.
                Add(itemUpgradeFull).SetDataItem(item, 0, REWARD_TYPE.NONE, -1, "");
            }
        }
        Arrange();
    }

    RewardItem Add(RewardItem template)
    {
        var copy = template.Node.Copy(groupReward.Node);
        copy.Active = true;
        var tile = copy.Get<RewardItem>()!;
        listRewardItems.Add(tile);
        return tile;
    }

    void AddTile(GameRewardItem item)
    {
        var tile = Add(IsEvent ? itemRewardEvent : itemReward);
        tile.SetIsBoxEventItem(IsEvent);
        tile.SetDataItem(item, 0, REWARD_TYPE.NONE, -1, QuantityOf(item));
        if (IsEvent && !gift.IsPack) LookLikeLight(tile);
    }

    /// <summary>Until its icon has flown out of the box, an event's tile is only a glow.</summary>
    static void LookLikeLight(RewardItem tile)
    {
        tile.SetImgIconActive(false);
        tile.LoadItemImgGlow(sprite =>
        {
            // The sprite may arrive when the tile has already been destroyed with its box.
            if (!tile.IsAlive()) return;
            tile.SetGlow(sprite);
            tile.SetImgIconGlowActive(true);
        });
        tile.HideImgQtyAndText();
        tile.ResizeFitText();
    }

    /// <summary>
    /// For hearts without limit, boosts and the like the quantity is a length of time and is
    /// written as one; NO_ADS shows nothing, and other rewards show their prefix and number.
    /// </summary>
    static string QuantityOf(GameRewardItem item) => (REWARD_TYPE)item.type switch
    {
        REWARD_TYPE.HEART or REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART or REWARD_TYPE.NODELIVERY or REWARD_TYPE.MONEY_MAKER_UNLIMIT or REWARD_TYPE.TELFON_UNLIMIT
            or REWARD_TYPE.FLASH_FRY_UNLIMIT or REWARD_TYPE.COMBO_UNLIMIT or REWARD_TYPE.HELPING_HAND_UNLIMIT => GameUtils.GetTimeString(item.quantity),
        REWARD_TYPE.NO_ADS => "",
        _ => UIUtils.GetPrefixTextItem(item.type) + item.quantity.ToShown(),
    };

    /// <summary>Stars and keys that come with another reward.</summary>
    void AddExtra(GameRewardItem item, REWARD_TYPE type, int quantity)
    {
        // A clone, because the item belongs to the gift's own list: changing it there would turn
        // the reward itself into stars or keys.
        var extra = item.Clone();
        (extra.type, extra.quantity) = ((int)type, quantity);
        var tile = Add(IsEvent ? itemRewardEvent : itemReward);
        tile.SetDataItem(extra, 0, REWARD_TYPE.NONE, -1, "+" + quantity.ToShown());
    }

    void AddRestaurant(GameRewardItem item)
    {
        groupReward.Spacing = new(100, 30);
        groupReward.Node.AnchorOffset += restaurantOffset;
        var tile = Add(itemRestaurant);
        tile.SetDataItem(item, 0, REWARD_TYPE.RESTAURANT, 1, "");
        tile.HideImgQtyAndText();
        // The picture may come from the server, after the tile.
        new DownloadUtils(this).LoadRestaurantResouces(APIItemMapSupport.GetUrlAvatarMap(item.resId), picture =>
        {
            // The tile may be gone by then, and without a picture it keeps the one it has.
            if (tile.IsAlive() && picture != null) tile.SetImage(picture, 1);
        });
    }

    /// <summary>One row, or two when there are many, as large as fits.</summary>
    void Arrange()
    {
        var count = listRewardItems.Count;
        var isTablet = GameUtils.IsScreenIpad() || (gift.IsPack && GameUtils.IsScreenIpad5_3());
        // Seven tiles make two rows on a tablet but one elsewhere; nine make two on both. The 5:3
        // screen counts as a tablet only for packs.
        var isTwoRows = count >= (isTablet ? ManyOnTablets : Many);
        (groupReward.Limit, groupReward.LimitCount) = (GridLimit.Rows, isTwoRows ? 2 : 1);
        titleRoot.AnchorOffset = titlePos2;
        if (isTwoRows)
        {
            groupReward.Node.AnchorOffset = groupRewardPos2;
            groupReward.Spacing = new(60, IsEvent ? 100 : 50);
        }
        else
        {
            groupReward.Node.AnchorOffset = eventGroupPos;
            // Keeps the vertical spacing that a restaurant or full upgrade has set.
            groupReward.Spacing = groupReward.Spacing with { X = 60 };
        }
        // Rounded up, so that nine tiles in two rows count as five columns.
        var columns = isTwoRows ? (count + 1) / 2 : count;
        // Shrinks the group until its columns fit into 1760, but never enlarges it beyond 1 for
        // two rows or 1.45 for one. With cells of 200 and a spacing of 60, four tiles would fit at
        // 1.69 and get 1.45, while eight in one row get 1760 / 2080, about 0.85. Max avoids a
        // division by zero when there are no tiles.
        var size = Math.Min(isTwoRows ? 1 : LargeTiles, RowWidth / (Math.Max(columns, 1) * (groupReward.Cell.X + groupReward.Spacing.X)));
        groupReward.Node.LocalScale = new(size, size, 1);
        // Done at once, so that the tiles stand in their places when FlyOut reads their positions.
        Layout.Rebuild(groupReward.Node);
    }
}

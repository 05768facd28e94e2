namespace SkilletStorm;

/// <summary>A sticker. Its name stands in for one that this game does not know.</summary>
public sealed class MessageStickerItem : MessageItemBase
{
    [FromTemplate] StickerView sticker = null!;
    [FromTemplate] Label txtMsg = null!;

    protected override void UpdateUi()
    {
        var found = GameConfigManager.Instance.tableSocialSticker.config?.Find(page => page.id == data.sticker_cate)?.items.Find(item => item.id == data.sticker_id);
        (sticker.Node.Active, txtMsg.Node.Active) = (found != null, found == null);
        txtMsg.Text = data.msg;
        if (found != null) sticker.Show(found);
    }
}

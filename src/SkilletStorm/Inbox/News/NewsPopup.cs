namespace SkilletStorm;

/// <summary>A page of news from the table: a picture, a few words and a button that may lead out of the game.</summary>
public abstract class NewsPopup : UIPopWindows
{
    const string Unknown = "bg_default";

    [FromTemplate] Label txtTitle = null!, txtContent = null!, txtButton = null!;
    [FromTemplate] Image imgBg = null!;

    protected abstract Button Action { get; }

    /// <summary>Without it the template speaks for itself.</summary>
    public ModelWhatNew? modelData { get; private set; }

    protected void Fill(ModelWhatNew? news)
    {
        modelData = news;
        Action.Clicked.Clear();
        Action.Clicked.Add(OnClickAction);
        if (news == null) return;
        txtTitle.SetTextI18n(news.title ?? "");
        txtContent.SetTextI18n(news.content ?? "");
        txtButton.SetTextI18n(news.txt_button ?? "");
        AssetBundleLoader.Instance.LoadAtlasBundle(AssetBundleDefine.FILE_BUNDLE_EVENT, AssetBundleDefine.KEY_BUNDLE_UI, atlas =>
        {
            if (imgBg.IsAlive()) imgBg.Sprite = atlas?.Get(news.img_name ?? "") ?? atlas?.Get(Unknown);
        });
    }

    void OnClickAction()
    {
        if (modelData is { is_link: not 0, link_android: { } link })
        {
            if (!GameUtils.HasInternet())
            {
                UIUtils.NoInternetNotice();
                return;
            }
            App.OpenLink(link);
        }
        OnClickBtnClose();
    }
}

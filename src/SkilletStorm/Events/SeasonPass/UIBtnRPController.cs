namespace RoyalPass;

/// <summary>The place of the pass's button on the map. The button itself comes with the season.</summary>
public sealed class UIBtnRPController : Component
{
    public const string Template = "btnRPInside";
    const float AgainAfter = 10;

    UIButtonRoyalPass? _btnRoyalPass;
    string current_key = "";

    public UIButtonRoyalPass? UIButtonRoyalPass => _btnRoyalPass.IsAlive() ? _btnRoyalPass : null;

    /// <returns>Whether the button shows now.</returns>
    public bool Init(bool isShow, EventRoyalPassController controller)
    {
        if (!isShow)
        {
            TurnOff();
            return false;
        }
        if (current_key != EventRoyalPassController.key_bundle) Clear_State();
        current_key = EventRoyalPassController.key_bundle;
        if (UIButtonRoyalPass == null && AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(current_key, Template) is { } template)
        {
            var button = template.Copy(Node);
            UIUtils.Reset(button);
            button.Name = Template; // the tutorial looks for it
            _btnRoyalPass = button.Get<UIButtonRoyalPass>();
        }
        var saved = DataManager.GetDataModel().dataRoyalPass;
        var isDone = saved.ROYAL_PASS_ID == saved.PREVIOUS_ID;
        Node.Active = UIButtonRoyalPass != null && !isDone;
        if (Node.Active) UIButtonRoyalPass!.Init(controller);
        else if (isDone)
        {
            // The server still names a season that the player is done with.
            EventRoyalPassController.hasConfig = false;
            Schedule(controller.ReInit, AgainAfter);
        }
        return Node.Active;
    }

    /// <summary>The next season brings its own button.</summary>
    public void Clear_State()
    {
        if (!this.IsAlive()) return;
        TurnOff();
        if (UIButtonRoyalPass is { } button) button.Node.Destroy();
        (_btnRoyalPass, current_key) = (null, "");
    }

    public void TurnOff()
    {
        if (this.IsAlive()) Node.Active = false;
    }
}

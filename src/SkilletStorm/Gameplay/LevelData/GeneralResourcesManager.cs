using GlobalHearthkits;
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>What all restaurants share: touch areas, food timers, order panels, the HUD and the pictures of menus.</summary>
public sealed partial class GeneralResourcesManager : SingletonPersistent<GeneralResourcesManager>
{
    bool loadedGeneral;
    Node? orderFoodPanelBundleGo, heatTimerBundleGo;
    AtlasHub? menuHub;

    /// <summary>Takes the taps of a kitchen part.</summary>
    public Node? TouchAreaGo { get; set; }

    /// <summary>The look of a timer, which every part that cooks has one of.</summary>
    public Node? timerBundleGo { get; set; }

    public Vector3 OrderFoodPanelOriginScale { get; private set; } = Vector3.One;

    /// <summary>Loads it before the first restaurant, and not again.</summary>
    public void Load()
    {
        if (loadedGeneral) return;
        var touchArea = $"{BroiloUtilities.GAMEPLAY_FOLDER_NAME}/{BroiloUtilities.TOUCH_GO_FILENAME}";
        TouchAreaGo = Content.Get<Node>(touchArea) ?? throw new InvalidDataException($"{touchArea} is missing");
        timerBundleGo = Take(BroiloUtilities.GO_NAME_TIMER, "Load bundle Food Timer failed");
        orderFoodPanelBundleGo = Take("OrderFoodPanel", "OrderFoodPanel - Load bundle order food panel failed");
        OrderFoodPanelOriginScale = orderFoodPanelBundleGo.LocalScale;
        UIManager.Instance.Init(Take("UI Canvas", "UI Canvas - Load bundle UI failed"));
        loadedGeneral = true;
    }

    static Node Take(string name, string otherwise) =>
        AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(BroiloUtilities.GENERAL_BUNLE_FILENAME, name) ?? throw new InvalidDataException(otherwise);

    /// <summary>A new order bubble.</summary>
    public Node CloneOrderFoodPanel(Node parent) => orderFoodPanelBundleGo!.Copy(parent);

    /// <param name="isload">False lets go of it.</param>
    public AtlasHub? LoadMenuAtlas(bool isload)
    {
        const string name = BroiloUtilities.GENERAL_MENU_BUNLE_FILENAME;
        if (isload)
            return menuHub ??= new(AssetBundleLoader.Instance.LoadAssetFromBundle<Atlas>(name, name)
                ?? throw ExceptionMan.GetException_Bundle(name, name, "Load menu atlas failed"));
        menuHub?.Dispose();
        return menuHub = null;
    }

    /// <summary>Forgets what belongs to the restaurant that is going.</summary>
    public void Reset()
    {
        ForgetTimers();
        LoadMenuAtlas(false);
    }
}

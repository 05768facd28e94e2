using Hearthkit;

namespace Gameplay;

/// <summary>Where the restaurant hangs in the scene.</summary>
public sealed class GameplayHierachyManager : SingletonPersistent<GameplayHierachyManager>
{
    /// <summary>Takes the taps of the restaurant.</summary>
    public Canvas? graphicRaycaster;
    public Node? restGo;
    /// <summary>Fits the restaurant to the screen.</summary>
    public Node? screenScalerRectTransform;
    Node? blackBlur;

    public Node? ScreenScalerRectTransform => screenScalerRectTransform;
    public Node? BackgroundItemFrontofCustomersTransfrom => FindInRestaurant("Background Items (Front of Customers)");
    public Node? CustomersFather => FindInRestaurant("Customers");
    public Node? UICanvasFather => restGo;
    public bool IsActive { get => restGo!.Active; set => restGo!.Active = value; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Scenes.Loaded += OnSceneLoaded;
    }

    protected override void OnDestroyed() => Scenes.Loaded -= OnSceneLoaded;

    /// <summary>The map is seen without the level that led to it.</summary>
    void OnSceneLoaded(string scene)
    {
        if (scene == SceneName.SCENE_MAP && restGo.IsAlive()) IsActive = false;
    }

    /// <summary>A veil over the customers.</summary>
    public bool ActiveBlackBlur
    {
        set
        {
            if (value && !blackBlur.IsAlive() && BackgroundItemFrontofCustomersTransfrom is { } front)
            {
                blackBlur = Utilities.CreateRectTransformGo("BlackBlur", front.Parent)!;
                blackBlur.Index = 1;
                blackBlur.ExtraSize = new(3000);
                var image = blackBlur.GetOrAdd<Image>();
                (image.Color, image.Hits) = (new(0, 0, 0, 0.5f), false);
            }
            blackBlur?.Active = value;
        }
    }

    /// <summary>In the restaurant that is there, not in one that is being removed.</summary>
    Node? FindInRestaurant(string path)
    {
        if (!screenScalerRectTransform.IsAlive()) return null;
        foreach (var restaurant in screenScalerRectTransform.Children)
            if (!restaurant.IsDying) return restaurant.Find(path);
        return null;
    }
}

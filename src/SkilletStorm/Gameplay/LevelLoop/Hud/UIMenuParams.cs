namespace Gameplay;

/// <summary>On the menu's template: from which level on a part of it is shown.</summary>
public sealed class UIMenuParams : Component
{
    public List<MenuItemUnlock> items = [];
}

[Serializable]
public sealed class MenuItemUnlock
{
    public Group? canvasGroup;
    public int level;
    public int stage;
}

namespace SkilletStorm;

/// <summary>A bubble would stay behind when its trophy is dragged away.</summary>
public sealed class ScrollUITrophy : Component
{
    protected override void OnDragStart(in Pointer p) => UIUserTrophy.Instance?.HidePopupInfor();
}

/*
 * Writes the size that the content wants into the node, separately for each axis that is switched
 * on. Changed switches, changed children and being enabled all report to LayoutPass through Touch.
 */
namespace Stage;

/// <summary>Takes the node's size from its content: that of its layout, or else of its label or image.</summary>
public class Fit : Component
{
    public bool Width { get; set { if (field != value) { field = value; Touch(); } } }
    public bool Height { get; set { if (field != value) { field = value; Touch(); } } }

    /// <summary>The size has changed.</summary>
    protected virtual void OnResized() { }

    internal void Resize(int axis)
    {
        if (axis == 0 ? !Width : !Height) return;
        // Without a layout, label or other graphic there is nothing to measure, and the size
        // stays.
        if (ContentSize(axis) is not { } size) return;
        var extra = Node.ExtraSize;
        // Adds only the difference, as anchors may supply part of the size: 80 now and 120 wanted
        // adds 40.
        extra[axis] += size - Node.Size[axis];
        Node.ExtraSize = extra;
    }

    float? ContentSize(int axis)
    {
        foreach (var component in Node.Components)
            if (component is Layout { Enabled: true, IsDying: false } layout) return layout.Wanted(axis);
        if (Node.Get<Label>() is { } label) return label.PreferredSize[axis];
        return Node.Get<Graphic>()?.PreferredSize[axis];
    }

    Vector2 lastSize;
    internal void TellResized()
    {
        if (lastSize == Node.Size) return;
        // Stored before the call, so a handler that throws is not called again for the same size.
        lastSize = Node.Size;
        try { OnResized(); }
        catch (Exception e) { StageLog.Error(e, this); }
    }

    void Touch() { if (Node != null) LayoutPass.ContentChanged(Node); }
    internal override void OnChildrenChanged() => Touch();
    internal override void Switched(bool on) { if (on) Touch(); }
}

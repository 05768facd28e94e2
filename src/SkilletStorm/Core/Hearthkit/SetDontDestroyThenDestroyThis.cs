namespace Hearthkit;

/// <summary>Makes its node survive scene changes.</summary>
public sealed class SetDontDestroyThenDestroyThis : Component
{
    protected override void OnCreated()
    {
        Node.KeepOverScenes();
        this.Destroy();
    }
}

namespace SkilletStorm;

public sealed partial class UISelectLevel
{
    /// <summary>The key of the level just won flies to the next chest on the road, or to the large button while none is in sight.</summary>
    public void FlyKey()
    {
        var chest = levelsAfter.FindLast(item => item.Node.Active && HasGift(idCurrentRest, item.level));
        var end = chest?.Node ?? btnNextLevel.Node ?? Node;
        var key = Content.Get<Node>("Prefabs/UI/Map/CollectKey")!.Copy(Node);
        key.WorldPosition = LastWon.WorldPosition;
        key.Get<CollectKey>()!.StartEffect(end, () =>
        {
            if (!this.IsAlive()) return;
            RunEffectAddKey2();
            if (chest != null) EffectUtils.ScaleSimple(end, null);
        });
    }
}

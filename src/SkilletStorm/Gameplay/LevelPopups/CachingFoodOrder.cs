namespace SkilletStorm;

/// <summary>The pictures of dishes in orders and on their way to them.</summary>
public sealed partial class CachingFoodOrder : SingletonPersistent<CachingFoodOrder>
{
    public void OnSetupLevel() { }
    public void CreateFoodToMove(string foodName, Vector3 startPoint, Vector3 endPoint, Action? onComplete) => onComplete?.Invoke();
    public void ClearCacheFoodOrder(bool all) { }
}

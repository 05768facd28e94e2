namespace SkilletStorm;

/// <summary>Hears of notifications that arrive while the game runs.</summary>
public interface INotificationListener
{
    void UnSubscribe();
}

namespace SkilletStorm;

/// <summary>A feature that talks over the connection to the server.</summary>
public interface ISocketSession
{
    /// <summary>The server knows the player: time to say what is wanted with <see cref="GameSocketManager.On{T}"/>. Comes again after every reconnect.</summary>
    void Subscribe();

    /// <summary>Takes back what Subscribe did, with <see cref="GameSocketManager.Off"/>.</summary>
    void Unsubscribe();

    /// <summary>All of them listen and what waited has been sent.</summary>
    void OnUserConnected()
    {
    }
}

using Hearthkit;

namespace SkilletStorm;

/// <summary>Keeps bad words out of the chat. There is no chat yet.</summary>
public sealed partial class WordFilterManager : SingletonTiny<WordFilterManager>
{
    public void Init()
    {
    }
}

using Hearthkit;

namespace Gameplay;

/// <summary>Animations that count as complete before their end.</summary>
[Serializable]
public sealed class SpineCompleteData
{
    public StringFloat[] times = [];
}

/*
 * Pairs animation names with the special meaning each carries, as a plain serializable list.
 */
namespace SkilletStorm;

/// <summary>Animations that mean more than a look.</summary>
[Serializable]
public sealed class AnimationMeaningData
{
    public AnimationMeaningInfo[] meanings = [];
}

[Serializable]
public sealed class AnimationMeaningInfo
{
    public string animation = "";
    public ANIMATION_MEANING_TYPE type;
}

public enum ANIMATION_MEANING_TYPE
{
    IS_BURNT = 0,
    IS_TRASH = 1,
    IS_MULTI_SPEED_WHEN_FLASH_FRY = 2,
    /// <summary>
    /// Equals the number of meanings above it, so a new one goes before it.
    /// </summary>
    ANIMATION_MEANING_TYPE_COUNT = 3,
}

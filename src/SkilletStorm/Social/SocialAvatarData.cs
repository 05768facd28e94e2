/*
 * Holds plain values only; nothing here checks or changes them.
 */
namespace SkilletStorm;

/// <summary>A team emblem.</summary>
public sealed class SocialAvatarData
{
    public int id;
    public string? icon;
    public int is_flag;
}

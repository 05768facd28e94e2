/*
 * Plays nothing: each kind is ready, loading succeeds and showing ends as rewarded, both answered
 * through Tween.Delay of zero.
 */
namespace SkilletStorm.Tests;

/// <summary>Videos for players without patience.</summary>
sealed class AlwaysWatched : IAds
{
    public bool IsReady(AdKind kind) => true;

    public void Load(AdKind kind, Action<bool> answer) => Tween.Delay(0, () => answer(true));

    public void Show(AdKind kind, string place, Action<AdEnd> answer) => Tween.Delay(0, () => answer(AdEnd.Rewarded));
}

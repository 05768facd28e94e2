/*
 * Switches to the named scene in the first step of its coroutine, so merely calling IELoadingScene
 * loads nothing.
 */
using System.Collections;

namespace SkilletStorm;

/// <summary>The cover that fades away.</summary>
public sealed partial class LoadingController2 : Component
{
    public IEnumerator IELoadingScene(string sceneName, Action? onHideCallBack, bool isAllowActiveScene)
    {
        Scenes.Load(sceneName);
        yield break;
    }
}

using System.Collections;

namespace SkilletStorm;

/// <summary>The cover that fades away.</summary>
public sealed class LoadingController2 : Component
{
    const float FadeSeconds = 0.6f, AfterFade = 0.4f;
    [FromTemplate] Image imgBg = null!;
    [FromTemplate] Group sea = null!;
    SceneLoad? async;

    public void LoadNextScene(string sceneName, Action? onHideLoadingCallBack = null, bool isAllowActiveScene = true) =>
        Run(IELoadingScene(sceneName, onHideLoadingCallBack, isAllowActiveScene));

    public IEnumerator IELoadingScene(string sceneName, Action? onHideCallBack, bool isAllowActiveScene)
    {
        async = Scenes.LoadHeld(sceneName);
        yield return SceneLoadingHandle.UntilReady(async, sceneName);
        yield return Wait.Until(() => Node.Get<Group>() is not { Alpha: < 1 }); // what it covers would be seen going
        if (isAllowActiveScene) AllowActiveScene(onHideCallBack);
    }

    public void AllowActiveScene(Action? onHideCallBack = null)
    {
        async!.MayActivate = true;
        Node.Get<LoadingTune>()?.Destroy(); // or it would begin on the new scene
        // On this curve the cover stays shut at first, while the new scene sets itself up.
        imgBg.FadeTo(FadeSeconds, 0).Eased(Ease.InBack);
        sea.FadeTo(FadeSeconds, 0).Eased(Ease.InBack);
        Tween.Delay(FadeSeconds + AfterFade).InRealTime().For(this).Finally(() =>
        {
            Node.Destroy();
            onHideCallBack?.Invoke();
        });
    }
}

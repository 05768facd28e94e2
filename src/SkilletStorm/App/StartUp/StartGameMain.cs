/*
 * Shows the Play button, loads the next scene in the background and holds it back until the player
 * taps. Init scales the button up and starts LoadAsyncScene; when the scene is ready,
 * LoadSceneDone shows the text and fades the picture out, and only then does a tap count. The tap
 * starts Leave, which lets the held scene in.
 */
using System.Collections;
using QX.Tools;

namespace SkilletStorm;

/// <summary>The title: it makes the loading scene ready while the harbour lives, and waits for Play.</summary>
public sealed class StartGameMain : Component
{
    public float btnPlayScale = 1.2f;
    public Node objButtonPlay = null!, objLoading = null!, objIconLoading = null!;
    public Label txtPlay = null!;
    public Image imgFade = null!;
    public List<Node?> lstEffect = [];

    SceneLoad? asyncLoad;
    bool isPlay, isLoaded;

    protected override void OnCreated() => Tween.Delay(0.5f, Init).For(this);

    void Init()
    {
        objButtonPlay.Active = true;
        objButtonPlay.LocalScale = Vector3.Zero;
        objButtonPlay.ScaleTo(0.5f, btnPlayScale).Eased(Ease.OutBack).OnDone(() =>
        {
            objIconLoading.Active = true;
            Run(LoadAsyncScene());
        });
    }

    IEnumerator LoadAsyncScene()
    {
        yield return Wait.Seconds(3);
        asyncLoad = Scenes.LoadHeld(SceneName.SCENE_DOWNLOAD_DATA);
        // isLoaded ends the loop after LoadSceneDone, so that it runs once although the held scene
        // stays ready.
        while (!asyncLoad.IsDone && !isLoaded)
        {
            if (asyncLoad.IsReady) LoadSceneDone();
            yield return null;
        }
    }

    void LoadSceneDone()
    {
        isLoaded = true;
        objIconLoading.Active = false;
        txtPlay.Node.Active = true;
        AudioController.Instance?.PlayMusic();
        ShowEffects(true);
        FadeOut();
    }

    void FadeOut() => imgFade.FadeTo(1, 0).Finally(() => isPlay = true);

    void ShowEffects(bool shown)
    {
        foreach (var effect in lstEffect)
            effect?.Active = shown;
    }

    [FromTemplate] void _PlayClick()
    {
        if (!isPlay) return;
        // Taken back at once, so that a second tap cannot start Leave again.
        isPlay = false;
        ShowEffects(false);
        AudioController.Instance?.PlayButtonClickSound();
        objButtonPlay.Active = false;
        objLoading.Active = true;
        Run(Leave());
        GameAnalyticManager.TrackEvent("play_button_clicked");
    }

    IEnumerator Leave()
    {
        yield return Wait.Seconds(1.5f);
        SoftCover.LeavePicture(Node);
        // Not null here: isPlay becomes true only by way of LoadSceneDone, after asyncLoad was
        // set.
        asyncLoad!.MayActivate = true;
    }
}

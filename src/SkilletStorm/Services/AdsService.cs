namespace SkilletStorm;

/// <summary>Shows ads.</summary>
public interface AdsService
{
    /// <summary>Answers whether one was shown, in every case.</summary>
    void ShowInterstitial(string placement, Action<bool>? onSuccess = null);

    /// <param name="onFinish">Called with true once the video has paid its reward; not at all without one.</param>
    /// <param name="canShow">Tells at once whether a video will play.</param>
    void ShowRewardedVideo2(string placement, Action<bool>? onFinish, Action<bool>? canShow = null);

    void ShowRewardedVideo(string placement, Action<bool>? onFinish, Action<bool>? canShow = null);
    bool IsRewardVideoAvailable(string placement);
    void Initialize();
    void SetConsent(bool consent);
    void UpdateSegment();
}

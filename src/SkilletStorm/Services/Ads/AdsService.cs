namespace SkilletStorm;

/// <summary>Shows ads.</summary>
public interface AdsService
{
    /// <summary>Answers whether one was shown, in every case.</summary>
    void ShowInterstitial(string placement, Action<bool>? onSuccess = null);

    /// <summary>Warns once where little memory may end the game.</summary>
    /// <inheritdoc cref="ShowRewardedVideo"/>
    void ShowRewardedVideo2(string placement, Action<bool>? onFinish, Action<bool>? canShow = null);

    /// <param name="onFinish">After a video that was played: whether it has paid its reward.</param>
    /// <param name="canShow">Tells at once whether a video will play.</param>
    void ShowRewardedVideo(string placement, Action<bool>? onFinish, Action<bool>? canShow = null);
    bool IsRewardVideoAvailable(string placement);
    void Initialize();
    void SetConsent(bool consent);
    void UpdateSegment();
}

/*
 * Leads through three views before the balloons: ShowImgMap shows the island, ShowImgGamePlay the
 * kitchen, and ShowPanelMiniGame the game itself. The first two each schedule the next, and
 * GrowAway makes the change by enlarging the old picture before hiding it. The first two tips
 * double as state: while one of them is active, the island has not been left yet. OnShow has to
 * set nextRestaurant before ShowImgMap reads it.
 */
using Gameplay;

namespace SkilletStorm;

// A look at what comes next: its island, its kitchen, and the least that the party pays.
public sealed partial class MiniGameController
{
    const float IslandSeconds = 5, KitchenSeconds = 3, GrowSeconds = 0.75f, Grown = 1.2f;

    [FromTemplate] Image imgIconMap = null!, imgIconGamePlay = null!;
    [FromTemplate] Node ObjTips1 = null!, ObjTips2 = null!, ObjTips3 = null!, iconCharBubble1 = null!;
    [FromTemplate] Label txtTips1 = null!;

    /// <summary>
    /// Without a row the result is empty. The amounts are the lower bounds that FinishGame clamps
    /// to, so the chest holds no less than is listed here.
    /// </summary>
    public static GameRewards GetRewardUnlockRest(int idRes)
    {
        if (RowOf(idRes) is not { } row) return new();
        var next = APIItemMapSupport.GetRestUnlockByIdRest(idRes);
        return new([Least(REWARD_TYPE.COIN, row.rewardCoinMin), Least(REWARD_TYPE.HEART, row.rewardHeartMin), Least(BoosterOf(row), row.rewardBoostMin),
            Least(REWARD_TYPE.GEM, row.rewardGemMin)]);

        GameRewardItem Least(REWARD_TYPE type, int quantity) => new() { type = (int)type, quantity = quantity, weight = 100, resId = next };
    }

    /// <summary>The picture of the next restaurant's island was downloaded.</summary>
    public static bool HasBgNextRes(int rest_id) => APIItemMapSupport.FindItemMapConfigure(APIItemMapSupport.GetRestUnlockByIdRest(rest_id)) is { } next
        && File.Exists(DownloadUtils.GetRestaurantPicturePath(next.link_bg_map));

    [FromTemplate]
    public void ShowImgMap()
    {
        // The pictures of the build stand in until others have come.
        imgIconMap.Sprite = Content.Get<Sprite>($"images/map/map_{nextRestaurant}") ?? imgIconMap.Sprite;
        imgIconGamePlay.Sprite = HeartOf(Content.Get<Sprite>($"images/restaurant_{nextRestaurant}/Wall#1") ?? imgIconGamePlay.Sprite!);
        APIItemMapSupport.LoadBgMap(GameplayManager.CurrentRestaurant, imgIconMap);
        APIItemMapSupport.LoadBgGameplay(GameplayManager.CurrentRestaurant, imgIconGamePlay);
        txtTips1.SetTextI18n("txt_bubble1_minigame", new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(nextRestaurant) });
        imgIconMap.Node.Active = ObjTips1.Active = iconCharBubble1.Active = true;
        contenMinigame.Active = ObjTips2.Active = false;
        Schedule(ShowImgGamePlay, IslandSeconds);
    }

    /// <summary>A wall goes on beyond the heart of the screen, for windows of other shapes; a picture of it does not.</summary>
    static Sprite HeartOf(Sprite wall)
    {
        const float shape = 3; // 1920 x 640
        // Scales the heart's width to the measure of the texture area. An area 2400 wide whose
        // Size.X is 1.25 hearts gives 1920: 240 goes from each side, and the height becomes 640.
        var width = wall.Area.Width * Screen.HeartWidth / wall.Size.X;
        return new(wall.Texture, new(wall.Area.X + (wall.Area.Width - width) / 2, wall.Area.Y, width, width / shape), new(0.5f), wall.PixelsPerUnit);
    }

    [FromTemplate]
    public void ShowImgMapTip2()
    {
        AudioManager.Instance.PlaySoundBtn();
        (ObjTips1.Active, ObjTips2.Active) = (false, true);
    }

    [FromTemplate]
    public void ShowImgGamePlay()
    {
        // With both tips gone the island was already left, so a second call, such as the scheduled
        // one after an early change, must not start the kitchen again.
        if (!ObjTips1.Active && !ObjTips2.Active) return;
        AudioManager.Instance.PlaySoundBtn();
        ObjTips1.Active = ObjTips2.Active = iconCharBubble1.Active = false;
        GrowAway(imgIconMap, () => imgIconGamePlay.Node.Active = ObjTips3.Active = true);
        // The time runs from here, while the island still grows for 0.75 seconds, so the kitchen
        // stands for about 2.25 seconds before it grows away itself.
        Schedule(ShowPanelMiniGame, KitchenSeconds);
    }

    [FromTemplate]
    public void ShowPanelMiniGame() => GrowAway(imgIconGamePlay, () =>
    {
        (ObjTips3.Active, contenMinigame.Active) = (false, true);
        // Comes after the panel is switched on, because ShowLesson does nothing while
        // contenMinigame is inactive.
        ShowLesson();
    });

    static void GrowAway(Image picture, Action then) => picture.Node.ScaleTo(GrowSeconds, Grown).InRealTime().OnDone(() =>
    {
        picture.Node.Active = false;
        then();
    });
}

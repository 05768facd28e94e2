/*
 * Draws one stop of the chart and answers clicks on it. Init has to run first: it stores the data
 * and the key counts, then shows either the locked side with stars and keys or the open side with
 * its levels. A click on a locked stop tells what is missing, and one on an open stop is passed on
 * to a recommended level. The level items read data through the controller that they are given.
 */
namespace SkilletStorm;

/// <summary>A stop of the tour: its island with three levels, or what it takes to get there.</summary>
public sealed class WorldTourChildItem : Component
{
    public Node tutRoot = null!;
    public List<WorldTourLevelItem> levelItems = [];
    [FromTemplate] Button btnChoose = null!, btnChooseUnLock = null!;
    [FromTemplate] Node lockRoot = null!, unlockRoot = null!;
    [FromTemplate] Image imgCup = null!, imgRest = null!, imgRestLock = null!;
    [FromTemplate] Sprite cupDis = null!, cupEnable = null!, iconRestDefault = null!;
    [FromTemplate] Label txtRest = null!, txtRequireStar = null!, txtKey = null!;

    int totalKeys, goalKeys;

    public WorldTourResData? data { get; private set; }

    /// <summary>
    /// Read from the node itself, so it is right only after Init has chosen a side.
    /// </summary>
    public bool IsUnLocked => unlockRoot.Active;

    static int Stars => DataManager.GetDataModel().dataWorldTourProgress.TotalStars;

    protected override void OnCreated()
    {
        btnChoose.Clicked.Add(OnClickBtnChoose);
        btnChooseUnLock.Clicked.Add(OnClickBtnChooseUnLock);
    }

    public void Init(WorldTourResData data)
    {
        // Stored first, because OnLock, OnUnLock and the level items read it.
        this.data = data;
        txtRest.SetTextI18n(APIItemMapSupport.GetTermOfName(data.rest_id));
        totalKeys = DataManager.GetInstance().GetRestaurantKeys(data.rest_id);
        goalKeys = APIItemMapSupport.GetKeyRequireToUnlockRest(data.rest_id);
        if (!WorldTourManager.IsOpen(data))
        {
            OnLock();
            return;
        }
        OnUnLock();
        for (var i = 0; i < levelItems.Count; i++)
        {
            // With three items and two levels, the third item is hidden and its Init skipped,
            // which would read past the end of the levels.
            levelItems[i].Node.Active = i < data.levels!.Count;
            if (!levelItems[i].Node.Active) continue;
            levelItems[i].Init(data.levels[i], this);
            // The item's Init clears the chosen look, so it is worked out again here.
            levelItems[i].UpdateLevelButtonBG();
        }
    }

    public void OnLock()
    {
        (lockRoot.Active, unlockRoot.Active) = (true, false);
        txtRequireStar.Text = $"{Stars}/{data!.require_star}";
        txtKey.Text = $"{totalKeys}/{goalKeys}";
        // Without an icon the picture stays as it was.
        if (WorldTourManager.IconOf(data.rest_id) is { } icon) imgRestLock.Sprite = icon;
        // The cup goes by stars alone and can be lit while keys are still missing.
        imgCup.Sprite = Stars < data.require_star ? cupDis : cupEnable;
    }

    public void OnUnLock()
    {
        (lockRoot.Active, unlockRoot.Active) = (false, true);
        LoadAvatarRest();
    }

    /// <summary>A picture that the restaurant has on the net, or its island.</summary>
    public void LoadAvatarRest()
    {
        var restaurant = data!.rest_id;
        // Set at once, so that there is a picture while the download runs or if it brings none.
        imgRest.Sprite = Content.Get<Sprite>("map/island_" + DataUtils.Key(restaurant)) ?? iconRestDefault;
        if (APIItemMapSupport.GetUrlAvatarMap(restaurant) is not { Length: > 0 } url) return;
        new DownloadUtils(this).LoadRestaurantResouces(url, picture =>
        {
            // By the time the picture comes, the row may be gone or show another restaurant, and
            // then the picture is dropped.
            if (this.IsAlive() && data.rest_id == restaurant && picture != null) imgRest.Sprite = picture;
        });
    }

    public void UpdateAllLevelButtons() => levelItems.ForEach(level => level.UpdateLevelButtonBG());

    public void OnClickBtnChoose()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Only the first reason is told: a stop that lacks both keys and stars speaks of the lock,
        // not of the stars. If nothing is missing, the click does nothing more.
        if (WorldTourManager.IsFinished()) WorldTourManager.ShowFinishedPopup();
        else if (!GameUtils.IsRestaurantUnLocked(data!.rest_id) || totalKeys < goalKeys) TellLocked();
        else if (Stars < data.require_star) WorldTourManager.Tell("not_enough_star", new() { ["NUM"] = DataUtils.Key(data.require_star) });
    }

    public void TellLocked() => WorldTourManager.Tell("not_unlock", new() { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(data!.rest_id) });

    public void OnClickBtnChooseUnLock()
    {
        if (WorldTourManager.IsFinished())
        {
            WorldTourManager.ShowFinishedPopup();
            return;
        }
        WorldTourManager.FindRecommendLevel2(data!.rest_id, out var level, out var tier);
        // A tier of -1 means that no level is left to recommend. Levels count from 1, the list
        // from 0.
        if (tier != -1) levelItems[level - 1].OnClickBtnLevel();
        else WorldTourManager.Tell("max_tier");
    }
}

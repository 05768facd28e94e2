/*
 * Shows one row of the achievement table and lets the player claim its reached step. InitData
 * binds the row once, and SetDataItem then reads the state anew from AchievementManager, both at
 * the start and after a claim. The progress shown last lives in a static dictionary shared by the
 * items, so the bar can continue from there.
 */
namespace SkilletStorm;

/// <summary>One achievement in the list.</summary>
public sealed class AchievementItem : Component
{
    const int RewardPlaces = 2;
    const float BarWaits = 0.5f, BarFills = 0.3f;

    [FromTemplate] Image imgIcon = null!, progressBar = null!;
    [FromTemplate] Label txtAchiName = null!, txtContent = null!, txtProcess = null!;
    [FromTemplate] Node groupProcess = null!, groupReward = null!, txtComplete = null!;

    /// <summary>Two places beside the bar, and the same two on the button once it is reached.</summary>
    [FromTemplate] List<Image> iconReward = [];
    [FromTemplate] List<Label> txtNumReward = [];

    [FromTemplate] FxRewardAchievement fxReward = null!;
    [FromTemplate] List<Node> iconStar = [], emptyStar = [];
    [FromTemplate] Button btnClaim = null!;
    [FromTemplate] Sprite bgNormal = null!, bgReady = null!, bgFinishAll = null!;

    AchievementModel modelItem = null!;
    /// <summary>
    /// Gets the node of the first amount on the claim button when a reward was paid.
    /// </summary>
    Action<Node> creatReward = null!;
    Tween? filling;

    static Dictionary<int, int> Shown => AchievementManager.listScore;

    public void InitData(AchievementModel row, Action<Node> creatReward)
    {
        (modelItem, this.creatReward) = (row, creatReward);
        btnClaim.Clicked.Add(OnClickButtonClaim);
        imgIcon.Sprite = row.icon == null ? null : Content.Get<Sprite>(row.icon);
        SetDataItem();
    }

    public void SetDataItem()
    {
        var modelData = DataManager.GetDataModel().achievement.GetAchievementData(modelItem.idAchi);
        bool isFinished = AchievementManager.IsFinished(modelItem), isReady = AchievementManager.CanClaim(modelItem);
        SetTextGoal();
        for (var step = 0; step < iconStar.Count; step++)
        {
            // Both lists go by step: with three goals and one step claimed, three empty stars show
            // and one full star.
            emptyStar[step].Active = step < modelItem.goal.Count;
            iconStar[step].Active = step < modelData.Step;
        }
        // CanClaim is false for a finished row, so just one of the three states holds.
        Node.Get<Image>()!.Sprite = isFinished ? bgFinishAll : isReady ? bgReady : bgNormal;
        txtComplete.Active = isFinished;
        groupProcess.Active = !isFinished;
        groupReward.Active = !isFinished && !isReady;
        btnClaim.Node.Active = isReady;
        // Past the last step there is no reward left to show, and the bar is hidden.
        if (isFinished) return;
        SetReward(AchievementManager.RewardOf(modelItem)?.config ?? []);
        SetProcessBar(AchievementManager.GetScoreItem(modelItem, modelData), AchievementManager.GetGoal(modelItem));
    }

    void SetReward(List<GameRewardItem> rewards)
    {
        for (var place = 0; place < iconReward.Count; place++)
        {
            // Places 0 and 1 lie beside the bar, 2 and 3 on the button, so place 3 shows reward 1
            // again. With a single reward, 1 and 3 are hidden.
            var (icon, reward) = (iconReward[place], rewards.ElementAtOrDefault(place % RewardPlaces));
            icon.Node.Active = txtNumReward[place].Node.Active = reward != null;
            if (reward == null) continue;
            txtNumReward[place].Text = reward.GetQuantityText();
            ItemMover.ShowIcon(icon, reward);
        }
    }

    void SetTextGoal()
    {
        var id = modelItem.TermKey;
        var values = new Dictionary<string, string> { ["GOAL"] = AchievementManager.GetGoal(modelItem).ToShown() };
        if (modelItem.idRestaurant != -1) values["REST_NAME"] = APIItemMapSupport.GetNameRestI18(modelItem.idRestaurant);
        txtAchiName.SetTextI18n("Achievement/title_" + id, values);
        txtContent.SetTextI18n("Achievement/content_" + id, values);
    }

    /// <summary>What came since the player looked last fills up before his eyes.</summary>
    void SetProcessBar(int score, int goal)
    {
        txtProcess.Text = $"{score.ToShown()}/{goal.ToShown()}";
        // With a goal of 20, a score of 10 and 5 shown last, the bar goes from 0.25 to 0.5.
        // Capping the old part at the new one keeps it from running backwards, and a goal of 0 is
        // divided as 1.
        float now = Math.Min((float)score / Math.Max(goal, 1), 1), before = Math.Min((float)Shown.GetValueOrDefault(modelItem.idAchi) / Math.Max(goal, 1), now);
        Shown[modelItem.idAchi] = score;
        // An earlier tween would go on writing its own fill over the new one.
        filling.Kill();
        progressBar.FillAmount = before;
        if (before < now) filling = Tween.Value(BarFills, before, now, fill => progressBar.FillAmount = fill).After(BarWaits).For(this).InRealTime();
    }

    public void OnClickButtonClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (AchievementManager.Claim(modelItem) == null) return;
        // Comes before SetDataItem, which puts the next step's reward in these places or hides the
        // button.
        creatReward(txtNumReward[RewardPlaces].Node);
        // Claim has set the shown progress to 0, so the bar of the next step fills from empty.
        SetDataItem();
        EffectUtils.ScaleSimple(imgIcon.Node, null);
        fxReward.Node.Copy(Node).Get<FxRewardAchievement>()!.OnPlayEffect();
    }
}

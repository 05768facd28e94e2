using Gameplay;

namespace SkilletStorm;

/// <summary>The top bar of a level.</summary>
public sealed partial class SupportUIGameplay : Singleton<SupportUIGameplay>
{
    [FromTemplate] Node iconGoal = null!, iconCus = null!, iconTime = null!, focusGoalIcon = null!, focusGoalProgress = null!;
    [FromTemplate] Node left = null!, groupCus = null!, groupTimer = null!;

    /// <summary>Under a goal of coins.</summary>
    [FromTemplate] Node shadowCoinGo = null!;
    [FromTemplate] Color colorTime1 = Color.White, colorTime2 = Color.White;
    [FromTemplate] Label txtTimer = null!;

    /// <summary>The icons that stand for rules; the last three are those of the level: no customer leaves, nothing burnt, nothing thrown away.</summary>
    [FromTemplate] Node[] listCondition = [];

    /// <summary>One for each number of rules.</summary>
    [FromTemplate] List<Image> listBg = [];
    [FromTemplate] Sprite backgroundSprite = null!, backgroundSprite_Red = null!;
    [FromTemplate] Grid ruleGrid = null!;
    [FromTemplate] List<Label> ruleNames = [];

    static readonly Vector2 namedRule = new(230, 62), bareRule = new(64, 62);

    /// <summary>The icons of the rules that the level has.</summary>
    public Dictionary<MODE_GAMEPLAY, Node> listGamePlayModeIcons { get; private set; } = [];

    public void ClearListGamePlayModeIcons() => listGamePlayModeIcons = [];
    public List<Image> GetListProgressBar() => listBg;

    /// <param name="isCountDown">Something runs out: time or customers.</param>
    public void SetUpTopbar(bool isCountDown, int numCondition, bool isActiveComboBar)
    {
        for (var i = 0; i < listBg.Count; i++) listBg[i].Node.Active = i == numCondition;
        var areNamed = numCondition < ruleNames.Count; // a third line would cover an order, so all three stand side by side
        ruleGrid.Cell = areNamed ? namedRule : bareRule;
        foreach (var name in ruleNames) name.Node.Active = areNamed;
        var isTimed = isCountDown && GameplayManager.Instance.IsMode(MODE_GAMEPLAY.TIME);
        left.Active = true;
        groupTimer.Active = isTimed;
        groupCus.Active = isCountDown && !isTimed;
        shadowCoinGo.Active = false;
        if (isTimed) SetTimeText(GameplayDataManager.Instance.CurrentGameplayDataRow!.timeLevel);
    }

    /// <summary>When the level is over, the purse stands in the corner of its clock.</summary>
    public void MakeRoomForPurse() => left.Active = false;

    public void SetCountDownTimer(int timeRemain) => SetTimeText(timeRemain);

    /// <summary>The last seconds beat, and are heard.</summary>
    void SetTimeText(int time)
    {
        txtTimer.Text = $"{time / 60}:{time % 60:00}";
        txtTimer.Color = time <= 10 ? colorTime2 : colorTime1;
        if (time <= 15 && GameplayManager.LevelStarted)
        {
            Tween.KillAll(txtTimer.Node);
            txtTimer.Node.LocalScale = Vector3.One;
            txtTimer.Node.ScaleTo(0.15f, time <= 5 ? 1.25f : 1.15f).Loop(2, back: true);
        }
        if (time is >= 6 and <= 10) APIManager.Instance.PlaySound(TypeAudio.TimeClock);
    }

    /// <summary>The level is about to be lost.</summary>
    public void SetBackgroundColor(bool isRed)
    {
        foreach (var background in listBg) background.Sprite = isRed ? backgroundSprite_Red : backgroundSprite;
        listBg[0].Alpha = isRed ? 1 : 0; // without rules only the warning is seen
    }

    // The goal's banner flies its own icons here and then shows those of the bar.

    public void HideAllIcon() => ScaleIcons(0);

    public void ShowAllIcon()
    {
        ScaleIcons(1);
        shadowCoinGo.Active = iconGoal.Get<Image>()!.Sprite?.Name.Contains("coin", StringComparison.OrdinalIgnoreCase) == true;
    }

    void ScaleIcons(float scale)
    {
        foreach (var icon in listCondition.Append(iconGoal).Append(iconCus).Append(iconTime))
            icon.LocalScale = new(scale);
    }

    /// <summary>More of them flies there.</summary>
    public Node TimeIcon => iconTime;
    public Node CustomersIcon => iconCus;

    // Where things are, in the world

    public Destination GetPosGoal => iconGoal;
    public Destination GetPosIconCus => iconCus;
    public Destination GetPosIconTime => iconTime;
    public Destination GetPosCusLeave => listCondition[4];
    public Destination GetPosBurn => listCondition[5];
    public Destination GetPosTrash => listCondition[6];
    public Destination GetPosTrash2 => GetPosTrash;
    public Destination GetFocusIconGoal => focusGoalIcon;
    public Destination GetFocusGoalProgres => focusGoalProgress;
}

/*
 * Gives the cells of a level strip their common frame and two kinds of content. Init shows or
 * hides a cell and, for a real one, calls InitData of the subclass; SetScale then adapts it to its
 * size in the strip. ItemLevel stands for a level and opens its goal or the replay popup,
 * ItemLevelReplay for one stage of the level chosen before. That choice travels through
 * GameplayManager.CurrentLevel, so it must be set before the replay cells are filled.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>A cell of a strip of levels.</summary>
public abstract class LevelCell : Component
{
    public Node objRoot = null!;
    [FromTemplate] protected Label txtLevel = null!;
    [FromTemplate] protected Image imgBackground = null!, iconStar = null!;
    [FromTemplate] protected Sprite bgItemNormal = null!, bgItemChoose = null!;
    [FromTemplate] Button btnLevel = null!;

    /// <summary>
    /// In ItemLevel tier is the stage to be played next, one more than those won; in
    /// ItemLevelReplay it is the stage of the cell itself.
    /// </summary>
    protected int numLevel, tier;

    protected static int Restaurant => GameplayManager.CurrentRestaurant;

    protected override void OnCreated()
    {
        // Added before the action, so the sound is asked for before anything opens.
        btnLevel.Clicked.Add(AudioManager.Instance.PlaySoundBtn);
        btnLevel.Clicked.Add(OnClickButtonLevel);
    }

    /// <param name="number">Of the level or the stage, from 1.</param>
    /// <param name="isThere">The cells at the ends only take room.</param>
    public void Init(int number, bool isThere)
    {
        objRoot.Active = isThere;
        // A cell that only takes room never gets data, and its fields keep what they had.
        if (isThere) InitData(number);
    }

    protected abstract void InitData(int number);

    public abstract void OnClickButtonLevel();

    public virtual void SetScale(float scale) => objRoot.LocalScale = new(scale, scale, 1);

    protected void InitStarLevel(int stars)
    {
        // Without stars the icon is hidden and its sprite left alone, so no picture for zero is
        // looked up.
        iconStar.Node.Active = stars > 0;
        if (stars > 0) iconStar.Sprite = Content.Get<Sprite>("uiIconMap/star_level_" + DataUtils.Key(stars));
    }
}

/// <summary>A level: won, next or locked. In the middle it also names its stage.</summary>
public sealed class ItemLevel : LevelCell
{
    /// <summary>
    /// Above this scale a cell counts as the middle one and shows the longer text.
    /// </summary>
    const float InTheMiddle = 0.92f;

    [FromTemplate] Node imgBgStar = null!, imgIconNew = null!, imgIconLock = null!;
    [FromTemplate] Sprite bgItemUnlock = null!;

    string brief = "", whole = "";

    /// <summary>
    /// With 7 levels won this is 8: lower numbers are won, 8 is open and higher ones are locked.
    /// </summary>
    static int Next => DataManager.GetInstance().GetRestaurantLevels(Restaurant) + 1;
    static int Stages => APIItemMapSupport.GetMaxStageRestaurant(Restaurant);

    protected override void InitData(int number)
    {
        (numLevel, tier) = (number, DataManager.GetInstance().GetLevelStage(Restaurant, number) + 1);
        brief = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(Restaurant, numLevel));
        // Once all stages are won tier lies one beyond the last: with 3 stages it is 4, and the
        // text still says 3.
        whole = $"{brief} - {(tier > Stages ? tier - 1 : tier)}";
        InitStarLevel(tier - 1);
        // A won level, the next one and a locked one each have their own background.
        imgBackground.Sprite = numLevel < Next ? bgItemUnlock : numLevel == Next ? bgItemChoose : bgItemNormal;
        (imgIconLock.Active, imgBgStar.Active) = (numLevel > Next, numLevel <= Next && tier == 1);
        imgIconNew.Active = APILevelSupport.CheckShowIconNew(Restaurant, numLevel);
    }

    public override void SetScale(float scale)
    {
        base.SetScale(scale);
        // InitData only prepares the two texts; the label is written here, so a filled cell needs
        // a SetScale to show its number.
        txtLevel.Text = scale > InTheMiddle ? whole : brief;
    }

    public override void OnClickButtonLevel()
    {
        // Noted even for a locked level, and before the popup opens, since the replay cells read
        // their level from it.
        GameplayManager.CurrentLevel = numLevel;
        if (numLevel > Next) return;
        // While a stage is left the goal for it opens. With all of them won, the heart check picks
        // between replaying and buying a heart.
        if (tier <= Stages) UISelectLevel.OpenGoal(Restaurant, numLevel, tier);
        else HeartController.IsHasHeartOrInfinityHeart(PopupReplayLevel.Open, () => UIBuyHeart.Open());
    }
}

/// <summary>A stage of the level that is to be played again. Who got this far has a heart.</summary>
public sealed class ItemLevelReplay : LevelCell
{
    const float InTheMiddle = 0.85f;

    protected override void InitData(int number)
    {
        (numLevel, tier) = (GameplayManager.CurrentLevel, number);
        txtLevel.Text = $"{APILevelSupport.CalculateLevelNewLogic(Restaurant, numLevel)} - {tier}";
        InitStarLevel(tier);
    }

    public override void SetScale(float scale)
    {
        base.SetScale(scale);
        // From 0.85 upwards the cell looks chosen; its text stays the same at any size.
        imgBackground.Sprite = scale < InTheMiddle ? bgItemNormal : bgItemChoose;
    }

    /// <summary>
    /// Without a world map on screen the tap does nothing.
    /// </summary>
    public override void OnClickButtonLevel() => WorldMapUIController.Instance?.OnClickBtnLevel(Restaurant, numLevel, tier, null);
}

/*
 * Opens the game at a named screen, in a stage with a temporary data folder, and moves it on by
 * frames of fixed length. Step runs one frame and Until repeats it until a condition holds.
 * FullKitchen and QuietMap do this in their constructors, so that a caller gets them ready to be
 * measured. NoPainter and NoSound take the place of the outputs where nothing is to be drawn or
 * heard.
 */
using Gameplay;
using SkilletStorm.Desktop;

namespace SkilletStorm.Benchmarks;

/// <summary>The game with one of its screens open.</summary>
class OpenScreen : IDisposable
{
    public const double Frame = 1 / 60.0;
    /// <summary>
    /// At 60 frames a second this is 50 seconds of game time, after which Until gives up instead of
    /// running forever.
    /// </summary>
    const int MostFrames = 3000;
    readonly string data = Directory.CreateTempSubdirectory("skillet-bench-").FullName;
    readonly StageHost stage;

    /// <param name="name">As "play --show" takes it; "" is empty.</param>
    /// <param name="painter">Without one nothing is drawn.</param>
    public OpenScreen(string name, IPainter? painter = null)
    {
        stage = new StageHost(new StageSetup
        {
            Painter = painter ?? new NoPainter(), Sound = new NoSound(), DataFolder = data, BuildFolder = Content.FindFolder(), DrawsTextures = painter != null,
            Game = [typeof(GameplayManager).Assembly],
        });
        // The seed is set before the screen opens, so that what is drawn from Chance while opening
        // is the same in each run.
        Chance.Seed(7);
        if (name != "") ScreenPreview.Show(name);
    }

    public void Step() => stage.Step(Frame);

    public void Until(Func<bool> done)
    {
        // The condition is asked before the first step, so one that already holds costs no frame.
        for (var i = 0; !done(); i++)
        {
            if (i == MostFrames) throw new InvalidOperationException("The screen does not get ready");
            Step();
        }
    }

    public void Dispose()
    {
        // The stage is closed first because it works in the folder that is deleted next.
        stage.Dispose();
        Directory.Delete(data, true);
    }
}

/// <summary>A level at its busiest: everything is bought, every seat is taken, and every appliance cooks.</summary>
sealed class FullKitchen : OpenScreen
{
    public const int Level = 29;

    /// <summary>
    /// The base constructor opens the level once as it is. The upgrades are then saved, and the
    /// level is loaded a second time to show them.
    /// </summary>
    public FullKitchen(int restaurant, IPainter? painter = null) : base($"level/{restaurant}/{Level}", painter)
    {
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, restaurant, Level, 1);
        Until(() => GameplayManager.LevelStarted);
        foreach (var row in GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restaurant)!)
            DataManager.GetInstance().GetDataRes(restaurant).dataUpgrade.SaveUpgradeData(new(row.id, row.level, 0));
        // What was bought comes with the next kitchen.
        LoadRestaurantManager.Instance.CheckAndUnloadPreviousRest(true);
        // The flag is still true from the first kitchen. Without clearing it the next Until would
        // return at once.
        GameplayManager.LevelStarted = false;
        LoadRestaurantManager.Instance.LoadGameplay(restaurant, Level, 1, null, null);
        Until(() => GameplayManager.LevelStarted);
        CustomersManager.Instance.FireAllCustomerToEmptyPos();
        // Full seats are not enough: there must also be as many active bubbles with a time bar as
        // active customers.
        Until(() => CustomersManager.Instance.GetEmptyPosCount() == 0
            && CustomersManager.Instance.CurrentSortedTimeBarActiveBubbles().Count() == CustomersManager.Instance.ActiveCount);
        Cook();
        // One more second passes, so that the start of the cooking does not fall into the measured
        // frames.
        for (var i = 0; i < 60; i++) Step();
    }

    /// <summary>Everything that can cook begins anew.</summary>
    static void Cook()
    {
        // Takes the first animation of a part that has the cooking timer. Inactive parts, and
        // those without such an animation, stay as they are.
        foreach (var item in RestaurantController.Instance!.Items)
            foreach (var part in item.Parts)
                if (part is { IsActive: true, animation: { } animation }
                    && animation.Animations.FirstOrDefault(a => item.GetTimerTypeAtAnimation(a.Name) == FOOD_TIMER_TYPE.COOKING) is { } cooking)
                    part.SetState(cooking.Name, false, false);
    }
}

/// <summary>The map with all its buttons, when its opening is over.</summary>
sealed class QuietMap : OpenScreen
{
    public QuietMap() : base("map/2/all") => Until(() => Clock.Real > 10);
}

/// <summary>Knows how wide texts are, and no more.</summary>
sealed class NoPainter : IPainter
{
    /// <summary>
    /// The fonts are static, so they are read once for all painters of this kind.
    /// </summary>
    static readonly Fonts fonts = new(Path.Combine(Content.FindFolder(), "fonts"));
    public void Quad(Texture? texture, in Corners place, in Box source, Color color, Blend blend) { }
    public void Text(TextRun run, in Matrix3x2 place, Color color) { }
    public Vector2 Measure(TextRun run) => TextLayout.Of(run, fonts).Size;
    public void PushMask(Sprite? shape, in Corners place, bool outside) { }
    public void PopMask() { }
}

sealed class NoSound : ISoundOut
{
    /// <summary>
    /// All sounds get the same voice number, which does no harm here because Set and Stop ignore
    /// it.
    /// </summary>
    public int Start(Sound sound, float volume, bool loop, float at) => 1;
    public void Set(int voice, float volume, bool paused) { }
    public void Stop(int voice) { }
}

using Gameplay;
using Hearthkit;
using TestAutomation;

namespace SkilletStorm.Tests.Play;

/// <summary>Plays a level with the pointer, as well or as badly as a person.</summary>
sealed class LevelPlayer(TestStage stage) : KitchenPlayer
{
    const double Forever = 900;

    /// <summary>From one press to the next.</summary>
    public double Seconds { get; init; } = 0.35;

    /// <summary>How often the right thing is pressed, 0 to 1. Otherwise the mind wanders, or the finger slips.</summary>
    public double Care { get; init; } = 1;

    /// <summary>Pays for another chance where others give up.</summary>
    public bool GoesOn { get; init; }

    /// <summary>Whatever else is pressed now and then, such as a booster.</summary>
    public Action? Besides { get; init; }

    /// <summary>Decides when the mind wanders.</summary>
    public uint Seed { init => chance = value; }

    uint chance = 12345;
    double now, distractedUntil;

    public override double Now => now;

    /// <summary>Who has paid three times and is no further clears the plates, whatever that costs.</summary>
    protected override bool MayWaste => base.MayWaste || GoesOn && ChancesTaken >= 3;

    static GameplayManager Level => GameplayManager.Instance;
    public static int ChancesTaken => Level.WarningPopupShowTimesIndex_NMC + Level.WarningPopupShowTimesIndex_NMT + Level.WarningPopupShowTimesIndex_NSC;

    /// <summary>Until the level is over, or the time is up. True when it was won.</summary>
    public bool Play(double atMost = Forever)
    {
        for (var end = now + atMost; now < end && GameplayManager.LevelStarted; )
        {
            var before = now;
            if (GameplayManager.Instance.IsShowingGameplayPopup) ClosePopup();
            else if (GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.FALSE)
            {
                Besides?.Invoke();
                Act();
            }
            Wait(Math.Max(1 / 60.0, Seconds - (now - before)));
        }
        if (atMost == Forever)
            Assert.False(GameplayManager.LevelStarted,
                $"the level never ends, {GameplayPopupBaseController.Instance?.Node.Name} {GameplayManager.IsPausedOrStoppedAllMotions}:\n{string.Join("\n", Diary.TakeLast(20))}");
        return GameplayManager.PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE.WON;
    }

    void ClosePopup()
    {
        if (GameplayPopupBaseController.Instance?.btnClose?.Node is not { ActiveInScene: true } close) return;
        Diary.Add($"{now:0.0} answers {GameplayPopupBaseController.Instance.Node.Name}");
        stage.Tap(GoesOn ? close.Parent!.Find("warningPopupDealButton")! : close);
    }

    /// <summary>In frames of a thirtieth of a second: a restaurant has many levels.</summary>
    void Wait(double seconds)
    {
        for (var frames = Math.Ceiling(seconds * 30 - 1e-6); frames > 0; frames--)
        {
            stage.Step(1 / 30.0);
            now += 1 / 30.0;
        }
    }

    public override void Act()
    {
        if (now < distractedUntil) return;
        if (Chance() <= Care) base.Act();
        else if (Chance() < 0.5) distractedUntil = now + 4;
        else PressAnything();
    }

    protected override void Press(Node area, USER_INTERACTION_TYPE type)
    {
        for (var i = type == USER_INTERACTION_TYPE.DOUBLE_CLICK ? 2 : 1; i > 0; i--)
        {
            stage.Tap(area);
            now += 2 / 60.0;
        }
        if (type != USER_INTERACTION_TYPE.POINTER_DOWN) Wait(0.2);
    }

    void PressAnything()
    {
        HierachyItemPart[] parts =
            [.. Kitchen.Items.SelectMany(item => item.Parts).Where(part => part.IsActive && Utilities.LastChild(part.go)?.Get<PointerDownHandler>() != null)];
        Do(parts[(int)(Chance() * parts.Length)], USER_INTERACTION_TYPE.POINTER_DOWN);
    }

    /// <summary>The same in every run.</summary>
    double Chance()
    {
        chance = chance * 1664525 + 1013904223;
        return (chance >> 8) / (double)(1 << 24);
    }
}

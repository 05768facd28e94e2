namespace Gameplay;

/// <summary>
/// Leads new players through a level. The level tells what happens; when it is what the present step waits for, the step runs. A level has
/// a lesson of its own, and some events start a general one in any level.
/// </summary>
public static partial class TutorialManager
{
    const string FileName = "Tutorials.json";
    const int General = -1;

    static TutorialData? data;

    /// <summary>The restaurant that the file belongs to.</summary>
    static int dataRest;
    static int currentLevelIndex = -1, currentLevelIndexCache = -1, currentStepIndex = -1, foodBubbleShowCount;
    static Vector3 lastShowedFoodBubbleBarPos;
    static readonly Vector3[] lastShowedFoodBubbleBarPos_WithCusPosIndex = new Vector3[6];
    static bool inited;

    /// <summary>What started the general lesson that runs.</summary>
    static TutorialEvent tutingGeneral;

    /// <summary>General lessons that the player has not had.</summary>
    static readonly List<Configs.GeneralTutorialConfig> missingGeneralTuts = [];

    static TutorialManager() => StageHost.Stopped += () =>
    {
        Dispose();
        ForgetBubble();
        ResetThunderVariables();
        missingGeneralTuts.Clear();
        (inited, tutingGeneral, currentLevelIndexCache, foodBubbleShowCount, justShowBurntTutorial) = (false, TutorialEvent.None, -1, 0, false);
        (dataRest, lastShowedFoodBubbleBarPos, StartWithOneCustomerNumber) = (0, default, 0);
    };

    public static bool HasTutorial() => currentLevelIndex >= 0;

    internal static TutorialStep[] Steps => data!.steps[currentLevelIndex].steps;

    static TutorialStep? Current => HasTutorial() && currentStepIndex < Steps.Length ? Steps[currentStepIndex] : null;

    /// <summary>Whether the present step puts this part into the kitchen itself.</summary>
    public static bool CurrentStepHasAlreadyItem(string itemName, int index) =>
        Current?.alreadyItems is { } items && Array.Find(items, item => item.itemName == itemName) is { } item
        && index < (item.partsWithConditions?.Length ?? item.parts?.Length ?? 0);

    // What happens in the level

    public static void OnSetupLevel()
    {
        OnInit(false);
        ConfigsManager.Instance.SetPreventTut();
        ResetThunderVariables();
        foodBubbleShowCount = 0;
        EndLesson();
        if (tutingGeneral != TutorialEvent.None)
        {
            tutingGeneral = TutorialEvent.None;
            Dispose();
        }
        if (ConfigsManager.Instance.CurrentHasTutorial && !APIManager.Instance.IsFinishedTutorial() && LoadDataAndSetupStep(General))
            SetupStep(TutorialEvent.SetupLevel, null);
    }

    public static void OnStartGameplay() => SetupStep(TutorialEvent.StartGameplay, null);
    public static void OnChangedStateCooked() => SetupStep(TutorialEvent.ChangedStateCooked, null);

    public static void OnAfterServe(string serveName)
    {
        if (!SetupStep(TutorialEvent.OnAfterServe, serveName) && HasTutorial()) Later(GuestlessSeconds, GiveUpWithoutGuests);
    }

    public static void OnLostHeart() => SetupStep(TutorialEvent.GameplayLostHeart, null);
    public static void OnCloseMenu() => SetupStep(TutorialEvent.CloseMenu, null);
    public static void OnShowedCompletedPopup() => SetupStep(TutorialEvent.ShowAdsButton, null);
    public static bool OnComboUnlocked() => SetupStep(TutorialEvent.ComboUnlocked, null);

    public static void OnShowedFoodBubble(Vector3 barWorldPos, int cusPosIndex)
    {
        lastShowedFoodBubbleBarPos = barWorldPos;
        if (cusPosIndex >= 0 && cusPosIndex < lastShowedFoodBubbleBarPos_WithCusPosIndex.Length)
            lastShowedFoodBubbleBarPos_WithCusPosIndex[cusPosIndex] = barWorldPos;
        foodBubbleShowCount++;
        SetupStep(TutorialEvent.FoodBubbleShowed, null);
    }

    /// <summary>True when the tutorial deals with it.</summary>
    public static bool OnBurnt(HierachyItemPart part) =>
        GameplayManager.LevelStarted && !GameplayManager.Instance.IsMode(MODE_GAMEPLAY.NO_TRASH)
            && (justShowBurntTutorial = SetupStep(TutorialEvent.BurntFood, part));

    public static void OnQuitGameplay()
    {
        if (HasTutorial() && data!.steps[currentLevelIndex].breakMakesFinish) SetFinish(true);
        else if (HasTutorial()) TakeDown();
    }

    /// <summary>Runs the step that waits for the event, or starts the general lesson about it.</summary>
    /// <param name="value">The part of the kitchen or the dish that the event is about.</param>
    /// <returns>Whether a step ran.</returns>
    public static bool SetupStep(TutorialEvent tutorialEvent, object? value)
    {
        currentLevelIndexCache = currentLevelIndex;
        if (Current?.trigger != tutorialEvent && !SetupGeneralTut(tutorialEvent)) return false;
        if (Current is not { } step) return false;
        if (step.trigger == TutorialEvent.FoodBubbleShowed && step.foodBubbleShowCount != foodBubbleShowCount) return false;
        if (tutorialEvent == TutorialEvent.OnAfterServe && step.onAfterServeName?.Trim() is { Length: > 0 } dish && dish != (string?)value) return false;
        unansweredTaps = 0;
        var index = currentStepIndex;
        currentStepIndex++; // what the step does may raise the next event
        Apply(step, value);
        if (currentLevelIndexCache != -1 && data?.steps.ElementAtOrDefault(currentLevelIndexCache) is { } lesson)
            GameAnalyticManager.TrackingGameplayTutorialStep(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel,
                GameplayManager.CurrentClass, index,
                lesson.steps.Length, APIManager.Instance.GetTutKeyOfCurrentRestLevelStage(tutingGeneral));
        return true;
    }
}

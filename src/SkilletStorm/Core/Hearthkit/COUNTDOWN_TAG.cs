namespace Hearthkit;

/// <summary>What countdowns are paused, resumed and stopped by. The last one means all of them.</summary>
public enum COUNTDOWN_TAG
{
    NONE, GAMEPLAY, RUSH_HOUR_BOOST, FOOD_BUBBLE_TUTORIAL_PAUSE, CLOCK_TUTORIAL_PAUSE, HAPPY_HOUR_PAUSE, COMBO_PAUSE, COUNTDOWN_TAG_COUNT,
}

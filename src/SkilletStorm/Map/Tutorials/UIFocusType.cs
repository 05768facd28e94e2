namespace SkilletStorm;

/// <summary>The shape of a hole in the dark cover, and which of the six it is.</summary>
public enum UIFocusType
{
    Circle1 = 0,
    Circle2 = 1,
    Circle3 = 2,
    Rect1 = 3,
    Rect2 = 4,
    Rect3 = 5,
}

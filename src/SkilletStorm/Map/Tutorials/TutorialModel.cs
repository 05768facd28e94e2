/*
 * Holds the rows of the map's tutorial table: when a lesson may show, and what each of its steps
 * looks like and calls. TutorialMapManager finds a row by key_tut and keeps the selected one in
 * _currentTut. Most switches are integers used as 0 or 1, and the initial values apply where a row
 * leaves a field out.
 */
namespace SkilletStorm;

public enum LocationTutorial
{
    Map = 1,
    SelectLevel = 2,

    /// <summary>Never begins by itself: a screen has to name it.</summary>
    None = 3,
}

public enum MC_EMOTION
{
    SMILE = 0,
    UPSET = 1,
}

/// <summary>
/// The hand is drawn for BOTTOM_RIGHT; UIFocusHelper mirrors it for the others.
/// </summary>
public enum UIFocusHandDirection
{
    BOTTOM_RIGHT = 0,
    BOTTOM_LEFT = 1,
    TOP_LEFT = 2,
    TOP_RIGHT = 3,
}

/// <summary>A tutorial of the map: when it shows and its steps.</summary>
public sealed class TutorialModel
{
    /// <summary>
    /// Also the key in the saved progress, where 1 means done.
    /// </summary>
    public string? key_tut;
    public int res_id = -1;
    /// <summary>
    /// With 5 here the lesson is still to come while the restaurant res_id has at most 5 levels;
    /// from 6 on IsToCome says no.
    /// </summary>
    public int level_show = -1;
    public int tier = -1;
    public LocationTutorial location = LocationTutorial.None;
    /// <summary>
    /// Counts from 1 once a step is shown, so step 1 is list_step[0].
    /// </summary>
    public int current_step;
    public List<StepTutorialModel> list_step = [];
    public int enable_tracking = 1;
    public int save_key = 1;
    /// <summary>
    /// One of these keys being done is enough for CheckHasTutByKeyTutAndNotFinish to refuse the
    /// lesson.
    /// </summary>
    public List<string>? ignored_keys;

    /// <summary>
    /// A shallow copy: current_step is its own, but list_step and ignored_keys are the same lists
    /// as in the source, so changing a step changes both.
    /// </summary>
    public TutorialModel CloneObject() => (TutorialModel)MemberwiseClone();
}

/// <summary>One step of a map tutorial: a speech bubble, up to two holes in the dark cover, and what a tap does.</summary>
public sealed class StepTutorialModel
{
    public int is_bubble = 1;
    public string key_multi = "";
    /// <summary>
    /// Names that GetTextParams turns into booster prices; a name it does not know becomes an empty
    /// text.
    /// </summary>
    public List<string>? content_params;
    public string? content;
    public float pos_bubbleX;
    public float pos_bubbleY;
    public float pos_bubbleX_ipad;
    public float pos_bubbleY_ipad;
    public int enable_ipad_pos_bubble;
    public float bubble_scaleX = 1;
    public float bubble_scaleY = 1;
    public int is_fx_bubble = 1;
    public int is_show_tap;
    public int show_key;
    public int mc_direction;
    public MC_EMOTION mc_emotion;
    public string? anim;
    public int allow_btn_ok;
    public string? btn_ok_text;
    public string? event_btn_oke;
    public string? event_btn_not;
    public string? event_bg;
    public int allow_tap_bg = 1;
    public string? obj_focus;
    public float focus_pos_x1;
    public float focus_pos_y1;
    public float w_focus;
    public float h_focus;
    public float w_focus_ipad;
    public float h_focus_ipad;
    public int enable_ipad_focus_size;
    public int enable_focus2;
    public string? obj_focus2;
    public float focus_pos_x2;
    public float focus_pos_y2;
    public float w_focus2;
    public float h_focus2;
    public int is_circle;
    public int is_hand;
    public UIFocusHandDirection hand_direction;
    public string? event_call;
    public string? eventBackGround;
    public int allow_tap_background = 1;
    public int enable_overlay = 1;
    /// <summary>
    /// Below 0 stands for the usual darkness in UIFocusHelper, whereas 0 would be no darkness.
    /// </summary>
    public float blur_alpha = -1;
    public float delay_focus;
    public float delay_enable_overlay;
    public int auto_next_step;
    public float auto_next_step_delay;
}

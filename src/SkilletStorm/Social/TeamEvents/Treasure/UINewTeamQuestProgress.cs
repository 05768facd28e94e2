/*
 * Draws one milestone in one of three states and passes the clicks on its two buttons to the popup
 * that owns it. SetActions adds the handlers and belongs once per item, while Init may run again
 * with each redraw and ends in ResolveState, which can also be called alone when only the state
 * changes.
 */
using Social.Guild;

namespace SkilletStorm;

/// <summary>A milestone on the bar of the treasure.</summary>
public sealed class UINewTeamQuestProgress : Component
{
    public enum ProcessItemState { NotCompleted, Reached, Claimed }

    [FromTemplate] Button button = null!, btnClaim = null!;
    [FromTemplate] Label txtGoal = null!;
    [FromTemplate] Node imgGoal = null!, imgMark = null!;

    Tween? swinging;

    public GuildQuestReward reward { get; private set; } = new();

    public ProcessItemState itemState { get; private set; }

    /// <summary>Where its gift comes from.</summary>
    public Node Box => button.Node;

    public void SetActions(Action<UINewTeamQuestProgress> onShow, Action<UINewTeamQuestProgress> onClaim)
    {
        button.Clicked.Add(() => onShow(this));
        btnClaim.Clicked.Add(() => onClaim(this));
    }

    /// <param name="isPlayable">Else the player's team only watches.</param>
    public void Init(GuildQuestReward reward, ProcessItemState state, bool isPlayable)
    {
        this.reward = reward;
        txtGoal.Text = reward.goal.ToShown();
        Box.Get<Image>()!.Sprite = reward.Picture;
        // Dimmed only while the goal is not reached and the team can't play; a reached or claimed
        // gift keeps its full alpha.
        Box.Get<Image>()!.Alpha = isPlayable || state != ProcessItemState.NotCompleted ? 1 : 0.6f;
        ResolveState(state);
    }

    public void ResolveState(ProcessItemState state)
    {
        itemState = state;
        btnClaim.Node.Active = state == ProcessItemState.Reached;
        imgMark.Active = state == ProcessItemState.Claimed;
        imgGoal.Active = state == ProcessItemState.NotCompleted;
        // The old swing has to end before the angle is reset, since Init runs repeatedly and an
        // endless tween would go on turning the box.
        swinging.Kill();
        Box.LocalAngle = 0;
        if (state == ProcessItemState.Reached) swinging = Tween.Value(0.3f, -5, 5, angle => Box.LocalAngle = angle).Eased(Ease.InOutQuad).Loop(-1, true).For(this);
    }

    public void HideGoal() => imgGoal.Active = false;
}

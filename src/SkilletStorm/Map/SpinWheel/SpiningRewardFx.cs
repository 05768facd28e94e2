/*
 * Plays the entrance of a won prize whenever its node is enabled, and its exit when the player
 * takes it. SpiningManager activates the node, and the button that appears last leads to
 * PlayClaimFx, which hands back through its callback.
 */
namespace SkilletStorm;

/// <summary>The prize of the wheel comes forward: first itself, then the words, then the button that takes it.</summary>
public sealed class SpiningRewardFx : Component
{
    const float Rise = 100;

    [FromTemplate] Node objReward = null!, objTitle = null!, objBtn = null!, objFlare = null!;
    float startPosReward;

    protected override void OnEnabled()
    {
        // Read on enabling, since the claim moves the prize 100 above this height and then puts it
        // back.
        startPosReward = objReward.AnchorOffset.Y;
        objTitle.Active = objBtn.Active = objFlare.Active = false;
        // Pop takes 0.2 + 3 × 0.15 = 0.65 seconds, so the flare lights up before the title comes
        // at 1.0 and the button at 1.6.
        SpinRewardItem.Pop(objReward).OnDone(() => objFlare.Active = true);
        Tween.Delay(1.0f, () => Show(objTitle)).For(this);
        Tween.Delay(1.6f, () => Show(objBtn)).For(this);
    }

    static void Show(Node node)
    {
        node.Active = true;
        node.LocalScale = new(0.5f, 0.5f, 1);
        SpinRewardItem.Pop(node);
    }

    public void PlayClaimFx(Action? onClaimFinish)
    {
        // Hidden first, so that the prize cannot be claimed again while it flies.
        objBtn.Active = false;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        objReward.MoveAnchored(1, y: startPosReward + Rise).For(this).Finally(() =>
        {
            onClaimFinish?.Invoke();
            objReward.AnchorOffset = objReward.AnchorOffset with { Y = startPosReward }; // unseen
        });
    }
}

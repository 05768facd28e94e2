/*
 * Shows a run of serves as a stepped bar, a number, a ring of time left and cheers over customers,
 * and brings in the two boosters that need no tap. SetComboIndex counts from the first serve and
 * PlayEffectComboOnBubble from the third, so index 2 of the one matches index 0 of the other.
 * Booster icons arrive through FlyIn, and while a copy is in the air further calls for the same
 * booster are dropped.
 */
namespace Gameplay;

// Serves in a row, and the boosters that work by themselves.
public sealed partial class UIManager
{
    /// <summary>
    /// Equals the cheer's 0.7 s wait plus the 0.8 s for which its reward shows; a shorter time
    /// would cut the reward off.
    /// </summary>
    const float BubbleComboEffectShowTime = 1.5f;

    /// <summary>
    /// The bar's fill after each serve, in uneven steps: index 2, the third serve, fills it to 0.59
    /// and shows the number 3.
    /// </summary>
    static readonly float[] comboSteps = [0.21f, 0.395f, 0.59f, 0.78f, 1];

    /// <summary>The large icons on their way to the HUD.</summary>
    Node? flyingCombo, flyingHappyHand;

    /// <summary>
    /// The field is not cleared after landing, so an icon that has been destroyed must count as
    /// landed here.
    /// </summary>
    static bool IsFlying(Node? icon) => icon is { IsDying: false };

    /// <summary>How much of the time for the next serve of a combo is left, 0 to 1.</summary>
    public float ComboFill
    {
        get => configs?.comboCircleFillImage.FillAmount ?? 0;
        set
        {
            if (configs?.comboCircleFillImage is { } ring) ring.FillAmount = value;
        }
    }

    /// <summary>-1: no combo.</summary>
    public void SetComboIndex(int index)
    {
        if (configs is not { } ui) return;
        var runs = index >= 0 && index < comboSteps.Length;
        ui.comboBarFillImage.FillAmount = runs ? comboSteps[index] : 0;
        ui.txtCombo.Node.Active = runs;
        ui.comboNone.Active = !runs;
        ui.txtCombo.Text = (index + 1).ToString();
        if (runs)
        {
            // The next serve can come within the 0.25 s of the last pop, and two tweens would then
            // pull at one scale.
            Tween.KillAll(ui.txtCombo.Node);
            ui.txtCombo.Node.LocalScale = new(1.5f, 1.5f, 1);
            ui.txtCombo.Node.ScaleTo(0.25f, 1).Eased(Ease.OutBack);
        }
        if (index is >= 2 and <= 4) AudioManager.Instance.PlayMusicNormal(index switch { 2 => TypeAudio.Combo3, 3 => TypeAudio.Combo4, _ => TypeAudio.Combo5 });
    }

    /// <param name="index">0 to 2: the third, fourth and fifth serve in a row.</param>
    public void PlayEffectComboOnBubble(int index, Vector3 worldPos)
    {
        if (index is < 0 or > 2 || bubbleComboEffectPool?.Pick() is not { } effect) return;
        effect.Init(worldPos, index);
        Tween.Delay(BubbleComboEffectShowTime, () =>
        {
            bubbleComboEffectPool.Return(effect);
            effect.Close();
        }).InRealTime().For(effect);
    }

    public void UpdateBoostCombo(bool active, bool playAnim)
    {
        if (configs is not { } ui || IsFlying(flyingCombo)) return;
        ui.boostComboGo.Active = active;
        // An active booster changes the bar at once, and an inactive one without a flight changes
        // it back. Inactive with a flight leaves the bar as it is until the icon lands.
        if (active || !playAnim) SetBoostedCombo(active);
        if (!playAnim) return;
        flyingCombo = FlyIn(ui.boostComboFlyIn, ui.boostComboGo, () => SetBoostedCombo(true));
    }

    void SetBoostedCombo(bool boosted)
    {
        var ui = configs!;
        ui.comboCircleFillImage.Sprite = boosted ? ui.spriteComboFillBoost : ui.spriteComboFillNormal;
        ui.comboBarFillImage.Sprite = boosted ? ui.spriteComboFillProcessBoost : ui.spriteComboFillProcess;
    }

    public void UpdateHappyHand(bool active, bool playAnim)
    {
        if (configs is not { } ui || IsFlying(flyingHappyHand)) return;
        ui.boostHappyHand.Active = active;
        if (playAnim) flyingHappyHand = FlyIn(ui.boostHappyHandFlyIn, ui.boostHappyHand);
    }

    public void HideBoostCombo() => UpdateBoostCombo(false, false);
    public void HideHappyHand() => UpdateHappyHand(false, false);

    /// <summary>A booster appears large over the kitchen and flies to its place.</summary>
    Node FlyIn(Node template, Node icon, Action? done = null)
    {
        // Hidden until Land, so that the icon is not seen in its place and in flight at the same
        // time.
        icon.Active = false;
        var flying = template.Copy(configs!.uiCanvas!.Node);
        flying.Active = true;
        flying.WorldPosition = new(0, -2, 0);
        flying.LocalScale = new(0.2f);
        flying.ScaleTo(1.5f, 1);
        if (EffectManager.IsInstanced) EffectManager.Instance.FollowArc(flying, new(0, -2), icon.WorldPosition.Flat(), -8, 1, Land, icon);
        else flying.MoveWorld(1, icon).Finally(Land);
        return flying;

        void Land()
        {
            icon.Active = true;
            icon.LocalScale = Vector3.One;
            // The bounce goes from 1 to 1.1, to 0.9 and back to 1 in 0.4 s.
            new Sequence().Then(icon.ScaleTo(0.1f, new Vector3(1.1f, 1.1f, 1))).Then(icon.ScaleTo(0.2f, new Vector3(0.9f, 0.9f, 1)))
                .Then(icon.ScaleTo(0.1f, Vector3.One)).For(icon);
            flying.Destroy();
            done?.Invoke();
        }
    }
}

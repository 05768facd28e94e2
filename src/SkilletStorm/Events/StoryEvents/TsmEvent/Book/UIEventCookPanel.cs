/*
 * Flies a copy of cookItem from each ingredient's icon to the food in front of a dark veil. Show
 * starts all flights in one loop, and each UIEventCookPanelItem plays its own sequence, destroys
 * its node and reports back. Each arrival makes the food pulse, but only the last ingredient's
 * arrival hides the panel and calls finishCallBack.
 */
namespace TsmEvent;

/// <summary>All ingredients fly into the meal.</summary>
public sealed class UIEventCookPanel : Component
{
    const float Dark = 0.6f;

    [FromTemplate] Image imgBlur = null!;

    /// <summary>One that flies; each cooking makes copies.</summary>
    [FromTemplate] UIEventCookPanelItem cookItem = null!;

    public void Show(Node food, UITsmBookItemPage ingredients, Action finishCallBack)
    {
        Node.Active = true;
        Veil.Come(imgBlur, Dark);
        var last = ingredients.listEventItem.Count - 1;
        for (var i = 0; i <= last; i++)
        {
            // Declared inside the loop so that each callback keeps its own value; the callbacks
            // would all share i, which has moved on by the time they run.
            var isLast = i == last;
            var ingredient = ingredients.listEventItem[i];
            var item = cookItem.Node.Copy(Node).Get<UIEventCookPanelItem>()!;
            item.Node.Active = true;
            item.Node.WorldPosition = ingredient.imgIconPos;
            item.Init(ingredients.eventData.bundle_id, ingredient.itemData);
            item.PlayAnim(food.WorldPosition, () => imgBlur.FadeTo(Veil.LeavesIn, 0).InRealTime(), () =>
            {
                // If the panel is gone by now, neither the pulse nor finishCallBack follows.
                if (!this.IsAlive()) return;
                ScaleFoodFx(food, null);
                if (!isLast) return;
                Node.Active = false;
                finishCallBack();
            });
        }
    }

    /// <summary>A short pulse.</summary>
    public static void ScaleFoodFx(Node food, Action? finishCallBack) =>
        new Sequence().Then(food.ScaleTo(0.15f, 1.1f)).Then(food.ScaleTo(0.1f, 0.95f)).Then(food.ScaleTo(0.1f, 1)).For(food).InRealTime().Finally(() => finishCallBack?.Invoke());
}

public sealed class UIEventCookPanelItem : Component
{
    /// <summary>
    /// An item moves off after 0.5 + 0.8 + 0.25 = 1.55 seconds and lands 0.8 later, at 2.35. The
    /// times are the same for all, so the last one in the list does not land before the others.
    /// </summary>
    const float Rises = 0.5f, RiseBy = 40, Waits = 0.8f, Grows = 0.25f, Flies = 0.8f;

    [FromTemplate] Image imgIcon = null!;

    public void Init(int bundleId, ItemData itemData) => imgIcon.Sprite = ResourceManager.LoadSprite(bundleId, itemData.image);

    public void PlayAnim(Vector3 targetPos, Action startMove, Action finish) =>
        new Sequence().Then(Node.MoveLocal(Rises, y: Node.LocalPosition.Y + RiseBy)).Wait(Waits).Then(Node.ScaleTo(Grows, 1.2f).Eased(Ease.Linear)).Call(startMove)
            .Then(Node.ScaleTo(Flies, 0.7f)).With(Node.MoveWorld(Flies, targetPos.X, targetPos.Y).Eased(Ease.Linear))
            .Call(AudioManager.Instance.PlaySoundBtn).For(this).InRealTime().Finally(() =>
            {
                Node.Destroy();
                finish();
            });
}

/*
 * Previews what hangs on outside services, such as video cards and consent, and some effects that
 * fly or unfold. Effects go through Alone, which copies a template onto the popup canvas and
 * returns its component. It uses the class name as the template's file name, so renaming one
 * without the other breaks the preview. Entries in mapPopups use objects that live on the map.
 */
namespace SkilletStorm;

public static partial class ScreenPreview
{
    static void AddServices()
    {
        Openers["UIVideo"] = () => VideoCard.Show(2, true, null, _ => { });
        Openers["UIVideo+offer"] = () => VideoCard.Show(4, true, () => { }, _ => { });
        Openers["UIUpdateReward+many"] = () =>
        {
            // Nine rewards with the types 0 to 8 replace the configured list, before the popup
            // opens.
            GameConfigManager.Instance.tableGlobal.listUpdateRewardVersion = [.. Enumerable.Range(0, 9).Select(type => new GameRewardItem { type = type, quantity = 3 })];
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIUpdateReward");
        };
        mapPopups["CollectKey"] = (7, () => UISelectLevel.Instance.FlyKey());
        Openers["RewardMover"] = () => Alone<RewardMover>("Common").DoMove(new("Start") { WorldPosition = new(-5, -2, 0) },
            new("End") { WorldPosition = new(6, 2, 0) }, 3, new() { icon = "coin", quantity = 50 }, null);
        Openers["ItemMover"] = () => Alone<ItemMover>("Common").Show(new() { type = (int)REWARD_TYPE.GEM }, 1);
        Openers["EffectUnlockRestaurant"] = () =>
        {
            // The curtain is first put in its normal state and unlocked after a delay of 2, so
            // that the state before the change can be seen.
            var curtain = Alone<EffectUnlockRestaurant>("Map");
            curtain.SetStatusMapNormal();
            Tween.Delay(2, () => curtain.RunEffectUnlock(true));
        };
        Samples["UIConsent"] = (null, popup => ((UIConsent)popup!).ShowLinks("http://127.0.0.1/ads", "http://127.0.0.1/platform"));
    }

    /// <summary>A copy of the template that has the name of its class.</summary>
    static T Alone<T>(string folder) where T : Component =>
        Content.Get<Node>($"Prefabs/UI/{folder}/{typeof(T).Name}")!.Copy(PopupManager.Instance.uiCanvas!.Node).Get<T>()!;
}

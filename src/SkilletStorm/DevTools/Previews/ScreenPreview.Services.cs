namespace SkilletStorm;

public static partial class ScreenPreview
{
    static void AddServices()
    {
        Openers["UIVideo"] = () => VideoCard.Show(2, true, null, _ => { });
        Openers["UIVideo+offer"] = () => VideoCard.Show(4, true, () => { }, _ => { });
        Samples["UIConsent"] = (null, popup => ((UIConsent)popup!).ShowLinks("http://127.0.0.1/ads", "http://127.0.0.1/platform"));
    }
}

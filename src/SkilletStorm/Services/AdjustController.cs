namespace SkilletStorm;

public partial class AdjustController
{
    /// <summary>An analytics event that also goes to the attribution service, under the service's own token.</summary>
    public sealed class AdjustEventCustom
    {
        public string? event_token;
        public string? event_name;
        public bool is_unique;
        public Dictionary<string, string>? parameters;
    }
}

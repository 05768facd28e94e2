namespace SkilletStorm;

/// <summary>Switches of the start-up that remote configuration may turn off.</summary>
public sealed class GlobalRemoteConfig
{
    public int enable_gdpr_prompt = 1;
    public int enable_ask_push_permission = 1;
}

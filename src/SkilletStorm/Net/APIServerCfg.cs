/*
 * Carries server settings as plain public fields; APITracking reads the tracking ones, where a
 * null or empty list lets everything through.
 */
namespace SkilletStorm;

/// <summary>The server's addresses and times. Each may be missing.</summary>
public sealed class APIServerCfg
{
    public string? api_url;
    public string? api_get_country;
    public string? api_socket_url;
    public int api_schedule_time = 3;
    public int api_timeout_request = 5;
    public List<float>? api_retry_time;
    public List<string>? api_url_list;
    public List<string>? api_socket_url_list;
    /// <summary>
    /// At 0 APITracking sends nothing, whatever the lists below hold.
    /// </summary>
    public int enable_tracking_api;
    public List<string>? tracking_api_events;
    public List<string>? tracking_api_urls;
    public List<int>? tracking_api_error_codes;
    public List<int>? tracking_api_success_filter_status;
}

namespace SkilletStorm;

/// <summary>Snow falls on the islands only while the winter fair is open.</summary>
public sealed class WinterSnow : Component
{
    [FromTemplate] Node flakes = null!;

    protected override void OnEnabled() => flakes.Active = GameConfigManager.Instance.tableHolidayEvent.data?.IsActive() == true;
}

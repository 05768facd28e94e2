/*
 * Names the units that TimeConvert works with; None has no length there, so converting it gives
 * -1.
 */
namespace QX.Utilities;

public enum TimeType { None, Year, Month, Week, Day, Hours, Minutes, Seconds, Miniseconds }

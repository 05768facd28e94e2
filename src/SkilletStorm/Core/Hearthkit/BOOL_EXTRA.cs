namespace Hearthkit;

/// <summary>A flag that may also be not set; then the default applies.</summary>
public enum BOOL_EXTRA { USELESS, TRUE, FALSE }

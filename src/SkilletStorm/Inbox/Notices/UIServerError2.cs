namespace SkilletStorm;

/// <summary>The map shows it once in a run.</summary>
public sealed class UIServerError2 : ServerErrorPopup;

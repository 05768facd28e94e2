namespace SkilletStorm;

/// <summary>The plain message box.</summary>
public sealed class MsgBoxController : MsgBoxBase;

namespace Gameplay;

/// <summary>The steps of the endless mode.</summary>
[Serializable]
public sealed class DataFileEndless : GameplayFileBase { public DataRowEndless[] rows = []; }

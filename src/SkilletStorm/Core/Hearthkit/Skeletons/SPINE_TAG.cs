namespace Hearthkit;

/// <summary>What skeletons are paused and resumed by.</summary>
public enum SPINE_TAG { GAMEPLAY, NONE }

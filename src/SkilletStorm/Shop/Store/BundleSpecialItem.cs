namespace SkilletStorm;

/// <summary>A card whose template says all: two gem packs under one button.</summary>
public sealed class BundleSpecialItem : BundleBase;

namespace RirarerEdedu;

/// <summary>The tournaments' buttons on the map. They show themselves when one runs.</summary>
public sealed partial class KRButtonController : Component;

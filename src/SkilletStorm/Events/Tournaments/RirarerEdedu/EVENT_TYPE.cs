namespace RirarerEdedu;

/// <summary>What a tournament counts. COUNT stands for none.</summary>
public enum EVENT_TYPE
{
    COMBO_MANIA = 0,
    JOYOUS_JAMBOREE = 1,
    GOLDEN_STAR_GALA = 2,
    GOLDEN_KNIFE = 3,
    COUNT = 4,
}

namespace ContentPacker;

sealed partial class Packing
{
    void Check() { }
}

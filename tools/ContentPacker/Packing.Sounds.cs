namespace ContentPacker;

sealed partial class Packing
{
    void PackSounds() { foreach (var file in Files("sounds")) Take(file, file); }
}

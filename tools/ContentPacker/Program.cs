// ContentPacker CONTENT OUTPUT SOUNDRENDERER.dll
//
// Turns the folder content/, as people write it, into the folder that the game reads:
//   bundles/NAME        a zip for each folder of content/art: its atlas, its skeletons, and the templates of screens/bundles/NAME
//   PATH.xml            templates and scenes, by their path under content/screens
//   images/             big pictures, each as a texture of its own
//   tables/ restaurants/  enciphered, and listed in metas.json
//   sounds/             the effects, rendered, and the long pieces
//   texts/ fonts/ and everything else as it is
// Only what changed is made anew. The exit code is 1 when there were faults; each is shown with its file and line.

using ContentPacker;

if (args.Length < 3)
{
    Console.Error.WriteLine("usage: ContentPacker CONTENT OUTPUT SOUNDRENDERER.dll");
    return 2;
}
var faults = new Faults(Path.GetFullPath(args[0]));
new Packing(Path.GetFullPath(args[0]), Path.GetFullPath(args[1]), args[2], faults).Run();
return faults.Count == 0 ? 0 : 1;

/*
 * Copies finished sound files and has a separate program render those written as .cs scores. All
 * scores are rendered together into a folder beside the output, which is a piece of its own in the
 * record; from there each .wav becomes a piece under sounds/.
 */
using System.Diagnostics;

namespace ContentPacker;

sealed partial class Packing
{
    const string Rendered = "../drawn/sounds";

    /// <summary>The effects are rendered once for each version of their score; the long pieces are taken as they are.</summary>
    void PackSounds()
    {
        var files = Files("sounds").ToLookup(file => file.EndsWith(".cs", StringComparison.Ordinal));
        foreach (var file in files[false]) Take(file, file);
        if (!files[true].Any()) return;
        Make(Rendered, [.. files[true]], folder =>
        {
            // Otherwise the sound of a score that was since removed would stay and be packed
            // again.
            if (Directory.Exists(folder)) Directory.Delete(folder, true);
            using var program = Process.Start(new ProcessStartInfo("dotnet", [soundRenderer, folder]) { RedirectStandardOutput = true })!;
            // Read to the end before waiting: a program whose output pipe is full stops until
            // someone reads, and both would wait forever.
            var said = program.StandardOutput.ReadToEnd();
            program.WaitForExit();
            if (program.ExitCode != 0) throw new InvalidDataException("the sounds could not be rendered: " + said.ReplaceLineEndings(" "));
        });
        var rendered = Path.Combine(output, Rendered);
        if (!Directory.Exists(rendered)) return;
        // The sources lie outside the content, so the sum of the rendering, which Make has just
        // recorded, stands for them.
        foreach (var file in Directory.GetFiles(rendered, "*.wav"))
            Make("sounds/" + Path.GetFileName(file), [], target => File.Copy(file, target, true), record.GetValueOrDefault(Rendered, ""));
    }
}

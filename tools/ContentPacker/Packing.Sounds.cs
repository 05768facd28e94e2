using System.Diagnostics;

namespace ContentPacker;

sealed partial class Packing
{
    const string Score = "sounds/make.cs", Rendered = "../drawn/sounds";

    /// <summary>The effects are rendered once for each version of their score; the long pieces are taken as they are.</summary>
    void PackSounds()
    {
        foreach (var file in Files("sounds").Where(f => f != Score)) Take(file, file);
        if (!File.Exists(Full(Score))) return;
        Make(Rendered, [Score], folder =>
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, true);
            using var program = Process.Start(new ProcessStartInfo("dotnet", [soundRenderer, folder]) { RedirectStandardOutput = true })!;
            var said = program.StandardOutput.ReadToEnd();
            program.WaitForExit();
            if (program.ExitCode != 0) throw new InvalidDataException("the sounds could not be rendered: " + said.ReplaceLineEndings(" "));
        });
        var rendered = Path.Combine(output, Rendered);
        if (!Directory.Exists(rendered)) return;
        foreach (var file in Directory.GetFiles(rendered, "*.wav"))
            Make("sounds/" + Path.GetFileName(file), [], target => File.Copy(file, target, true), record.GetValueOrDefault(Rendered, ""));
    }
}

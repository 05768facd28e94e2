// The instrument and the score of the game. Renders 44.1 kHz 16-bit WAV. The build does it whenever one of these files changes.
//
//   dotnet run --project tools/SoundRenderer -- OUTDIR            everything but the long pieces
//   dotnet run --project tools/SoundRenderer -- OUTDIR NAME       only the sounds whose name contains NAME, music too (also as OGG when oggenc is installed)
//
// The long stereo pieces lie beside this file as OGG: after a change to the music render them by name and replace them.
//
// The score: Effects, Kitchen, Voices, Music. What it is written with: Song (chords, tunes, grooves), Synth (instruments),
// Speech (the customers' voice), Mix (and the way out to the file).
// The same input gives the same bytes: all chance comes from the sound's own name.

var outDir = args.Length > 0 ? args[0] : "out";
var wanted = args.Length > 1 ? args[1] : "";
var clock = Stopwatch.StartNew();
Directory.CreateDirectory(outDir);

var book = new Book();
Effects.Write(book);
Kitchen.Write(book);
Voices.Write(book);
Music.Write(book);

var todo = book.Where(s => wanted == "" ? !s.IsLong : s.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)).OrderByDescending(s => s.Loop).ToList();
Parallel.ForEach(todo, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, s => Master.Render(s, outDir));
Console.WriteLine($"{todo.Count} sounds in {clock.Elapsed.TotalSeconds:0.0} s");

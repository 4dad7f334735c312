using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using ContentBuilder.Art;
using ContentBuilder.Battles;
using ContentBuilder.Bodies;
using ContentBuilder.Land;
using ContentBuilder.Languages;
using ContentBuilder.Recipes;
using ContentBuilder.Sounds;
using ContentBuilder.Stories;

namespace ContentBuilder;

/// <summary>Runs the jobs whose results are out of date, side by side, and removes files that nothing makes any more.</summary>
class ContentBuild(ContentFolders folders)
{
    /// <summary>What takes long comes first, or one core would go on with a song when all others are done.</summary>
    static readonly IContentKind[] Kinds =
    [
        new ScoreKind(), new MapKind(Bystanders.People), new ChartKind(), new PaintingKind(),
        new BodyKind(Cast.Figures), new Wardrobe(), new PlanKind(), new TileKind(),
        new AtlasKind(), new IconKind(), new FaceKind(), new PetFaceKind(),
        new CameraKind(), new SkillKind(), new SoundConfigKind(), new StoryKind(), new CatalogueKind(),
        new PlainFiles(), new UsualFont(),
    ];

    readonly string _stampFile = Path.Combine(folders.Output, "stamps.json");

    /// <returns>The number of jobs that failed.</returns>
    public int Run()
    {
        // An editor and a terminal may build at the same time.
        using var turn = new Mutex(false, @"Global\content-" + Fingerprint.Of(folders.Output));
        try
        {
            turn.WaitOne();
        }
        catch (AbandonedMutexException)
        {
            // Whoever had it was ended.
        }
        try
        {
            return Make();
        }
        finally
        {
            turn.ReleaseMutex();
        }
    }

    int Make()
    {
        var clock = Stopwatch.StartNew();
        var jobs = FindJobs();
        RefuseSharedOutputs(jobs.SelectMany(static job => job.Job.Outputs));
        var old = ReadStamps();
        var stamps = new ConcurrentDictionary<string, string>();
        var told = new ConcurrentDictionary<string, string>();
        int made = 0, failed = 0;
        // One after the other to whoever is free; each core would else take a stretch of the list, and one of them all the lands.
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, entry =>
        {
            var (job, maker) = entry;
            var name = Path.GetRelativePath(folders.Output, job.Outputs[0]);
            var stamp = Stamp(job, maker);
            if (old.GetValueOrDefault(name) != stamp || !job.Outputs.All(File.Exists))
            {
                try
                {
                    foreach (var output in job.Outputs)
                        Directory.CreateDirectory(Path.GetDirectoryName(output)!);
                    job.Make();
                    Interlocked.Increment(ref made);
                }
                catch (Exception error)
                {
                    Interlocked.Increment(ref failed);
                    // A slip in what much is made of is told once.
                    foreach (var message in Messages(error))
                        if (told.TryAdd(message, name))
                            Console.Error.WriteLine($"{name}: {message}");
                    return;
                }
            }
            stamps[name] = stamp;
        });
        RemoveOrphans(jobs.SelectMany(static job => job.Job.Outputs));
        Directory.CreateDirectory(folders.Output);
        File.WriteAllText(_stampFile, JsonSerializer.Serialize(new SortedDictionary<string, string>(stamps)));
        Console.WriteLine($"Content: {jobs.Count} files, {made} made, {failed} failed, {clock.ElapsedMilliseconds} ms");
        return failed;
    }

    /// <exception cref="InvalidDataException">Some sources can't be read.</exception>
    List<(ContentJob Job, string Maker)> FindJobs()
    {
        try
        {
            return [.. Kinds.AsParallel().AsOrdered().SelectMany(kind =>
            {
                var maker = VersionOf(kind.GetType().Assembly);
                return kind.Jobs(folders).Select(job => (job, maker));
            })];
        }
        catch (AggregateException errors) when (errors.InnerExceptions.All(static error => error is InvalidDataException))
        {
            throw new InvalidDataException(string.Join('\n', Messages(errors)), errors);
        }
    }

    /// <summary>Of all that went wrong side by side.</summary>
    static IEnumerable<string> Messages(Exception error) =>
        error is AggregateException several ? several.Flatten().InnerExceptions.Select(static one => one.Message).Distinct() : [error.Message];

    /// <summary>The engine finds resources regardless of case, so two outputs may not differ by case alone.</summary>
    static void RefuseSharedOutputs(IEnumerable<string> outputs)
    {
        var shared = outputs.GroupBy(output => output, StringComparer.OrdinalIgnoreCase).FirstOrDefault(group => group.Count() > 1);
        if (shared is not null)
            throw new InvalidDataException($"{shared.Key} is made by {shared.Count()} sources");
    }

    /// <summary>Changes with the code that makes a kind: its own assembly and those that this one uses, but not the framework's.</summary>
    static string VersionOf(Assembly maker)
    {
        var versions = new SortedDictionary<string, Guid>(StringComparer.Ordinal);
        Add(maker);
        return string.Join(' ', versions);

        void Add(Assembly assembly)
        {
            if (!versions.TryAdd(assembly.GetName().Name!, assembly.ManifestModule.ModuleVersionId))
                return;
            foreach (var used in assembly.GetReferencedAssemblies())
                if (File.Exists(Path.Combine(AppContext.BaseDirectory, used.Name + ".dll")))
                    Add(Assembly.Load(used));
        }
    }

    static string Stamp(ContentJob job, string maker)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(maker));
        hash.AppendData(Encoding.UTF8.GetBytes(job.Key));
        foreach (var source in job.Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(source)));
            hash.AppendData(File.ReadAllBytes(source));
        }
        return Convert.ToHexString(hash.GetHashAndReset(), 0, 12);
    }

    Dictionary<string, string> ReadStamps()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(_stampFile)) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return [];
        }
    }

    void RemoveOrphans(IEnumerable<string> outputs)
    {
        var resources = Path.Combine(folders.Output, "Resources");
        if (!Directory.Exists(resources))
            return;
        var made = outputs.Select(Path.GetFullPath).ToHashSet();
        foreach (var file in Directory.EnumerateFiles(resources, "*", SearchOption.AllDirectories))
            if (!made.Contains(Path.GetFullPath(file)))
                File.Delete(file);
    }
}

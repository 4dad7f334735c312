/*
 * Collects the jobs of the content kinds in this assembly and runs those whose stamp differs from
 * the saved one or whose outputs are missing. Run first refuses outputs that clash, then makes
 * files in parallel, deletes what no job claims and saves the new stamps. A job that throws while
 * making its files is counted and reported, and the others go on.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace ContentBuilder.Build;

/// <summary>Runs the jobs whose results are out of date, side by side, and removes files that nothing makes any more.</summary>
class ContentBuild(ContentFolders folders)
{
    readonly string _stampFile = Path.Combine(folders.Output, "stamps.json");

    /// <returns>The number of jobs that failed.</returns>
    public int Run()
    {
        var clock = Stopwatch.StartNew();
        var jobs = FindKinds().SelectMany(kind => kind.Jobs(folders)).ToList();
        RefuseSharedOutputs(jobs);
        var old = ReadStamps();
        var stamps = new System.Collections.Concurrent.ConcurrentDictionary<string, string>();
        int made = 0, failed = 0;
        Parallel.ForEach(jobs, job =>
        {
            // A job is known by its first output alone; the check for shared outputs keeps these
            // names apart.
            var name = Path.GetRelativePath(folders.Output, job.Outputs[0]);
            var stamp = Stamp(job);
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
                    Console.Error.WriteLine($"{name}: {error.Message}");
                    // Leaves without a stamp, so the next run tries this job again even if its
                    // outputs exist.
                    return;
                }
            }
            stamps[name] = stamp;
        });
        // Gets the failed jobs too, so their older outputs stay.
        RemoveOrphans(jobs);
        Directory.CreateDirectory(folders.Output);
        // Sorted, as the parallel loop adds stamps in no fixed order. Stamps of jobs that no
        // longer exist drop out here.
        File.WriteAllText(_stampFile, JsonSerializer.Serialize(new SortedDictionary<string, string>(stamps)));
        Console.WriteLine($"Content: {jobs.Count} files, {made} made, {failed} failed, {clock.ElapsedMilliseconds} ms");
        return failed;
    }

    /// <summary>
    /// A new class that implements the interface is found without a list to extend, but it needs a
    /// constructor without parameters.
    /// </summary>
    static IEnumerable<IContentKind> FindKinds() =>
        typeof(ContentBuild).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IContentKind)))
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (IContentKind)Activator.CreateInstance(type)!);

    /// <summary>The engine finds resources regardless of case, so two outputs may not differ by case alone.</summary>
    static void RefuseSharedOutputs(List<ContentJob> jobs)
    {
        var shared = jobs.SelectMany(job => job.Outputs).GroupBy(output => output, StringComparer.OrdinalIgnoreCase)
            .FirstOrDefault(group => group.Count() > 1);
        if (shared is not null)
            throw new InvalidDataException($"{shared.Key} is made by {shared.Count()} sources");
    }

    static string Stamp(ContentJob job)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        // The module's id changes with the compiled code, so a changed tool makes everything anew.
        hash.AppendData(typeof(ContentBuild).Module.ModuleVersionId.ToByteArray());
        hash.AppendData(Encoding.UTF8.GetBytes(job.Key));
        foreach (var source in job.Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(source)));
            hash.AppendData(File.ReadAllBytes(source));
        }
        // Keeps 12 of the 32 bytes, written as 24 hex digits.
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
            // A missing or broken stamp file only means that all jobs run.
            return [];
        }
    }

    void RemoveOrphans(List<ContentJob> jobs)
    {
        var resources = Path.Combine(folders.Output, "Resources");
        if (!Directory.Exists(resources))
            return;
        // Full paths on both sides, so that one file written in two ways still counts as the same.
        var made = jobs.SelectMany(job => job.Outputs).Select(Path.GetFullPath).ToHashSet();
        foreach (var file in Directory.EnumerateFiles(resources, "*", SearchOption.AllDirectories))
            if (!made.Contains(Path.GetFullPath(file)))
                File.Delete(file);
    }
}

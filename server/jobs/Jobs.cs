using System.Reflection;

namespace Gridora.Server;

/// <summary>
/// The saved queue of timed jobs. The world runs each due job once, in a transaction of its own, ordered by due time and
/// then by scheduling order. Jobs that fell due while the server was down run when it starts.
/// </summary>
static class Jobs
{
    static readonly Dictionary<string, Type> types = typeof(IJob).Assembly.GetTypes()
        .Where(type => !type.IsInterface && type.IsAssignableTo(typeof(IJob)))
        .ToDictionary(RecordFormat.KindOf);

    /// <param name="key">Names the job for <see cref="Cancel"/>, and replaces a waiting job with the same key.</param>
    public static void Schedule(World world, DateTimeOffset due, IJob job, string? key = null)
    {
        var counter = world.Records.GetOrAdd<Counter>(Counter.Only);
        var sequence = ++counter.Last;
        key ??= $"#{sequence}";
        Cancel(world, key);
        world.Records.Add(new Entry
        {
            Id = key,
            Due = due,
            Sequence = sequence,
            Kind = job.GetType().GetCustomAttribute<StoredAsAttribute>()!.Kind,
            Body = RecordFormat.Write(job),
        });
    }

    public static void Cancel(World world, string key) => world.Records.Remove<Entry>(key);

    /// <summary>The keys of the jobs that are due, in the order in which they run.</summary>
    public static List<string> Due(World world) =>
        [.. world.Records.Where<Entry>(job => job.Due <= world.Now).OrderBy(job => (job.Due, job.Sequence)).Select(job => job.Id)];

    public static void Run(World world, string key)
    {
        // An earlier job of the same tick may have cancelled or replaced it.
        if (world.Records.Find<Entry>(key) is not { } job || job.Due > world.Now)
            return;
        Cancel(world, key);
        ((IJob)RecordFormat.Read(types[job.Kind], job.Body)).Run(world);
    }

    [StoredAs("Job")]
    sealed class Entry : Record
    {
        public required DateTimeOffset Due { get; init; }
        public required long Sequence { get; init; }
        public required string Kind { get; init; }
        public required byte[] Body { get; init; }
    }

    [StoredAs("JobCounter")]
    sealed class Counter : Record
    {
        public const string Only = "jobs";

        public long Last { get; set; }
    }
}

namespace Gridora.Server;

/// <summary>The world's random source and the ids drawn from it. These are predictable: never use them as secrets.</summary>
static class Randomness
{
    /// <summary>Each start of a seeded world gets another sequence, or it would draw ids again that are in use.</summary>
    public static Random Create(Records records, int? seed)
    {
        if (seed == null)
            return new Random();
        var starts = records.GetOrAdd<Starts>(Starts.Only);
        return new Random(unchecked(seed.Value + 1_000_003 * starts.Count++));
    }

    /// <summary>A GUID as text. The client takes only ids of exactly these 36 characters for real users.</summary>
    public static string NextId(this Random random)
    {
        Span<byte> bytes = stackalloc byte[16];
        random.NextBytes(bytes);
        return new Guid(bytes).ToString();
    }

    /// <summary>Exactly 40 characters: the client drops a shorter id, and takes a longer one for a scripted club's.</summary>
    public static string NextClubId(this Random random) => random.GetHexString(40, lowercase: true);

    public static T Pick<T>(this Random random, IReadOnlyList<T> items) => items[random.Next(items.Count)];

    [StoredAs("SeededStarts")]
    sealed class Starts : Record
    {
        public const string Only = "starts";

        public int Count { get; set; }
    }
}

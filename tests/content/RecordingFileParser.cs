/*
 * Lets the game's configuration readers run on the real file while noting what they ask for.
 * GetEntries records the sheet and wraps its rows, and a wrapped row records the column before it
 * passes the request on. The readers receive the values of the shipped file, so they take the same
 * paths as with the parser itself. Asked is complete once they have run.
 */
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Tests.Content;

/// <summary>Wraps the shipped configuration file and records which sheets and columns are read.</summary>
sealed class RecordingFileParser : IFileParser
{
    readonly SpreadsheetFileParser file = SpreadsheetFileParser.Read(
        File.ReadAllText(Path.Combine(Files.Shipped, "configuration", ConfigurationDownloadManager.ConfigurationFile)), new ConfigurationAbTests())!;

    /// <summary>
    /// A set, so a column read in a hundred rows appears once. An empty column stands for the
    /// request for the sheet itself.
    /// </summary>
    public HashSet<(string Sheet, string Column)> Asked { get; } = [];

    public List<IEntryParser> GetEntries(params string[] sheets) => [.. sheets.SelectMany(sheet =>
    {
        // Noted before the lookup, so that a sheet without rows, where no column is ever read,
        // still appears.
        Asked.Add((sheet, ""));
        return file.GetEntries(sheet).Select(row => new Row(row, column => Asked.Add((sheet, column))));
    })];

    sealed class Row(IEntryParser row, Action<string> ask) : IEntryParser
    {
        /// <summary>
        /// Each getter goes through here. One that called row directly would work, but its column
        /// would be missing from Asked.
        /// </summary>
        IEntryParser Ask(string column)
        {
            ask(column);
            return row;
        }

        public string GetString(string key, string defaultValue) => Ask(key).GetString(key, defaultValue);

        public bool GetBool(string key, bool defaultValue) => Ask(key).GetBool(key, defaultValue);

        public int GetInt(string key, int defaultValue) => Ask(key).GetInt(key, defaultValue);

        public float GetFloat(string key, float defaultValue) => Ask(key).GetFloat(key, defaultValue);

        public List<string> GetStringList(string key, string defaultValue, string delimiter) => Ask(key).GetStringList(key, defaultValue, delimiter);

        public List<bool> GetBoolList(string key, string defaultValue, string delimiter) => Ask(key).GetBoolList(key, defaultValue, delimiter);

        public List<int> GetIntList(string key, string defaultValue, string delimiter) => Ask(key).GetIntList(key, defaultValue, delimiter);

        public List<float> GetFloatList(string key, string defaultValue, string delimiter) => Ask(key).GetFloatList(key, defaultValue, delimiter);

        public T GetPrimitive<T>(string key, T defaultValue) => Ask(key).GetPrimitive(key, defaultValue);

        public List<T> GetPrimitiveCollection<T>(string key, string defaultValue, string delimiter) =>
            Ask(key).GetPrimitiveCollection<T>(key, defaultValue, delimiter);

        public object? GetValue(string key, object? defaultValue) => Ask(key).GetValue(key, defaultValue);
    }
}

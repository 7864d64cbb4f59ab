using Microsoft.Data.Sqlite;

namespace Gridora.Server;

/// <summary>The world can't be saved until there is room on its disk.</summary>
public sealed class DiskFullException(string folder, Exception cause) : IOException($"The disk is full: {folder} can't be saved.", cause)
{
    const int SqliteFull = 13;
    const int UnixFull = 28;
    const int WindowsFull = unchecked((int)0x80070070);

    public static bool IsCauseOf(Exception? error) => error switch
    {
        null => false,
        SqliteException { SqliteErrorCode: SqliteFull } or IOException { HResult: UnixFull or WindowsFull } => true,
        _ => IsCauseOf(error.InnerException),
    };
}

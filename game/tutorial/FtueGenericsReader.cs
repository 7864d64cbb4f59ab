using Gridora.Config;

namespace Gridora.Tutorial;

/// <summary>Settings of the tutorial.</summary>
public sealed class FtueGenericsReader() : KeyValueReader("ftueGeneralConfig");

/*
 * Reads the settings that select the tutorial variant and its steps offset.
 */
using Gridora.Config;

namespace Gridora.Tutorial;

public sealed class FtueGenericsReader() : KeyValueReader("ftueGeneralConfig");

/*
 * Loads the sheet "generalConfig" and then publishes itself as the IGeneralSettings
 * implementation, so that the rows are filled before the first publication.
 */
using Gridora.Core;

namespace Gridora.Config;

/// <summary>Settings that belong to no single feature.</summary>
public sealed class GenericsReader() : KeyValueReader("generalConfig"), IGeneralSettings
{
    public override void OnConfigFileParsed(IFileParser parser)
    {
        base.OnConfigFileParsed(parser);
        ServiceImplementationHolder<IGeneralSettings>.Implementation = this;
    }
}

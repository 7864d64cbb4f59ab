/*
 * Serves the settings of the sheet "credits"; it can run at the highest priority because its row
 * filter does not need the version group.
 */
namespace Gridora.Config;

public sealed class CreditsReader() : KeyValueReader("credits")
{
    public override PrioritySortingOrder Priority => PrioritySortingOrder.TheHighest;

    public string GetMainCredits => GetString("main");

    public string GetSpecialThanks => GetString("specialThanks");

    public bool IsEnabled => GetBool("isEnabled");

    /// <summary>Credits are the same for all client versions.</summary>
    protected override bool AppliesToThisClient(IEntryParser row) => true;
}

/*
 * Holds the consent service's addresses, the timings of a deletion request and the default
 * deadline, read from the consentsGeneral sheet. Before a row has been read the texts are empty
 * and the numbers zero, and GR_AccountDeletion then uses GameAddresses.Consents as its address.
 */
using Gridora.Config;

namespace Gridora.Login;

/// <summary>The settings of the consent service. Only the sheet's first row counts.</summary>
public sealed class ConsentsGeneralReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public string DevelopmentUrl { get; private set; } = "";

    public string ProductionUrl { get; private set; } = "";

    public string AccountDeletionReadMore { get; private set; } = "";

    public float FetchCallbackTimeoutSecondsWhenDeleting { get; private set; }

    /// <summary>In days.</summary>
    public int DefaultDeadlineForDeletion { get; private set; }

    public float IntervalSecondsBetweenDeletionAndFetch { get; private set; }

    public void OnConfigFileParsed(IFileParser parser)
    {
        // The pattern also fails on null, so a missing or empty sheet leaves the earlier values in
        // place.
        if (parser.GetEntries("consentsGeneral") is not [var row, ..])
            return;
        DevelopmentUrl = row.GetString("developmentUrl");
        ProductionUrl = row.GetString("productionUrl");
        AccountDeletionReadMore = row.GetString("accountDeletionReadMore");
        // Confirm waits the interval first and then up to this timeout: with 0.2 and 0.5 seconds,
        // an unanswered change counts as failed after about 0.7 seconds.
        FetchCallbackTimeoutSecondsWhenDeleting = row.GetFloat("fetchCallbackTimeoutSecondsWhenDeleting", 0.5f);
        DefaultDeadlineForDeletion = row.GetInt("defaultDeadlineForDeletion", 7);
        IntervalSecondsBetweenDeletionAndFetch = row.GetFloat("intervalSecondsBetweenDeletionAndFetch", 0.2f);
    }
}

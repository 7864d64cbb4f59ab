/*
 * Gives each supported type a Copy that either writes the referenced variable to the shared
 * preferences or overwrites it from them, depending on isSaving. Lists go through a text form and
 * the private generic overload. VisitData creates an instance for each save or recovery, and calls
 * SaveSharedData itself after saving.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Analytics;

/// <summary>Copies a record's fields to or from the current user's preferences, so that one list of fields serves both directions.</summary>
public readonly struct StoredFields(string record, bool isSaving)
{
    /// <summary>
    /// Computed once on construction, so the user must be known by then. User 42 and record
    /// ShopVisit give keys such as 42_ShopVisitAnalytics_Placement.
    /// </summary>
    readonly string prefix = $"{PlayerData.UserInfo.UserId}_{record}Analytics_";

    public void Copy(string name, ref int value)
    {
        if (isSaving)
            PlayerPrefWrapper.SaveSharedInt(prefix + name, value);
        else
            value = PlayerPrefWrapper.GetSharedInt(prefix + name, 0);
    }

    public void Copy(string name, ref string value)
    {
        if (isSaving)
            PlayerPrefWrapper.SaveSharedString(prefix + name, value);
        else
            value = PlayerPrefWrapper.GetSharedString(prefix + name);
    }

    /// <summary>
    /// Stored as 1 or 0. When loading, a missing key reads as 0 and so gives false.
    /// </summary>
    public void Copy(string name, ref bool value)
    {
        var number = value ? 1 : 0;
        Copy(name, ref number);
        value = number > 0;
    }

    /// <summary>
    /// An id that does not parse becomes 0 instead of stopping the load.
    /// </summary>
    public void Copy(string name, ref List<ulong> ids) => Copy(name, ref ids, AnalyticsUtils.ArrayToString, text =>
        AnalyticsUtils.StringToArray(text, id => ulong.TryParse(id, CultureInfo.InvariantCulture, out var parsed) ? parsed : 0));

    public void Copy(string name, ref List<string> texts) => Copy(name, ref texts, AnalyticsUtils.ArrayToString, AnalyticsUtils.StringToArray);

    public void Copy(string name, ref List<Dictionary<string, object>> maps) =>
        Copy(name, ref maps, AnalyticsUtils.KeyValueArrayToString, AnalyticsUtils.KeyValueStringToArray);

    void Copy<T>(string name, ref T value, Func<T, string> write, Func<string, T> read)
    {
        if (isSaving)
            PlayerPrefWrapper.SaveSharedString(prefix + name, write(value));
        else
            value = read(PlayerPrefWrapper.GetSharedString(prefix + name));
    }
}

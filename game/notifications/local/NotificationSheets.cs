using Gridora.Config;
using Gridora.Core;

namespace Gridora.Notifications.Local;

/// <summary>The cell formats that the notification sheets share.</summary>
static class NotificationSheets
{
    public static string Localize(string id) => id.Length == 0 ? "" : Managers.Get<LocalizationManager>()?.GetLocalizedText(id) ?? id;

    public static string GetLocalized(this IEntryParser row, string column) => Localize(row.GetString(column));

    /// <summary>Member names separated by "|". An unknown name throws.</summary>
    public static T GetFlags<T>(this IEntryParser row, string column) where T : struct, Enum =>
        row.GetString(column) is var text && string.IsNullOrWhiteSpace(text) ? default : Enum.Parse<T>(text.Replace('|', ','));
}

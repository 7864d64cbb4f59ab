/*
 * Counts the online players among a given set of IDs and writes the number into a text. Initialize
 * sets the players and asks UserOnlineManager about them; each answer then updates the matching
 * entries and redraws the count.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Player;

/// <summary>Shows how many of some players are online. In a localized text, "&amp;" is replaced with their total number.</summary>
public sealed class UIOnlineUsersCountContainer : UIModule
{
    public LocalizedRichText onlineText = null!;

    readonly Dictionary<string, bool> isOnline = [];

    static UserOnlineManager? Online => Managers.Get<UserOnlineManager>();

    public void Initialize(IEnumerable<string>? userIds)
    {
        isOnline.Clear();
        // A null list leaves no players, and a repeated ID counts once. Everyone counts as offline
        // until a status arrives.
        foreach (var id in userIds?.Where(id => id.Length > 0) ?? [])
            isOnline[id] = false;
        ShowCount();
        // Removing the handler first keeps a second call from subscribing twice. Subscribing must
        // precede the request, which raises cached statuses before it returns.
        Online?.OnUsersOnlineStatusRetrieved -= OnStatusRetrieved;
        Online?.OnUsersOnlineStatusRetrieved += OnStatusRetrieved;
        Online?.RequestOnlineStatus(isOnline.Keys);
    }

    protected override void OnEnabled() => ShowCount();

    protected override void OnDisabled() => Online?.OnUsersOnlineStatusRetrieved -= OnStatusRetrieved;

    void OnStatusRetrieved(List<UserOnlineData> statuses)
    {
        // The event also carries players whom other callers asked about; they are skipped.
        foreach (var status in statuses.Where(status => isOnline.ContainsKey(status.Id)))
            isOnline[status.Id] = status.IsOnline;
        ShowCount();
    }

    void ShowCount()
    {
        var count = isOnline.Values.Count(online => online).ToString(CultureInfo.CurrentCulture);
        if (string.IsNullOrEmpty(onlineText.localizationId))
        {
            onlineText.Text = count;
            return;
        }

        onlineText.ClearReplacementConfigurations();
        onlineText.AddReplacementConfiguration("&", isOnline.Count.ToString(CultureInfo.CurrentCulture));
        onlineText.GenericTextReplacement(count, clearReplacements: false);
    }
}

/*
 * Turns Graph API replies into user details, permission statuses, the business token and app
 * requests. Root gives the reply's top map, or null for an error; Entries takes from it the items
 * of the data list that have the required keys; Text reads a string and gives "" for a missing
 * value or another type. The public parsers rest on these helpers, so bad input shrinks the result
 * instead of stopping the parsing.
 */
using Gridora.Core;
using static Gridora.Login.FacebookAppRequestResponse;
using GraphReply = Gridora.Platform.IFacebookSdk.GraphReply;
using Map = System.Collections.Generic.Dictionary<string, object?>;

namespace Gridora.Login;

/// <summary>Parses Graph API replies. An error or a malformed reply gives an empty result.</summary>
public static class GraphParsers
{
    public static UserDetails Me(GraphReply reply)
    {
        if (Root(reply) is not { } user)
            return UserDetails.NullObject;
        var ageRange = new Dictionary<string, int>();
        // A missing age range gives an empty dictionary, and a bound that is no number is left
        // out: min 21 with an unreadable max gives only min.
        foreach (var (key, value) in user.GetValueOrDefault("age_range") as Map ?? [])
            if (Conversion.TryConvert(value, out int age))
                ageRange[key] = age;
        return new(Known("name"), Known("gender"), Known("birthday"), Known("email"), ageRange);

        string Known(string key) => Text(user, key) is { Length: > 0 } text ? text : UserDetails.UNKNOWN;
    }

    /// <summary>The status of each permission.</summary>
    public static Dictionary<string, string> Permissions(GraphReply reply)
    {
        var statuses = new Dictionary<string, string>();
        foreach (var entry in Entries(reply, "permission", "status"))
            statuses[Text(entry, "permission")] = Text(entry, "status");
        return statuses;
    }

    public static string TokenForBusiness(GraphReply reply) => Text(Root(reply), "token_for_business");

    public static FacebookAppRequestResponse AppRequests(GraphReply reply)
    {
        // NullObject creates new lists on each access, so filling them here does not change the
        // empty result that other callers get.
        var requests = NullObject;
        // Text gives "" for an id that is not a string, so such an entry is dropped too.
        foreach (var entry in Entries(reply, "data", "id").Where(entry => Text(entry, "id").Length > 0))
        {
            var (id, tag) = (Text(entry, "id"), Text(entry, "data"));
            // An invite needs only its id, while both kinds of gift also need a sender and a
            // receiver. Entries with other tags are skipped.
            if (tag == APPREQUEST_DATA_INVITE)
                requests.Invites.Add(id);
            else if (tag is APPREQUEST_DATA_GIFT or APPREQUEST_DATA_GIFT_REQUEST && entry.TryGetValue("from", out var from) && entry.TryGetValue("to", out var to))
            {
                var gift = new FacebookGiftObject(id, tag == APPREQUEST_DATA_GIFT_REQUEST, User(from), User(to));
                (gift.IsGiftRequest ? requests.GiftRequests : requests.Gifts).Add(gift);
            }
        }

        return requests;
    }

    static Map? Root(GraphReply reply) => reply.Error.Length > 0 ? null : Json.DeserializeMap(reply.RawResult);

    /// <summary>
    /// Only the presence of the keys is checked. A key with a null value passes, and Text later
    /// reads it as "".
    /// </summary>
    static IEnumerable<Map> Entries(GraphReply reply, params string[] requiredKeys) =>
        (Root(reply)?.GetValueOrDefault("data") as List<object?> ?? []).OfType<Map>().Where(entry => requiredKeys.All(entry.ContainsKey));

    static string Text(Map? map, string key) => map?.GetValueOrDefault(key) as string ?? "";

    static (string Id, string Name) User(object? value) => (Text(value as Map, "id"), Text(value as Map, "name"));
}

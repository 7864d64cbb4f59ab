/*
 * Builds the JSON text of a package by hand and signs its bytes. BuildBody writes the shared user
 * and session once, then the events grouped by type. The package must not be empty, because the
 * first event supplies the ids and the comma removal relies on there being one.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Gridora.Core;

namespace Gridora.Analytics;

/// <summary>The request body that the collector expects. Times are milliseconds since the year 1 on the local clock.</summary>
static class OrbiskPackage
{
    const long Millisecond = TimeSpan.TicksPerMillisecond;

    /// <param name="package">Events of one user and session. Their JSON is copied, not parsed.</param>
    public static string BuildBody(Orbisk.Event[] package, long now)
    {
        var body = new StringBuilder(package.Sum(item => item.Json.Length + 128) + 256);
        body.Append(CultureInfo.InvariantCulture, $"{{\"global_parameters\":{{\"timestamp\":{now / Millisecond}")
            .Append(",\"user_id\":").Append(Json.Serialize(package[0].UserId))
            .Append(",\"session_id\":").Append(Json.Serialize(package[0].SessionId))
            .Append("},\"events\":{");
        foreach (var group in package.GroupBy(item => item.Type))
        {
            body.Append(Json.Serialize(group.Key)).Append(":[");
            foreach (var item in group)
            {
                // The object's opening brace is replaced by one that starts with the two time
                // fields. {"a":1} leaves "a":1} and ends as {"timestamp":…,"event_age":…,"a":1};
                // an empty object adds just the closing brace.
                var members = item.Json.AsSpan(item.Json.IndexOf('{') + 1);
                body.Append(CultureInfo.InvariantCulture, $"{{\"timestamp\":{item.TimeCreated / Millisecond},\"event_age\":{(now - item.TimeCreated) / Millisecond}");
                (members.TrimStart().StartsWith('}') ? body.Append('}') : body.Append(',').Append(members)).Append(',');
            }

            // Drops the comma after the last event of the group; the one after the last group goes
            // below.
            body.Length--;
            body.Append("],");
        }

        body.Length--;
        return body.Append("}}").ToString();
    }

    /// <summary>
    /// The signature covers the exact bytes that are posted, so the body must not be encoded again
    /// or changed after this.
    /// </summary>
    public static string Checksum(byte[] body, string key) => Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(key), body));
}

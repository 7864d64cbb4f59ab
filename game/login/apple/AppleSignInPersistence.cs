/*
 * Saves the current Apple user's id and one JSON credentials record per user id, under keys that
 * end in the server suffix. Read and Write are the only way to the stores: reading falls back to
 * the preferences, while writing goes to Secrets alone. Missing or malformed fields load as empty
 * values.
 */
using System.Buffers.Text;
using System.Text.Json;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Login;

/// <summary>Stores Apple credentials in <see cref="Secrets"/>. Values that early versions left in the preferences are read too.</summary>
public static class AppleSignInPersistence
{
    static string CurrentUserKey => "ppk_asi_uid" + GameAddresses.ServerSuffix;

    public static string LoadCurrentUserId() => Read(CurrentUserKey);

    public static void SaveCurrentUserId(string userId) => Write(CurrentUserKey, userId);

    /// <summary>Stores an empty id, which also hides one that is left in the preferences.</summary>
    public static void ClearCurrentUserId() => Write(CurrentUserKey, "");

    public static AppleCredentials LoadCredentials(string userId)
    {
        if (Json.DeserializeMap(Read(KeyOf(userId))) is not { } stored)
            return AppleCredentials.NullCredentials;
        // UserId comes from the argument, because the JSON leaves it out and only the key contains
        // it.
        return new()
        {
            UserId = userId,
            Email = Text("email"),
            FirstName = Text("first_name"),
            FamilyName = Text("family_name"),
            UserData = Text("user_data"),
            AuthorizedScopes = (stored.GetValueOrDefault("authorization_scopes") as List<object?> ?? [])
                .Select(scope => (AuthorizationScope)Number(scope)).ToHashSet(),
            IdentityToken = Bytes("identity_token"),
            AuthorizationCode = Bytes("authorization_code"),
            RefreshToken = Bytes("refresh_token"),
            IsRealUser = Number(stored.GetValueOrDefault("is_real_user")) != 0,
        };

        string Text(string key) => stored.GetValueOrDefault(key) as string ?? "";
        // Invalid Base64 gives an empty array instead of an exception, and so does a missing
        // field.
        byte[] Bytes(string key) => Base64.IsValid(Text(key)) ? Convert.FromBase64String(Text(key)) : [];
        static int Number(object? value) => Conversion.TryConvert(value, out int number) ? number : 0;
    }

    /// <summary>
    /// The property names must match the keys in LoadCredentials. The serializer writes byte arrays
    /// as Base64 and, by default, enums as numbers, which Bytes and Number expect.
    /// </summary>
    public static void SaveCredentials(AppleCredentials credentials) => Write(KeyOf(credentials.UserId), JsonSerializer.Serialize(new
    {
        email = credentials.Email,
        first_name = credentials.FirstName,
        family_name = credentials.FamilyName,
        user_data = credentials.UserData,
        authorization_scopes = credentials.AuthorizedScopes,
        identity_token = credentials.IdentityToken,
        authorization_code = credentials.AuthorizationCode,
        refresh_token = credentials.RefreshToken,
        is_real_user = credentials.IsRealUser ? 1 : 0,
    }));

    static string KeyOf(string userId) => "ppk_asi_cdls_" + userId + GameAddresses.ServerSuffix;

    /// <summary>
    /// Falls back only on null, so a stored empty string wins; ClearCurrentUserId relies on this.
    /// </summary>
    static string Read(string key) => Secrets.Get(key) ?? Preferences.GetText(key, "");

    /// <summary>
    /// A failure is logged but not reported to the caller.
    /// </summary>
    static void Write(string key, string value)
    {
        if (!Secrets.Set(key, value))
            Log.Error("Failed to store the Apple sign-in; it will be missing at the next start");
    }
}

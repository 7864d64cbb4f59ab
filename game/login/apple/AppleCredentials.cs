namespace Gridora.Login;

/// <summary>What an Apple sign-in returns, and the refresh token that the game server adds.</summary>
public sealed record AppleCredentials
{
    public static AppleCredentials NullCredentials { get; } = new();

    public string Email { get; init; } = "";

    public string FirstName { get; init; } = "";

    public string FamilyName { get; init; } = "";

    public string UserId { get; init; } = "";

    public string UserData { get; init; } = "";

    public IReadOnlySet<AuthorizationScope> AuthorizedScopes { get; init; } = new HashSet<AuthorizationScope>();

    public byte[] IdentityToken { get; init; } = [];

    public byte[] AuthorizationCode { get; init; } = [];

    public byte[] RefreshToken { get; init; } = [];

    public bool IsRealUser { get; init; }

    public bool AreValid => UserId.Length > 0 && IdentityToken.Length > 0 && AuthorizationCode.Length > 0;

    public bool RefreshTokenIsValid => RefreshToken.Length > 0;

    /// <summary>Merges in a newer record. Apple sends the name and address only once, so empty values do not replace known ones.</summary>
    public AppleCredentials UpdateFrom(AppleCredentials newer) => newer with
    {
        Email = newer.Email.Length > 0 ? newer.Email : Email,
        FirstName = newer.FirstName.Length > 0 ? newer.FirstName : FirstName,
        FamilyName = newer.FamilyName.Length > 0 ? newer.FamilyName : FamilyName,
        UserId = newer.UserId.Length > 0 ? newer.UserId : UserId,
        UserData = newer.UserData.Length > 0 ? newer.UserData : UserData,
        IdentityToken = newer.IdentityToken.Length > 0 ? newer.IdentityToken : IdentityToken,
        AuthorizationCode = newer.AuthorizationCode.Length > 0 ? newer.AuthorizationCode : AuthorizationCode,
    };
}

namespace Gridora.Login;

/// <summary>The app requests that wait for the user. Invites are given by their request ids.</summary>
public sealed record FacebookAppRequestResponse(List<string> Invites, List<FacebookGiftObject> Gifts, List<FacebookGiftObject> GiftRequests)
{
    public const string APPREQUEST_DATA_INVITE = "invite";
    public const string APPREQUEST_DATA_GIFT = "gift";
    public const string APPREQUEST_DATA_GIFT_REQUEST = "gift_request";

    public static FacebookAppRequestResponse NullObject => new([], [], []);
}

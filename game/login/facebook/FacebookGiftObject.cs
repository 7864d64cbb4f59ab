/*
 * Describes one gift or gift request between two users, as GraphParsers reads it from an app
 * request.
 */
namespace Gridora.Login;

public sealed record FacebookGiftObject(string RequestId, bool IsGiftRequest, (string Id, string Name) FromUser, (string Id, string Name) ToUser);

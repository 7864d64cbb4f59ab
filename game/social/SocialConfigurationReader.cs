using System.Text;
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Rewards;

namespace Gridora.Social;

/// <summary>Reads the link with which players invite their friends.</summary>
public sealed class SocialConfigurationReader : IConfigurationReader
{
    string whatsappUrl = "";

    public static SocialConfigurationReader Get => ConfigurationManager.Handler<SocialConfigurationReader>();

    public PrioritySortingOrder Priority => PrioritySortingOrder.Normal;

    /// <summary>The link for all channels. It names the player only while the friends track is on.</summary>
    public string WhatsappUrl => Managers.Get<FriendsTrackManager>() is { FriendsReferralAbTestIsEnabled: true } ? LabelledUrl : whatsappUrl;

    string LabelledUrl => $"{whatsappUrl}?label={Convert.ToBase64String(Encoding.UTF8.GetBytes(PlayerData.UserInfo.UserId))}";

    public void OnConfigFileParsed(IFileParser parser) => whatsappUrl = parser.GetEntries("socialConfig").FirstOrDefault()?.GetString("whatsappUrl") ?? "";
}

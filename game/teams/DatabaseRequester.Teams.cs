using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Core;

public static partial class DatabaseRequester
{
    public static partial class TeamLogoRequest
    {
        /// <summary>Null if there is no team.</summary>
        public static Sprite? RequestLogo(TeamData? team) => team is null ? null : RequestLogo(team.Logo);
    }
}

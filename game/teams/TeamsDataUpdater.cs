using Gridora.Core;

namespace Gridora.Teams;

/// <summary>Has nothing to refresh: <see cref="TeamsManager"/> fetches a stale team when it is requested.</summary>
public sealed class TeamsDataUpdater : DataUpdater<TeamsManager>
{
    public override void DataUpdate(string[] ids) { }
}

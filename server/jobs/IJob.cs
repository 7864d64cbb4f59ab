namespace Gridora.Server;

/// <summary>
/// Work to be done at a later time, see <see cref="Jobs"/>. A job is saved like a <see cref="Record"/>: make it a sealed
/// record with a <see cref="StoredAsAttribute"/> that holds ids, and expect that things have changed by the time it runs.
/// </summary>
interface IJob
{
    void Run(World world);
}

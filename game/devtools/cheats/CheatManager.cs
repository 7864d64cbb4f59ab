using Gridora.Core;

namespace Gridora.DevTools;

/// <summary>Creates each cheat on first use. Their routes exist only on a server that was started with the switchboard.</summary>
public sealed class CheatManager : BaseManager
{
    readonly List<BaseCheat> cheatCategoryList = [];

    public new T Get<T>() where T : BaseCheat, new()
    {
        if (cheatCategoryList.OfType<T>().FirstOrDefault() is not { } cheat)
            cheatCategoryList.Add(cheat = new T());
        return cheat;
    }
}

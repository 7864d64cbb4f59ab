using System.Collections;
using Gridora.Engine;

namespace Gridora.Core;

public static class IEnumeratorUtils
{
    /// <summary>Waits until two looks, one frame apart, have found no popup: one may open the next.</summary>
    public static IEnumerator WaitWhilePopupsAreVisible()
    {
        bool hadPopup;
        do
        {
            hadPopup = HasPopup;
            yield return Wait.EndOfFrame;
        }
        while (hadPopup || HasPopup);
    }

    static bool HasPopup => ServiceImplementationHolder<IScreens>.Implementation is { HasPopup: true };
}

using System.Collections;
using Gridora.Engine;

namespace Gridora.Core;

public static class IEnumeratorUtils
{
    /// <summary>Waits until no popup is open in two consecutive frames, because one popup may open the next.</summary>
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

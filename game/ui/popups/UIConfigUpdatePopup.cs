using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Covers the home page while new settings are fetched: long enough to be read, never long enough to annoy.</summary>
public sealed class UIConfigUpdatePopup : UIPopup
{
    const float MIN_SECONDS = 2;
    const float MAX_SECONDS = 6;

    Routine? ending;

    /// <summary>The player can't close it.</summary>
    public override void OnCloseButton() { }

    protected override void OnShowStart() => ending ??= StartRoutine(End());

    protected override void OnHideStart()
    {
        Stop(ending);
        ending = null;
    }

    IEnumerator End()
    {
        var configuration = Managers.Get<ConfigurationManager>();
        for (var passed = Time.Delta; passed <= MIN_SECONDS || configuration is { UpdateIsInProgress: true }; passed += Time.Delta)
        {
            yield return null;
            if (passed >= MAX_SECONDS)
                break;
        }

        UIWrapper.ClosePopup<UIConfigUpdatePopup>();
    }
}

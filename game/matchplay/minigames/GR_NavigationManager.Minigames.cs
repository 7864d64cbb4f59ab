using Gridora.Core;
using Gridora.MatchPlay;

namespace Gridora.Ui;

public sealed partial class GR_NavigationManager
{
    /// <summary>Whether a minigame has been won or is played. The footer then leads to it, and some popups are deferred.</summary>
    public bool GetIsMinigameFlow() => Managers.Get<MiniGameManager>() is { Stage: not MinigameStage.None };

    public void SetIsMinigameFlow(bool runs) => Managers.Get<MiniGameManager>()?.SetFlow(runs);
}

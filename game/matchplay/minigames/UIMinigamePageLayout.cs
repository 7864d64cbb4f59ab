using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

sealed class UIMinigamePageLayout : ScreenLayout<UIMinigamePage>
{
    protected override void Build(Node root, UIMinigamePage page)
    {
        // The handlers receive a minigame's outcome while the page is still hidden.
        page.OverrideDisplayMode = DisplayMode.Canvas;
        page.minigameHandlers = [ChooseAndTapLayout.Build(root), GiftingLayout.Build(root)];
        page.minigameHandlers.ForEach(handler => handler.rootContainer.SetActive(false));
    }
}

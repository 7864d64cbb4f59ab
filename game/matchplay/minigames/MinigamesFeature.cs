using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The minigames that a spin can win: a throw at an opponent, and a gift for another player.</summary>
public sealed class MinigamesFeature : Feature
{
    public override void AddSoundCues(AudioIntegration sounds)
    {
        sounds.On(UiChooseAndTapHandler.Event.OnThrowBallStart, () => new("sfx_minigame_throw"));
        sounds.On<bool>(UiChooseAndTapHandler.Event.OnOutcomeShowStart, scored => new SoundCue(scored ? "sfx_minigame_success" : "sfx_minigame_fail"));
        sounds.On(UIGiftPlayerCard.Event.OnCardButtonClick, () => new("sfx_gift_send", 0.6f));
    }

    protected override void AddObjects(Node node)
    {
        node.Add<MiniGameManager>().minigameList = [node.AddModule<ChooseAndTapMinigame>(), node.AddModule<GiftingMinigame>()];
        GR_CameraManager.AddTo(node);
    }
}

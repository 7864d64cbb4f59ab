using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>The overlay for flying currency icons, above pages and popups.</summary>
public sealed class UICurrencyFeedbackShared : UISharedObject
{
    public override int BaseOffset => 1000;
}

sealed class UICurrencyFeedbackSharedLayout : ScreenLayout<UICurrencyFeedbackShared>
{
    protected override void Build(Node root, UICurrencyFeedbackShared screen) { }
}

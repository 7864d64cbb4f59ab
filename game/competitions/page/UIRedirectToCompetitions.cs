using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Makes the button on its node open the leagues page.</summary>
public sealed class UIRedirectToCompetitions : Component
{
    public void OnButtonPressed() => UIWrapper.OpenPage<UILeaguesPage>();

    protected override void OnCreated() => Get<UIButtonWrapper>()?.AddListener(OnButtonPressed);
}

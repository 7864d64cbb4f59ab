namespace Gridora.DevTools;

/// <summary>These take effect when the game is started again.</summary>
public sealed class GR_TutorialCheats : BaseCheat
{
    public void ResetTutorial() => Post("/v1/users/$userId/reset_tutorial");

    public void SetTutorialStep(int step) => Post("/v1/users/$userId/ftue/$phase", ("$phase", step));

    public void SkipTutorial() => Post("/v1/users/$userId/skip_ftue");
}

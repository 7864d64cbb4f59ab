using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>
/// Shown while the server is down. It polls the server status every few seconds and closes only when the server is back.
/// </summary>
public sealed class UILiveIssuesPopup : UIPopup
{
    const float Height = 540;
    const float HeightWithButton = 660;

    public LocalizedRichText title = null!;
    public LocalizedRichText text = null!;
    public UIButtonWrapper learnMoreBtn = null!;

    Routine? checking;

    /// <summary>Nothing else polls the server status and reconnects.</summary>
    public override bool MustBeAnswered => true;

    static GenericsReader Settings => ConfigurationManager.Handler<GenericsReader>();

    /// <summary>The player cannot close it.</summary>
    public override void OnCloseButton() { }

    public void StartCheckStatus()
    {
        if (!checking.IsRunning())
            checking = StartRoutine(CheckStatus());
    }

    public void StopCheckStatus() => Stop(checking);

    protected override void OnCreated()
    {
        base.OnCreated();
        learnMoreBtn.AddListener(LearnMore);
    }

    protected override void OnShowStart()
    {
        var isDiskFull = Managers.Get<MaintenanceManager>() is { IsDiskFull: true };
        title.SetLocalizationId(isDiskFull ? "disk_full_title" : "liveissues_title");
        text.SetLocalizationId(isDiskFull ? "disk_full_text" : "liveissues_text");
        var more = Settings.GetBool("showLiveIssuesLearnMore");
        learnMoreBtn.Node.SetActive(more);
        learnMoreBtn.Node.Parent!.Rect.Height = more ? HeightWithButton : Height;
        StartCheckStatus();
    }

    protected override void OnHideStart() => StopCheckStatus();

    protected override void OnPaused(bool paused)
    {
        if (paused)
            StopCheckStatus();
        else if (IsActive)
            StartCheckStatus();
    }

    static IEnumerator CheckStatus()
    {
        while (true)
        {
            yield return Wait.Seconds(Chance.Int(5, 10));
            Managers.Get<MaintenanceManager>()?.CheckServerStatus();
        }
    }

    static void LearnMore()
    {
        if (Settings.GetString("liveIssuesLearnMoreUrl") is { Length: > 0 } address)
            Web.Open(address);
    }
}

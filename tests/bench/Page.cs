using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Bench;

/// <summary>The home page with header, footer and a list of matches that can be scrolled, as the game shows it.</summary>
sealed class Page : IDisposable
{
    public Page(int matches, int width = 540, int height = 960)
    {
        Host = new HeadlessHost(width, height, CoreHooks.Register);
        UiHost.Start();
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(60);
        var page = World.Find<UIMainPage>()!;
        page.comingSoonRoot.SetActive(false);
        List = page.osa;
        List.Rows<Match>(MatchRow.Template);
        List.Settings.Spacing = MatchRow.Gap;
        List.Initialize(MatchRow.Matches(matches));
        Host.Steps(60);
    }

    public HeadlessHost Host { get; }

    public GenericListAdapter List { get; }

    public void Dispose() => Host.Dispose();
}

using System.Numerics;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Bench;

/// <summary>The home page with header, footer and a list of matches, as the game shows it.</summary>
sealed class Page : IDisposable
{
    /// <summary>Frames scrolled in each direction per round.</summary>
    const int Frames = 15;
    public const float Speed = 3000;

    readonly GameHost game = WholeGame.AtHome();

    public Page()
    {
        var page = World.Find<UIMainPage>()!;
        // The baseline draws only the list.
        page.promoSystemDisplayGO.SetActive(false);
        List = page.osa;
        List.Rows<Match>(MatchRow.Template);
        List.Settings.Spacing = MatchRow.Gap;
        game.Host.Steps(60);
    }

    public GenericListAdapter List { get; }

    /// <summary>Fills the list and scrolls to its middle.</summary>
    public void Fill(Match[] matches)
    {
        List.Initialize(matches);
        List.ScrollTo(matches.Length / 2);
    }

    /// <summary>Scrolls for some frames and back again.</summary>
    public void Scroll(Action? afterEach = null)
    {
        for (var i = 0; i < Frames * 2; i++)
        {
            Scroll(i < Frames ? Speed : -Speed);
            afterEach?.Invoke();
        }
    }

    public void Scroll(float speed)
    {
        List.Velocity = new Vector2(0, speed);
        game.Host.Step();
    }

    public void Dispose() => game.Dispose();
}

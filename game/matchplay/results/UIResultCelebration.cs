using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.MatchPlay;

/// <summary>
/// The outcome of a play in the winner's colours: the stamped title, the crest and chevrons, and for a score also rays, confetti
/// and fireworks. The card's clip fades and moves these; this component colours them and runs the effects.
/// </summary>
public sealed class UIResultCelebration : Component
{
    const float Seconds = 4;
    const float FadeSeconds = 0.4f;
    const float RayDegreesPerSecond = 12;
    const float FireworkOpens = 0.5f;
    const float FireworkInterval = 0.7f;

    /// <summary>The plate behind the title in a row, or the glow on the play screen.</summary>
    public Image ground = null!;

    public Image title = null!;
    public float titleSize;
    public Image teamLogo = null!;
    public List<Image> arrows = [];
    public Image rays = null!;
    public Image paper = null!;
    public List<Image> fireworks = [];

    string winnerTeamId = "";
    Hue? hue;
    bool isScore;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    public void Setup(string teamId, ActionNarrationData narration, bool isBlue)
    {
        StopAll();
        (winnerTeamId, isScore, hue) = (teamId, narration.PlayWasSuccessful, isBlue ? Palette.Blue : Palette.Red);
        ground.Sprite = ground.Sprite?.Picture is Plate plate ? plate with { Face = new(hue.Neutral, hue.Darker) } : new Glow(hue.Neutral);
        foreach (var arrow in arrows)
            arrow.Sprite = (Chevrons)arrow.Sprite!.Picture with { Colour = hue.Lighter };
        rays.Sprite = new Rays(hue.Lighter);
        rays.Node.SetActive(isScore && !Device.ReducedMotion);
        ShowEffects(false);

        teamLogo.Sprite = new EmptyCrest();
        if (Teams?.TryToGetOutdatedTeamData(teamId, out var team) == true)
            ShowLogo(team);
    }

    /// <summary>Being a picture, the title does not follow the language by itself.</summary>
    public void WriteTitle(ActionNarrationData narration)
    {
        var colours = !narration.PlayWasSuccessful ? StampColours.Nothing : hue == Palette.Blue ? StampColours.Own : StampColours.Other;
        title.Sprite = Stamps.Title(narration.GetOutcomeTextId(), colours, titleSize);
    }

    /// <summary>Runs the effects for a few seconds. They then stop, so that a standing result costs no drawing time.</summary>
    public void Play()
    {
        if (isScore && !Device.ReducedMotion && hue is not null)
            StartRoutine(Celebrate(hue));
    }

    protected override void OnEnabled() => Teams?.OnTeamDataUpdated += OnTeamDataUpdated;

    protected override void OnDisabled()
    {
        Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;
        ShowEffects(false);
    }

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        if (team.Id == winnerTeamId)
            ShowLogo(team);
    }

    void ShowLogo(TeamData team) => teamLogo.Sprite = TeamUtils.GetCrest(team.Logo?.Bg ?? 0, team.Name);

    void ShowEffects(bool show)
    {
        foreach (var effect in fireworks.Append(paper))
            effect.Enabled = show;
    }

    IEnumerator Celebrate(Hue colour)
    {
        ShowEffects(true);
        for (var elapsed = 0f; elapsed < Seconds; elapsed += Time.Delta)
        {
            var opacity = Math.Min(1, (Seconds - elapsed) / FadeSeconds);
            rays.Rect.Rotation -= new Vector3(0, 0, RayDegreesPerSecond * opacity * Time.Delta);
            paper.Sprite = new Paper(colour.Light, colour.Lighter, Palette.Yellow.Neutral, elapsed) { Count = (int)(paper.Rect.Height / 10) };
            paper.Color = SKColors.White.Fade(opacity);
            foreach (var (index, firework) in fireworks.Index())
            {
                var age = Math.Max(0, elapsed - index * FireworkInterval) % (fireworks.Count * FireworkInterval);
                firework.Sprite = new Firework(colour.Lighter, Palette.Yellow.Light, Ease.OutCubic.At(Math.Min(1, age / FireworkOpens)));
                firework.Color = SKColors.White.Fade(Math.Min(opacity, 1 - (age - FireworkOpens) / FadeSeconds));
            }

            yield return null;
        }

        ShowEffects(false);
    }
}

/*
 * Draws the player's progress as a filled track with a ball and numbered discs. Show places the
 * discs, turns the place into a fraction from 0 to 1 and glides or jumps to it. Both ways go
 * through SetReached, which remembers the fraction as the start of the next glide.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>The player's way from the last place to the first, with a disc where each stadium starts.</summary>
public sealed class UITrainingStadiumBar : Component
{
    const float Width = 1016;
    const float Height = 62;
    /// <summary>
    /// Build creates this many discs once, and Show merely switches them on or off.
    /// </summary>
    const int MostStadiums = 5;
    const float MoveSeconds = 0.5f;

    static readonly Plate ahead = new(Palette.Rgb(0x0E3D4B), Height / 2) { Border = new(4, Palette.Rgb(0x4F9AAC)) };

    public Image track = null!;
    public Node ball = null!;
    public List<Image> discs = [];
    public List<LocalizedRichText> numbers = [];

    float reached;
    Routine? move;

    public static UITrainingStadiumBar Build(Node parent, float x, float y)
    {
        var track = parent.Picture(YardTrack.Stadiums(0), x, y, Width, Height, "Stadiums");
        RightToLeftMirror.Exclude(track.Node);
        track.Node.Icon("trophy", Palette.Yellow.Light, Width - 56, 8, 46);
        return track.Node.Add<UITrainingStadiumBar>(bar =>
        {
            bar.track = track;
            for (var i = 0; i < MostStadiums; i++)
            {
                bar.discs.Add(track.Node.Picture(ahead, 0, 0, Height, "Disc"));
                bar.numbers.Add(bar.discs[i].Node.Fill(name: "Text").Write("", Styles.Heading.Sized(42).Centred()));
            }

            bar.ball = track.Node.Picture(new Ball(-24), 0, 6, 80, 50, "Ball").Node;
        });
    }

    public void Show(uint place, int players, uint tier, uint tiers, bool animated)
    {
        foreach (var (i, disc) in discs.Index())
        {
            disc.Node.SetActive(i < tiers);
            // With five stadiums the third disc sits at 1016 * 2 / 5 = 406.4. The first would be
            // centred on the edge, so it is moved in by its radius of 31.
            disc.Rect.Position = disc.Rect.Position with { X = Math.Max(Height / 2, Width * i / Math.Max(1, tiers)) };
            disc.Sprite = i < tier ? Thresholds.Reached with { Lip = default } : ahead;
            numbers[i].Text = $"{i + 1}";
            numbers[i].GetTMP().Color = i < tier ? Palette.Ink : Palette.SecondText;
        }

        // The share of players behind the player: place 11 of 50 gives 0.78, the last place 0. The
        // check on place also prevents a division by zero when there are no players.
        var target = place == 0 || place > players ? 0 : (players - place) / (float)players;
        Stop(move);
        if (animated && IsOn && target != reached)
            move = StartRoutine(Move(target));
        else
            SetReached(target);
    }

    IEnumerator Move(float target)
    {
        // Kept apart because SetReached overwrites reached during the glide.
        var from = reached;
        return Tween.Over(MoveSeconds, progress => SetReached(float.Lerp(from, target, Ease.OutCubic.At(progress))));
    }

    void SetReached(float fraction)
    {
        reached = fraction;
        // The track shows the exact fraction, while the ball is held between 96 and 924.
        track.Sprite = YardTrack.Stadiums(fraction);
        // Clear of the first disc and of the trophy.
        ball.Rect.Position = ball.Rect.Position with { X = Math.Clamp(Width * fraction, 96, Width - 92) };
    }
}

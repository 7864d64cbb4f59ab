namespace Gridora.Engine;

/// <summary>
/// Scroll physics along one axis: dragging, inertia, and springing back from overscroll. Offsets are measured from the start of the
/// content.
/// </summary>
[Data]
sealed class ScrollAxis
{
    /// <summary>Inertial scrolling loses 86.5 % of its speed per second.</summary>
    const double Friction = 2;

    /// <summary>Spring stiffness: overscrolled content settles in about half a second.</summary>
    const double Spring = 12;

    /// <summary>How quickly the smoothed speed follows the pointer's speed.</summary>
    const double Following = 15;

    const double AtRest = 0.05;

    double pulled;
    double before;
    bool hasLastPull;

    /// <summary>The scroll offset. Values below 0 or above <see cref="End"/> are overscroll.</summary>
    internal double Position { get; private set; }

    /// <summary>The maximum offset without overscroll; 0 if the content fits the viewport.</summary>
    internal double End { get; set; }

    /// <summary>The viewport's length, which scales the overscroll resistance.</summary>
    internal double View { get; set; } = 1;

    /// <summary>Units per second towards the content's end.</summary>
    internal double Speed
    {
        get;
        set
        {
            field = value;
            hasLastPull = false;
        }
    }

    internal bool IsHeld { get; private set; }

    internal bool IsBeyond => Position < -AtRest || Position > End + AtRest;

    internal void Hold()
    {
        IsHeld = true;
        Speed = 0;
        before = Position;
        pulled = Unstretched(Position);
    }

    /// <summary>Ends a drag. Movement since the last frame still counts, because a quick flick may fit within one frame.</summary>
    internal void LetGo()
    {
        hasLastPull = IsHeld && Position != before;
        IsHeld = false;
    }

    /// <summary>Follows the pointer. Past the ends the resistance increases if elastic; otherwise the offset is clamped.</summary>
    internal void Pull(double by, bool elastic)
    {
        pulled += by;
        if (!elastic)
            pulled = Math.Clamp(pulled, 0, End);
        Position = Stretched(pulled);
    }

    /// <summary>Adjusts the offset without affecting the speed, to compensate for content that grew before the viewport.</summary>
    internal void Shift(double by)
    {
        Position += by;
        pulled += by;
        before += by;
    }

    internal void Put(double place)
    {
        Shift(place - Position);
        Position = place;
    }

    /// <summary>Advances the simulation. False if nothing moved.</summary>
    internal bool Advance(double seconds, bool inertia, bool elastic)
    {
        if (seconds <= 0)
            return false;
        var start = Position;
        if (IsHeld || hasLastPull)
        {
            Speed += ((Position - before) / seconds - Speed) * (1 - Math.Exp(-Following * seconds));
            before = Position;
            return false;
        }

        if (!inertia)
            Speed = 0;
        if (IsBeyond && elastic)
            SpringBack(seconds);
        else if (Speed != 0)
        {
            var kept = Math.Exp(-Friction * seconds);
            Position += Speed * (1 - kept) / Friction;
            Speed = Math.Abs(Speed) < 5 ? 0 : Speed * kept;
        }

        if (!elastic && (Position < 0 || Position > End))
        {
            Position = Math.Clamp(Position, 0, End);
            Speed = 0;
        }

        return Position != start;
    }

    /// <summary>Uses the closed-form solution of a damped spring, so the result doesn't depend on the frame rate.</summary>
    void SpringBack(double seconds)
    {
        var edge = Position < 0 ? 0 : End;
        var offset = Position - edge;
        var push = Speed + Spring * offset;
        var kept = Math.Exp(-Spring * seconds);
        Position = edge + (offset + push * seconds) * kept;
        Speed = (Speed - Spring * push * seconds) * kept;
        if (Math.Abs(Position - edge) >= 0.5 || Math.Abs(Speed) >= 20)
            return;
        Position = edge;
        Speed = 0;
    }

    double Stretched(double place) =>
        place < 0 ? -Stretch(-place) : place > End ? End + Stretch(place - End) : place;

    double Unstretched(double place) =>
        place < 0 ? -Unstretch(-place) : place > End ? End + Unstretch(place - End) : place;

    // Overscroll starts at half the drag distance and never reaches the viewport's length.
    double Stretch(double pull) => View * pull / (pull + 2 * View);

    double Unstretch(double stretch) => 2 * View * stretch / Math.Max(View - stretch, 1);
}

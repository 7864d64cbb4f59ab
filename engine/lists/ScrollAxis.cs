namespace Gridora.Engine;

/// <summary>
/// The movement of a view over its content in one direction: held by a finger, gliding, springing back from beyond an
/// end. Places are measured from the content's start.
/// </summary>
[Data]
sealed class ScrollAxis
{
    /// <summary>A glide loses 86.5 % of its speed in a second.</summary>
    const double Friction = 2;

    /// <summary>How fast a pulled content springs back: it is there after about half a second.</summary>
    const double Spring = 12;

    /// <summary>How soon the measured speed follows a finger that changes its own.</summary>
    const double Following = 15;

    const double AtRest = 0.05;

    double pulled;
    double before;
    bool hasLastPull;

    /// <summary>How far the view has moved into the content. Below 0 and above <see cref="End"/> it is pulled beyond it.</summary>
    internal double Place { get; private set; }

    /// <summary>The furthest regular place; 0 when all the content fits into the view.</summary>
    internal double End { get; set; }

    /// <summary>Length of the view, which says how hard it is to pull the content away from it.</summary>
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

    internal bool IsBeyond => Place < -AtRest || Place > End + AtRest;

    internal void Hold()
    {
        IsHeld = true;
        Speed = 0;
        before = Place;
        pulled = Unstretched(Place);
    }

    /// <summary>What the finger did since the last frame still counts: a quick flick may be over within one.</summary>
    internal void LetGo()
    {
        hasLastPull = IsHeld && Place != before;
        IsHeld = false;
    }

    /// <summary>Follows the finger. Beyond the ends the content follows ever less, or not at all.</summary>
    internal void Pull(double by, bool elastic)
    {
        pulled += by;
        if (!elastic)
            pulled = Math.Clamp(pulled, 0, End);
        Place = Stretched(pulled);
    }

    /// <summary>Moves the view without any movement to be seen: the content before it has grown by so much.</summary>
    internal void Shift(double by)
    {
        Place += by;
        pulled += by;
        before += by;
    }

    internal void Put(double place)
    {
        Shift(place - Place);
        Place = place;
    }

    /// <summary>Lets time pass. False when nothing moved.</summary>
    internal bool Advance(double seconds, bool inertia, bool elastic)
    {
        if (seconds <= 0)
            return false;
        var start = Place;
        if (IsHeld || hasLastPull)
        {
            Speed += ((Place - before) / seconds - Speed) * (1 - Math.Exp(-Following * seconds));
            before = Place;
            return false;
        }

        if (!inertia)
            Speed = 0;
        if (IsBeyond && elastic)
            SpringBack(seconds);
        else if (Speed != 0)
        {
            var kept = Math.Exp(-Friction * seconds);
            Place += Speed * (1 - kept) / Friction;
            Speed = Math.Abs(Speed) < 5 ? 0 : Speed * kept;
        }

        if (!elastic && (Place < 0 || Place > End))
        {
            Place = Math.Clamp(Place, 0, End);
            Speed = 0;
        }

        return Place != start;
    }

    /// <summary>The exact way of a damped spring, so that it doesn't depend on the frame rate.</summary>
    void SpringBack(double seconds)
    {
        var edge = Place < 0 ? 0 : End;
        var offset = Place - edge;
        var push = Speed + Spring * offset;
        var kept = Math.Exp(-Spring * seconds);
        Place = edge + (offset + push * seconds) * kept;
        Speed = (Speed - Spring * push * seconds) * kept;
        if (Math.Abs(Place - edge) >= 0.5 || Math.Abs(Speed) >= 20)
            return;
        Place = edge;
        Speed = 0;
    }

    double Stretched(double place) =>
        place < 0 ? -Stretch(-place) : place > End ? End + Stretch(place - End) : place;

    double Unstretched(double place) =>
        place < 0 ? -Unstretch(-place) : place > End ? End + Unstretch(place - End) : place;

    // The content moves away by half of the first units, and never by the whole view.
    double Stretch(double pull) => View * pull / (pull + 2 * View);

    double Unstretch(double stretch) => 2 * View * stretch / Math.Max(View - stretch, 1);
}

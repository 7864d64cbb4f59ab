using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A number of particles emitted at once, <c>At</c> seconds after the start.</summary>
public readonly record struct ParticleBurst(float At, int Count);

/// <summary>
/// A particle system: confetti, sparks, fireworks, prizes that fly to their counter. Particles spawn anywhere in the node's rectangle.
/// There are never more than <see cref="MaxCount"/>, and they are deterministic for a given <see cref="Chance"/> seed.
/// </summary>
public sealed class Particles : Graphic, IMoving
{
    struct Particle
    {
        internal Vector2 From;
        internal Vector2 Velocity;
        internal float Age;
        internal float Life;
        internal float Size;
        internal float Rotation;
        internal float Spin;
        internal float Phase;
        internal int Picture;
    }

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    // Seconds between consecutive copies in a particle's trail.
    const float TailStep = 0.025f;

    Particle[] flying = [];
    int count;
    double clock;
    int nextByRate;
    int nextBurst;
    bool emitting;
    ParticleSheet? sheet;
    SKRect[] cells = [];
    SKRotationScaleMatrix[] places = [];
    SKColor[] colours = [];
    SKRect bounds;
    Tint? tint;

    public Particles() => TakesHits = false;

    /// <summary>Each particle shows one of these, picked at random.</summary>
    public Sprite[] Sprites { get; set; } = [Sprite.White];

    /// <summary>The base size of a particle, which is multiplied by <see cref="Size"/>.</summary>
    public Vector2 PictureSize { get; set; } = new(32);

    /// <summary>Particles emitted per second.</summary>
    public float Rate { get; set; }

    /// <summary>Must be sorted by time.</summary>
    public List<ParticleBurst> Bursts { get; set; } = [];

    /// <summary>How long particles are emitted, in seconds.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Restarts the emission after each <see cref="Duration"/>.</summary>
    public bool Loop { get; set; }

    /// <summary>Whether it plays automatically whenever the node becomes active.</summary>
    public bool PlaysAtStart { get; set; }

    public int MaxCount { get; set; } = 100;

    /// <summary>Lifetime of a particle in seconds.</summary>
    public Between Life { get; set; } = 1;

    /// <summary>Canvas units per second.</summary>
    public Between Speed { get; set; }

    /// <summary>Launch direction in degrees: 0 is right, 90 is up.</summary>
    public Between Direction { get; set; } = (0, 360);

    public Between Size { get; set; } = 1;

    public Curve? SizeOverLife { get; set; }

    public SKColor StartColor { get; set; } = SKColors.White;

    public SKColor EndColor { get; set; } = SKColors.White;

    public Curve? AlphaOverLife { get; set; }

    /// <summary>Initial rotation in degrees.</summary>
    public Between Rotation { get; set; }

    /// <summary>Degrees per second.</summary>
    public Between Spin { get; set; }

    /// <summary>Amplitude of the sideways sway, whose period is <see cref="SwingTime"/> seconds.</summary>
    public float Swing { get; set; }

    public float SwingTime { get; set; } = 2;

    /// <summary>The node that all particles fly to. Their initial velocity curves the path.</summary>
    public Node? Target { get; set; }

    /// <summary>Progress towards the target over a particle's lifetime.</summary>
    public Curve Pull { get; set; } = Ease.InOut;

    /// <summary>Called for each particle that reaches the target.</summary>
    public Action? Arrived { get; set; }

    /// <summary>The number of fainter copies that trail each particle.</summary>
    public int Tail { get; set; }

    /// <summary>
    /// Its own sort order among the canvases, with which it needs no canvas. If null, it is drawn in its node's position in the tree.
    /// </summary>
    public int? Order { get; set => Set(ref field, value); }

    /// <summary>Whether any particles are alive or still to be emitted.</summary>
    public bool IsPlaying => emitting || count > 0;

    protected internal override int? OwnOrder => Order;

    protected internal override bool HasLook => count > 0;

    protected override bool UsesFilter => true;

    /// <summary>Restarts the emission, by default also in descendant particle systems. Live particles continue.</summary>
    public void Play(bool withChildren = true)
    {
        foreach (var each in Each(withChildren))
            each.Begin();
    }

    /// <summary>Stops emitting; live particles finish their lifetime.</summary>
    public void Stop(bool withChildren = true)
    {
        foreach (var each in Each(withChildren))
            each.emitting = false;
    }

    public void StopAndClear(bool withChildren = true)
    {
        foreach (var each in Each(withChildren))
            each.Clear();
    }

    void IMoving.Move()
    {
        var arrived = AgeParticles();
        clock += Time.Delta;
        if (emitting)
            Emit();
        UpdateTransforms();
        if (!IsPlaying)
            Motion.Leave(this);
        for (var i = 0; i < arrived && Arrived is not null; i++)
            Guarded.Run(Arrived, Node.Path);
    }

    protected internal override void OnEnabled()
    {
        if (PlaysAtStart)
            Begin();
    }

    protected internal override void OnDisabled() => Clear();

    protected internal override SKRect MeshArea(SKSize size) => bounds;

    protected internal override void Paint(SKCanvas canvas, SKSize size, float alpha)
    {
        var paint = (tint ??= new Tint()).Paint(Color, Filter, alpha);
        canvas.DrawAtlas(sheet!.Image, cells, places, colours, SKBlendMode.Modulate, smooth, paint);
    }

    IEnumerable<Particles> Each(bool withChildren) => withChildren ? Node.AllBelow<Particles>(withInactive: true) : [this];

    void Begin()
    {
        if (!IsOn || Sprites.Length == 0)
            return;
        if (flying.Length != MaxCount)
            Array.Resize(ref flying, MaxCount);
        count = Math.Min(count, MaxCount);
        clock = 0;
        nextByRate = nextBurst = 0;
        emitting = true;
        Emit();
        UpdateTransforms();
        Motion.Join(this);
    }

    void Clear()
    {
        emitting = false;
        if (count == 0)
            return;
        count = 0;
        Repaint();
    }

    /// <summary>Ages the particles and removes expired ones. Returns how many reached the target.</summary>
    int AgeParticles()
    {
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            flying[i].Age += Time.Delta;
            if (flying[i].Age < flying[i].Life)
                flying[left++] = flying[i];
        }

        var ended = count - left;
        count = left;
        return Target is null ? 0 : ended;
    }

    /// <summary>Emits the particles that are due, each aged by the time since it was due.</summary>
    void Emit()
    {
        while (true)
        {
            while (Rate > 0 && nextByRate / Rate is var at && at <= clock && at < Duration - 1e-4f)
            {
                Spawn((float)clock - at);
                nextByRate++;
            }

            for (; nextBurst < Bursts.Count && Bursts[nextBurst].At <= clock; nextBurst++)
                for (var i = 0; i < Bursts[nextBurst].Count; i++)
                    Spawn((float)clock - Bursts[nextBurst].At);
            if (clock < Duration)
                return;
            if (!Loop || Duration <= 0)
            {
                emitting = false;
                return;
            }

            clock -= Duration;
            nextByRate = nextBurst = 0;
        }
    }

    void Spawn(float age)
    {
        if (count == flying.Length)
            return;
        var way = Direction.Pick() * MathF.PI / 180;
        flying[count++] = new Particle
        {
            From = (new Vector2(Chance.Float(0, 1), Chance.Float(0, 1)) - Rect.Pivot) * Rect.Size,
            Velocity = new Vector2(MathF.Cos(way), MathF.Sin(way)) * Speed.Pick(),
            Age = age,
            Life = Life.Pick(),
            Size = Size.Pick(),
            Rotation = Rotation.Pick(),
            Spin = Spin.Pick(),
            Phase = Swing == 0 ? 0 : Chance.Float(0, 1),
            Picture = Chance.Int(0, Sprites.Length),
        };
    }

    /// <summary>Computes the particles' current transforms and colours, and their overall bounds.</summary>
    void UpdateTransforms()
    {
        Repaint();
        if (count == 0)
            return;
        if (sheet is null || !sheet.Fits(Sprites, PictureSize))
            sheet = new ParticleSheet(Sprites, PictureSize);
        var slots = flying.Length * (1 + Tail);
        if (places.Length != slots)
        {
            cells = new SKRect[slots];
            places = new SKRotationScaleMatrix[slots];
            colours = new SKColor[slots];
        }

        var target = Target.Alive() ? Rect.FromScreen(Target.Rect.ScreenCentre) : default;
        var corner = new Vector2(-Rect.Pivot.X, 1 - Rect.Pivot.Y) * Rect.Size;
        var reach = SKRect.Empty;
        var slot = 0;
        for (var ghost = Tail; ghost >= 0; ghost--)
            for (var i = 0; i < count; i++)
                if (flying[i].Age - ghost * TailStep is var age && age >= 0)
                    UpdateTransform(slot++, flying[i], age, 1 - ghost / (Tail + 1f), target, corner, sheet, ref reach);
        Array.Clear(places, slot, slots - slot);
        bounds = reach;
    }

    void UpdateTransform(
        int slot, in Particle particle, float age, float strength, Vector2 target, Vector2 corner, ParticleSheet sheet, ref SKRect reach)
    {
        var share = age / particle.Life;
        var place = particle.From + particle.Velocity * age;
        if (Swing != 0)
            place.X += Swing * MathF.Sin(2 * MathF.PI * (age / SwingTime + particle.Phase));
        if (Target is not null)
            place = Vector2.Lerp(place, target, Pull.At(share));
        var (x, y) = (place.X - corner.X, corner.Y - place.Y);
        var size = particle.Size * (SizeOverLife?.At(share) ?? 1) * (0.5f + 0.5f * strength);
        var colour = Colours.Mix(StartColor, EndColor, share);
        colours[slot] = colour.WithAlpha(Colours.Level(colour.Alpha * (AlphaOverLife?.At(share) ?? 1) * strength * strength));
        cells[slot] = sheet.CellOf(particle.Picture);
        places[slot] = SKRotationScaleMatrix.CreateDegrees(
            size / sheet.Scale, -particle.Rotation - particle.Spin * age, x, y, cells[slot].Width / 2, cells[slot].Height / 2);
        var half = sheet.Reach * size;
        var area = new SKRect(x - half, y - half, x + half, y + half);
        reach = reach.IsEmpty ? area : SKRect.Union(reach, area);
    }
}

using Gridora.Engine;

namespace Gridora.Player;

/// <summary>The animation settings of one currency. Distances are in world units: the screen is 10 units high.</summary>
public sealed record CurrencyFeedbackInfo(CurrencyType Type, string Icon)
{
    /// <summary>The range of the number of icons, whatever the amount.</summary>
    public int MinAmount { get; init; } = 6;
    public int MaxAmount { get; init; } = 15;

    public float DelayBetweenSpawn { get; init; } = 0.05f;

    /// <summary>Whether the icons converge on the start position instead of spreading out from it.</summary>
    public bool ConvergeSpawn { get; init; }

    public (float Min, float Max) Spread { get; init; } = (0.2f, 0.5f);

    /// <summary>Seconds that the icons pause before flying off.</summary>
    public float DelayAfterSpawn { get; init; } = 0.05f;

    /// <summary>The fraction of the distance covered per second: initially (this) and later (<see cref="Speed"/>).</summary>
    public (float Min, float Max) SpawnSpeed { get; init; } = (1.5f, 2.5f);
    public (float Min, float Max) Speed { get; init; } = (2, 4);

    /// <summary>The distance from the destination at which the icons accelerate.</summary>
    public float BoostSpeedThreshold { get; init; } = 2;
    public float DestinationThreshold { get; init; } = 0.2f;

    /// <summary>The scale to which the icons grow before they fly off, and how fast.</summary>
    public float StartScale { get; init; } = 1;

    public float ScaleSpeed { get; init; } = 16;

    /// <summary>Whether the icons tumble about all three axes.</summary>
    public bool ShouldRotate { get; init; }

    /// <summary>The icons' scale over the flight's progress, from 0 to 1.</summary>
    public Curve ScaleAnimationCurve { get; init; } = new(new CurveKey(0, 1), new CurveKey(0.5f, 1.1f), new CurveKey(1, 0.55f));

    public string SpawnSound { get; init; } = "sfx_particle_spawn";
    public string ArriveSound { get; init; } = "sfx_particle_arrive";
}

/// <summary>The animation settings of all currencies.</summary>
public sealed class CurrencyFeedbackSettings : Asset
{
    public List<CurrencyFeedbackInfo> currencyFeedbackInfos =
    [
        new(CurrencyType.Hard, "gold") { ArriveSound = "sfx_gold" },
        new(CurrencyType.Exp, "experience"),
        new(CurrencyType.Energy, "energy"),
        new(CurrencyType.Defence, "helmet") { MinAmount = 1 },
        new(CurrencyType.Progression, "progression"),
    ];

    public CurrencyFeedbackInfo GetCurrencyFeedbackInfo(CurrencyType type) =>
        currencyFeedbackInfos.Find(info => info.Type == type) ?? currencyFeedbackInfos[0];
}

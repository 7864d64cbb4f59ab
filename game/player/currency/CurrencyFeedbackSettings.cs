using Gridora.Engine;

namespace Gridora.Player;

/// <summary>How goods of one kind fly. Distances are in world units: a screen is 10 high.</summary>
public sealed record CurrencyFeedbackInfo(CurrencyType Type, string Icon)
{
    /// <summary>However much there is to deliver, so many items carry it.</summary>
    public int MinAmount { get; init; } = 6;
    public int MaxAmount { get; init; } = 15;

    public float DelayBetweenSpawn { get; init; } = 0.05f;

    /// <summary>They gather at the start instead of spreading out from there.</summary>
    public bool ConvergeSpawn { get; init; }

    public (float Min, float Max) Spread { get; init; } = (0.2f, 0.5f);

    /// <summary>How long they rest before they fly off.</summary>
    public float DelayAfterSpawn { get; init; } = 0.05f;

    /// <summary>The share of the way that is made in a second, at first and later.</summary>
    public (float Min, float Max) SpawnSpeed { get; init; } = (1.5f, 2.5f);
    public (float Min, float Max) Speed { get; init; } = (2, 4);

    /// <summary>From there on they hurry.</summary>
    public float BoostSpeedThreshold { get; init; } = 2;
    public float DestinationThreshold { get; init; } = 0.2f;

    /// <summary>Their size over the flight, from 0 to 1.</summary>
    public Curve ScaleAnimationCurve { get; init; } = new(new CurveKey(0, 1), new CurveKey(0.5f, 1.1f), new CurveKey(1, 0.55f));

    public string SpawnSound { get; init; } = "sfx_particle_spawn";
    public string ArriveSound { get; init; } = "sfx_particle_arrive";
}

/// <summary>How all goods fly.</summary>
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

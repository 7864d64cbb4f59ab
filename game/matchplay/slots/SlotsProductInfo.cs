using Gridora.Core;

namespace Gridora.MatchPlay;

/// <summary>How a triple of one card looks and sounds.</summary>
public sealed record SlotsProductInfo(string ID, [Names(NamesAttribute.Sound)] string SoundName, string EffectName, string SpriteName);

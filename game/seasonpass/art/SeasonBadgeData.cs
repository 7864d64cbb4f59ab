/*
 * Describes one badge; its icon may be null.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.SeasonPass;

public sealed record SeasonBadgeData(string ID, Sprite? Icon, SKColor BackgroundColor);

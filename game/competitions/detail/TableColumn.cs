using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>A column of a table, shared by its heading and its rows.</summary>
public readonly record struct TableColumn([Names(NamesAttribute.Text)] string TitleId, float X, float Width, TextAlign Align = TextAlign.Center);

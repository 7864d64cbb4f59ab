/*
 * Turns a play from the wire into the client's type by its status: a schedule becomes an
 * ActionScheduleData, a result an ActionResultData.
 */
using System.Diagnostics.CodeAnalysis;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

public static class ActionExtension
{
    /// <summary>False for a play that has neither a schedule nor a result.</summary>
    public static bool ConvertToClientAction(this Wire.Action? action, [NotNullWhen(true)] out ActionData? data, bool isSpectatorAction = false)
    {
        // A null action gives a null status, which falls to the last arm like an unset one.
        data = action?.StatusCase switch
        {
            Wire.Action.StatusOneofCase.Schedule => new ActionScheduleData(action, isSpectatorAction),
            Wire.Action.StatusOneofCase.ActionResult => new ActionResultData(action, isSpectatorAction),
            _ => null,
        };
        return data is not null;
    }
}

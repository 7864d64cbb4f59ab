/*
 * Lists button options as combinable bits: "Destructive|Foreground" in the sheet becomes 6.
 */
namespace Gridora.Notifications.Local;

[Flags]
public enum ActionOption
{
    None = 0,
    AuthenticationRequired = 1,
    Destructive = 2,
    Foreground = 4,
}

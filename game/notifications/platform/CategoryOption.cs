/*
 * Lists category options as combinable bits: "CustomDismissAction|AllowInCarPlay" becomes 3, a
 * blank cell None.
 */
namespace Gridora.Notifications.Local;

[Flags]
public enum CategoryOption
{
    None = 0,
    CustomDismissAction = 1,
    AllowInCarPlay = 2,
    HiddenPreviewsShowTitle = 4,
    HiddenPreviewsShowSubtitle = 8,
}

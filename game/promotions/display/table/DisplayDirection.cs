/*
 * Says from which side the table's new page comes in.
 */
namespace Gridora.Promotions;

public enum DisplayDirection
{
    FromTop = 0,
    FromBottom = 10,
    FromLeft = 20,
    FromRight = 30,
}

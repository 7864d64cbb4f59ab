using Gridora.Engine;

namespace Gridora.Chat;

/// <summary>Caps the width that a bubble's layout group asks for at a share of another node's width.</summary>
public sealed class UIChatLayoutFitter : LayoutElement
{
    public Node sizeLimitReference = null!;
    public float maxWidthPercentage = 80;

    public override Wish WidthWish
    {
        get
        {
            var maxWidth = sizeLimitReference.Rect.Width * maxWidthPercentage * 0.01f;
            // Never flexible, even if the content is, so that a short line gets a short bubble.
            return new(Preferred: Get<LayoutGroup>()!.WidthWish.Preferred > maxWidth ? maxWidth : -1, Flexible: 0);
        }
    }
}

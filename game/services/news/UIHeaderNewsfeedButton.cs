using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Services;

/// <summary>The header's button that opens the news board. Its badge counts the unread messages.</summary>
public sealed class UIHeaderNewsfeedButton : Component
{
    public UIButtonWrapper NewsButton = null!;
    public Node NewsBadge = null!;
    public LocalizedRichText NewsNumber = null!;
    public List<Image> allImages = [];

    public static UIButtonWrapper Build(Node column, float x, float y)
    {
        var button = column.IconButton(ButtonKind.Quiet, "news", x, y, 86, 24, "News");
        button.look!.lip = 6;
        var number = button.Node.Badge(54, -16);
        column.Add<UIHeaderNewsfeedButton>(made =>
        {
            (made.NewsButton, made.NewsNumber, made.NewsBadge) = (button, number, number.Node.Parent!);
            made.allImages = [button.look.face!, button.look.icon!];
        });
        return button;
    }

    public void SetNewsNumber(int value)
    {
        NewsNumber.Text = value < 1 ? "" : value.ToString(CultureInfo.InvariantCulture);
        NewsBadge.SetActive(value >= 1);
    }

    public void SetEnable(bool isEnabled)
    {
        NewsButton.Node.SetActive(isEnabled);
        allImages.ForEach(image => image.Material = isEnabled ? null : UIGrayScale.Locked);
    }

    protected override void OnCreated() => NewsButton.AddListener(() => GR_Newsfeed.Instance?.ShowBoard());

    protected override void OnStarted()
    {
        SetNewsNumber(GR_Newsfeed.Instance?.UnreadNews ?? 0);
        GR_Newsfeed.Instance?.OnUnreadNewsChanged += SetNewsNumber;
    }

    protected override void OnDestroyed() => GR_Newsfeed.Instance?.OnUnreadNewsChanged -= SetNewsNumber;
}

/*
 * Builds and fills the list row that shows one article. The Row template creates the nodes and
 * stores them in the item's fields, and Setup then writes an article into them. The button's
 * listener is added once and reads the article field at the click, so it acts on whichever article
 * Setup stored last.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

/// <summary>A card that grows with the text of its <see cref="Article"/>.</summary>
public sealed class UIArticleItem : UIBaseItem
{
    /// <summary>The server's articles may name only these.</summary>
    static readonly string[] icons = ["news", "trophy", "cup", "league", "training", "gift", "team", "lock", "info", "mail", "trash", "send", "gold", "play"];

    public Image pin = null!;
    public LocalizedRichText title = null!;
    public LocalizedRichText message = null!;
    public Node unread = null!;
    public UIButtonWrapper actionButton = null!;

    Article article = null!;

    public static Template Row { get; } = ListParts.Row<UIArticleItem>("Article", 0, (row, item) =>
    {
        row.Show(Plate.Slab);
        row.Add<VerticalGroup>(group => (group.ExpandWidth, group.Spacing, group.Padding) = (true, 14, new Margins(28, 20, 28, 30)));
        var head = row.At(0, 0, 904, 88, "Head");
        // The parts of the head have fixed positions, so the head states its own height for the
        // vertical group to use.
        head.Add<LayoutElement>().PreferredHeight = 88;
        item.pin = head.Picture(new EnamelPin("news"), 0, 0, 84);
        item.title = head.Label("", Styles.Heading, 104, 18, 660, name: "Title");
        // The badge ends at the head's right edge, 780 + 124 = 904. The title ends at 104 + 660 =
        // 764, which leaves a gap of 16.
        item.unread = head.Plate(new Plate(new Ramp(Palette.Red.Neutral, Palette.Red.Dark), 12), 780, 20, 124, 48, "Unread");
        item.unread.Fill(name: "Text").Write("news_unread", Styles.Label.Sized(32).Centred());
        item.message = row.Fill(name: "Message").Write("", Styles.Body, Palette.SecondText);
        item.actionButton = row.Button(ButtonKind.Ok, "menu_view", 0, 0, 904, 84);
        item.actionButton.Node.Add<LayoutElement>().PreferredHeight = 84;
    });

    public override void Setup(IListItemData item, int index)
    {
        article = (Article)item;
        // An empty or unlisted icon name falls back to the news pin.
        pin.Sprite = new EnamelPin(icons.Contains(article.Icon) ? article.Icon : "news");
        title.Text = RichText.Plain(article.Title);
        title.GetTMP().Color = article.IsUrgent ? Palette.Yellow.Light : Palette.Chalk;
        message.Text = RichText.Plain(article.Message);
        // The badge and the button are switched both on and off here, so nothing remains from an
        // article that the row showed before.
        unread.SetActive(article.IsUnread);
        actionButton.Node.SetActive(article.OnAction is not null);
    }

    protected override void OnCreated() => actionButton.AddListener(() => article.OnAction?.Invoke());
}

/*
 * Gives the article popups a shared list, a status text and an OK button that closes them. The
 * layout assigns the fields, and ShowArticles may be called repeatedly as the content changes.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>Base class of the popups that list articles.</summary>
public abstract class UIArticlesPopup : UIPopup
{
    public LocalizedRichText title = null!;
    public LocalizedRichText status = null!;
    public GenericListAdapter list = null!;
    public UIButtonWrapper okButton = null!;

    /// <param name="emptyTextId">Shown instead of an empty list.</param>
    public void ShowArticles(IReadOnlyList<Article> articles, [Names(NamesAttribute.Text)] string emptyTextId)
    {
        list.Initialize(articles);
        // An empty list also serves as a loading state: UICompanyPagePopup passes one first, then
        // the downloaded sections.
        status.Node.SetActive(articles.Count == 0);
        status.SetLocalizationId(emptyTextId);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.AddListener(OnCloseButton);
    }
}

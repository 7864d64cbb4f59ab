using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>Shows a page of the publisher, such as the privacy policy, which it downloads each time.</summary>
public sealed class UICompanyPagePopup : UIArticlesPopup
{
    HttpCall? download;

    /// <param name="hasOneButton">Hides the close button, which leaves the OK button.</param>
    public void Setup(string page, [Names(NamesAttribute.Text)] string titleId, bool hasOneButton)
    {
        title.SetLocalizationId(titleId);
        closeButton!.Node.SetActive(!hasOneButton);
        ShowArticles([], "company_loading");
        HttpCall? call = null;
        download = call = Article.Download($"pages/{page}", Managers.Get<LocalizationManager>()?.GetCurrentLanguageId() ?? "", sections =>
        {
            if (download == call && this.Alive())
                ShowArticles(sections ?? [], "company_failed");
        });
    }

    protected override void OnHideStart() => download = null;
}

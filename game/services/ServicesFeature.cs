/*
 * Connects four entries of the settings to the company pages, and adds the managers of the
 * services to the feature's node.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Settings;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Information from outside the game: news, company pages, links and notices. Also asks the player for a rating.</summary>
public sealed class ServicesFeature : Feature
{
    protected override void AddObjects(Node node)
    {
        // The lambdas look up the manager when the entry is used, so they can be registered before
        // it is added below.
        SettingsActions.On(SettingsType.MoreGames, () => CompanyInfoManager.Instance?.DisplayMoreGamesPage());
        SettingsActions.On(SettingsType.Contacts, () => CompanyInfoManager.Instance?.DisplayCustomerSupportPage());
        SettingsActions.On(SettingsType.TermsOfService, () => CompanyInfoManager.Instance?.DisplayTermsAndConditions());
        SettingsActions.On(SettingsType.Privacy, () => CompanyInfoManager.Instance?.DisplayPrivacyPolicy());
        node.Add<CompanyInfoManager>();
        node.Add<GR_Newsfeed>();
        node.Add<GR_RateIt>();
        // GR_OpenAppLinks hands the destination of a link to this manager, and without it the
        // destination would be dropped.
        node.Add<AppLinksManager>();
        node.Add<GR_OpenAppLinks>();
        node.Add<GenericMessageManager>();
        node.AddModule<GR_UILiveIssuesPopupInitializer>();
    }
}

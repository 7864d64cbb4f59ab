/*
 * Builds the settings list from three sections: accounts, the player's own row and the game
 * options. Refresh creates all rows anew and hands them to the list adapter, so a row never has to
 * be updated in place. It runs when the popup starts to show and, while the component is enabled,
 * on each nickname update.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Ui;

/// <summary>The options of the game, in one list.</summary>
public sealed class UISettingsPopup : UIPopup
{
    public GenericListAdapter list = null!;

    /// <summary>
    /// Without a startup manager or login flow this is None, so there is no logout row and both
    /// accounts offer a login.
    /// </summary>
    static IdSource Source => Managers.Get<StartupFlowManager>()?.loginFlow?.CurrentIdSource ?? IdSource.None;

    public void Refresh()
    {
        // A nickname update can arrive while the popup is not active; OnShowStart rebuilds the
        // list at the next opening.
        if (!IsActive)
            return;
        var items = new List<IListItemData>();
        AddSection(items, "header_account", Accounts());
        AddSection(items, "header_playerdetails", [new SettingsPlayerData()]);
        AddSection(items, "header_gameoptions", GameOptions());
        // Numbers run on across sections and skip headings. With a Google login, logout is 0,
        // Facebook 1, Google 2 and the player's row 3. They are set before the list receives the
        // rows.
        var number = 0;
        foreach (var row in items.OfType<SettingsData>())
            row.Number = number++;
        list.Initialize(items);
    }

    protected override void OnEnabled() => GR_PlayerData.OnNicknameUpdateReceived += Refresh;

    protected override void OnDisabled() => GR_PlayerData.OnNicknameUpdateReceived -= Refresh;

    protected override void OnShowStart() => Refresh();

    static void AddSection(List<IListItemData> items, [Names(NamesAttribute.Text)] string heading, IEnumerable<SettingsData> rows)
    {
        items.Add(new ExtraItemData(heading, true, default));
        items.AddRange(rows);
    }

    static IEnumerable<SettingsData> Accounts()
    {
        // An Apple login gets this row too, although no Apple account row follows.
        if (Source is IdSource.Facebook or IdSource.Apple or IdSource.Google)
            yield return new SettingsData(SettingsType.Logout, "options_logout", "options_logout");
        yield return Account(SettingsType.Facebook, "options_loginfacebook", IdSource.Facebook);
        yield return Account(SettingsType.Google, "options_logingoogle", IdSource.Google);
    }

    static SettingsAccountData Account(SettingsType type, [Names(NamesAttribute.Text)] string text, IdSource source) =>
        new(type, text, Source == source ? "options_loggedin" : "options_login", Source == source);

    static IEnumerable<SettingsData> GameOptions()
    {
        yield return new SettingsData(SettingsType.Language, "options_language", "menu_change");
        if (Audio.Instance is not null)
            yield return new SettingsData(SettingsType.Sounds, "options_sounds", "menu_change");
        yield return new SettingsData(SettingsType.MoreGames, "options_moregames", "menu_view");
        yield return new SettingsData(SettingsType.Contacts, "options_contact", "menu_view");
        yield return new SettingsData(SettingsType.TermsOfService, "options_terms", "menu_view");
        yield return new SettingsData(SettingsType.Privacy, "options_privacy", "menu_view");
        // The row appears only if credits are enabled and there is main text to show.
        if (ConfigurationManager.Handler<CreditsReader>() is { IsEnabled: true, GetMainCredits: not "" })
            yield return new SettingsData(SettingsType.Credits, "options_credits", "menu_view");
        yield return new SettingsData(SettingsType.DeleteAccount, "options_delete", "menu_delete");
        yield return new SettingsVersionData();
    }
}

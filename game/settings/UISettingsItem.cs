/*
 * Shows one settings row and handles its button or switch. Setup stores the row's type, and the
 * listeners added once in OnCreated read that type when the player acts. Language and credits open
 * their popups directly, sound switches go to the AudioManager, and other buttons run the handlers
 * registered in SettingsActions.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Settings;

/// <summary>A standard settings row, with a button, a toggle or a signed-in label.</summary>
public sealed class UISettingsItem : UIBaseItem
{
    /// <summary>Set to 0 once the player has opened the language list.</summary>
    const string NewLanguagePrefsKey = "language_available";

    /// <summary>
    /// Setup looks up the icon without a fallback, so a type missing here throws. The user info and
    /// version rows are missing because they use other row classes. A new type that uses this
    /// template needs an entry.
    /// </summary>
    static readonly Dictionary<SettingsType, string> icons = new()
    {
        [SettingsType.Facebook] = "friends",
        [SettingsType.Apple] = "lock",
        [SettingsType.Music] = "sound",
        [SettingsType.Google] = "mail",
        [SettingsType.Logout] = "logout",
        [SettingsType.Language] = "globe",
        [SettingsType.Sounds] = "sound",
        [SettingsType.MoreGames] = "ball",
        [SettingsType.Contacts] = "chat",
        [SettingsType.TermsOfService] = "news",
        [SettingsType.Privacy] = "lock",
        [SettingsType.Credits] = "trophy",
        [SettingsType.DeleteAccount] = "trash",
    };

    public Image background = null!;
    public Image icon = null!;
    public LocalizedRichText description = null!;

    /// <summary>Shows the current language.</summary>
    public LocalizedRichText extraDescription = null!;
    public UIButtonWrapper simpleButton = null!;
    public Node signedIn = null!;
    public Toggle audioToggle = null!;

    /// <summary>The badge that announces that the player's language is now available.</summary>
    public Node languageAvailableNotification = null!;

    SettingsType currentType;

    bool HasSwitch => currentType is SettingsType.Sounds or SettingsType.Music;

    /// <summary>
    /// Anything but Music reads the sound setting, so this is meaningful only when HasSwitch is
    /// true.
    /// </summary>
    bool IsAudioOn => currentType == SettingsType.Music ? Audio.GetMusicsEnabled() : Audio.GetSoundEnabled();

    public override void Setup(IListItemData item, int index)
    {
        var row = (SettingsRow)item;
        var data = row.Data;
        // Must be set before the lines below, because HasSwitch and IsAudioOn depend on it.
        currentType = data.Type;
        var isDangerous = currentType == SettingsType.DeleteAccount;
        var isAccount = data.IsLoginButton && currentType != SettingsType.Logout;
        // Uses the row's own number and not the list index, which also counts headings, so the
        // backgrounds follow the order of the rows.
        background.Sprite = Parts.RowGround(row.Number);
        icon.Sprite = new Icon(icons[currentType], SkiaSharp.SKColors.White);
        icon.Color = isDangerous ? Palette.Red.Lighter : Palette.SecondText;
        description.SetLocalizationId(data.Description, forceLocalizeNow: true);
        extraDescription.Node.SetActive(currentType == SettingsType.Language);
        languageAvailableNotification.SetActive(currentType == SettingsType.Language && HasNewLanguage());

        // A row shows just one of the three controls: the label when signed in, the toggle for
        // audio, and otherwise the button.
        signedIn.SetActive(data.IsLoggedIn);
        audioToggle.Node.SetActive(HasSwitch);
        if (HasSwitch)
            audioToggle.Value = IsAudioOn;
        simpleButton.Node.SetActive(!data.IsLoggedIn && !HasSwitch);
        simpleButton.look!.Kind = isDangerous ? ButtonKind.Danger : isAccount ? ButtonKind.Ok : ButtonKind.Quiet;
        // Login rows have a fixed button text, so their ButtonDescription is not used here.
        simpleButton.SetText(isAccount ? "options_login" : data.ButtonDescription);
    }

    protected override void OnCreated()
    {
        simpleButton.AddListener(OnButton);
        audioToggle.ValueChanged.Add(OnSwitch);
    }

    static bool HasNewLanguage()
    {
        // A missing key reads as 1, so the badge stays possible until the language list has been
        // opened once.
        if (PlayerPrefWrapper.GetSharedInt(NewLanguagePrefsKey, 1) != 1 || Managers.Get<LocalizationManager>() is not { } texts)
            return false;
        var current = texts.GetAvailableLanguageData().LastOrDefault(language => language.ID == texts.GetCurrentLanguageId());
        var systemLanguage = CultureInfo.GetCultureInfo(Utils.General.LocaleLanguage).EnglishName;
        return current is { ShowNotificationWhenAvailable: true } && !current.SystemLanguageEquivalent.Equals(systemLanguage, StringComparison.OrdinalIgnoreCase);
    }

    void OnButton()
    {
        switch (currentType)
        {
            case SettingsType.Language:
                PlayerPrefWrapper.SaveSharedInt(NewLanguagePrefsKey, 0);
                PlayerPrefWrapper.SaveSharedData();
                // Setup does not run again at this point, so the badge has to be hidden by hand.
                languageAvailableNotification.SetActive(false);
                UIWrapper.OpenPopup<UILanguagePopup>();
                break;
            case SettingsType.Credits:
                UIWrapper.OpenPopup<UICreditsPopup>();
                break;
            default:
                // Does nothing when no handler is registered for the type.
                SettingsActions.Run(currentType);
                break;
        }
    }

    void OnSwitch(bool on)
    {
        // Stops when the toggle only repeats the current state, as it does when Setup assigns its
        // value. The manager's methods take "mute", hence the negation below.
        if (on == IsAudioOn)
            return;
        if (currentType == SettingsType.Music)
            Managers.Get<AudioManager>()?.MuteMusic(!on);
        else
            Managers.Get<AudioManager>()?.MuteSounds(!on);
    }
}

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

    static readonly Dictionary<SettingsType, string> icons = new()
    {
        [SettingsType.Facebook] = "friends",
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

    public override void Setup(IListItemData item, int index)
    {
        var row = (SettingsRow)item;
        var data = row.Data;
        currentType = data.Type;
        var isDangerous = currentType == SettingsType.DeleteAccount;
        var isAccount = data.IsLoginButton && currentType != SettingsType.Logout;
        background.Sprite = Parts.RowGround(row.Number);
        icon.Sprite = new Icon(icons[currentType], SkiaSharp.SKColors.White);
        icon.Color = isDangerous ? Palette.Red.Lighter : Palette.SecondText;
        description.SetLocalizationId(data.Description, forceLocalizeNow: true);
        extraDescription.Node.SetActive(currentType == SettingsType.Language);
        languageAvailableNotification.SetActive(currentType == SettingsType.Language && HasNewLanguage());

        signedIn.SetActive(data.IsLoggedIn);
        audioToggle.Node.SetActive(currentType == SettingsType.Sounds);
        if (currentType == SettingsType.Sounds)
            audioToggle.Value = Audio.GetSoundEnabled();
        simpleButton.Node.SetActive(!data.IsLoggedIn && currentType != SettingsType.Sounds);
        simpleButton.look!.Kind = isDangerous ? ButtonKind.Danger : isAccount ? ButtonKind.Ok : ButtonKind.Quiet;
        simpleButton.SetText(isAccount ? "options_login" : data.ButtonDescription);
    }

    protected override void OnCreated()
    {
        simpleButton.AddListener(OnButton);
        audioToggle.ValueChanged.Add(OnSwitch);
    }

    static bool HasNewLanguage()
    {
        if (PlayerPrefWrapper.GetSharedInt(NewLanguagePrefsKey, 1) != 1 || Managers.Get<LocalizationManager>() is not { } texts)
            return false;
        var current = texts.GetAvailableLanguageData().LastOrDefault(language => language.ID == texts.GetCurrentLanguageId());
        return current is { ShowNotificationWhenAvailable: true } && texts.GetSystemLanguageId() != current.ID;
    }

    void OnButton()
    {
        switch (currentType)
        {
            case SettingsType.Language:
                PlayerPrefWrapper.SaveSharedInt(NewLanguagePrefsKey, 0);
                PlayerPrefWrapper.SaveSharedData();
                languageAvailableNotification.SetActive(false);
                UIWrapper.OpenPopup<UILanguagePopup>();
                break;
            case SettingsType.Credits:
                UIWrapper.OpenPopup<UICreditsPopup>();
                break;
            default:
                SettingsActions.Run(currentType);
                break;
        }
    }

    static void OnSwitch(bool on)
    {
        if (on != Audio.GetSoundEnabled())
            Managers.Get<AudioManager>()?.MuteSounds(!on);
    }
}

/*
 * Shows one language and switches to it when its button is tapped. Setup resolves the row's
 * language id, and ShowChoice compares it with the current language to style the row. A language
 * change reaches the row through OnLanguageDataLoaded, so the old and the new choice both redraw
 * without the list being rebuilt.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Settings;

/// <summary>A language with its flag, in its own script.</summary>
public sealed class UILanguageItem : UIBaseItem
{
    public Image background = null!;

    /// <summary>The selected row's background, drawn over <see cref="background"/> and slightly wider.</summary>
    public Image ownBackground = null!;
    public LocalizedRichText description = null!;
    public Image flag = null!;

    /// <summary>Shown instead of a flag for the device's language.</summary>
    public Node globe = null!;
    public UIButtonWrapper simpleButton = null!;
    public Node inUse = null!;

    /// <summary>
    /// Holds a real language id even for the device's entry. If the device's language is also
    /// listed, both rows are marked when it is in use.
    /// </summary>
    string localLanguageID = "";

    static LocalizationManager? Texts => Managers.Get<LocalizationManager>();

    public override void Setup(IListItemData item, int index)
    {
        var data = (LanguageData)item;
        var isSystem = data.LanguageID == LocalizationManager.SystemLanguageTag;
        localLanguageID = isSystem ? Texts!.GetSystemLanguageId() : data.LanguageID;
        background.Sprite = Parts.RowGround(index);
        description.SetLocalizationId(data.Description);
        globe.SetActive(isSystem);
        flag.Node.SetActive(!isSystem);
        if (DatabaseRequester.FlagRequest.TryGetFlag(data.FlagID, out var sprite) || sprite is not null)
            flag.Sprite = sprite;
        ShowChoice();
    }

    /// <summary>
    /// The id is read at the tap, so the listener follows the latest Setup.
    /// </summary>
    protected override void OnCreated() => simpleButton.AddListener(() => Texts?.ChangeLanguage(localLanguageID));

    protected override void OnEnabled() =>
        SubscribeUntilDisabled(() => Texts?.OnLanguageDataLoaded += OnLanguageDataLoaded, () => Texts?.OnLanguageDataLoaded -= OnLanguageDataLoaded);

    /// <summary>
    /// The id is not needed, because each row compares itself with the current language.
    /// </summary>
    void OnLanguageDataLoaded(string id) => ShowChoice();

    void ShowChoice()
    {
        var isChosen = localLanguageID == Texts?.GetCurrentLanguageId();
        ownBackground.Node.SetActive(isChosen);
        inUse.SetActive(isChosen);
        simpleButton.Node.SetActive(!isChosen);
        var words = description.GetTMP();
        words.Color = isChosen ? Palette.Ink : Palette.Chalk;
        words.Style = words.Style with { Weight = isChosen ? 800 : 600 };
        globe.Get<Image>()!.Color = isChosen ? Palette.SecondInk : Palette.SecondText;
        // Needs the sprite that Setup assigned before. The with expression makes a copy, so the
        // ring changes for this row only.
        if (flag.Sprite?.Picture is Flag picture)
            flag.Sprite = picture with { Ring = isChosen ? Flag.RingOnChalk : Palette.Chalk };
    }
}

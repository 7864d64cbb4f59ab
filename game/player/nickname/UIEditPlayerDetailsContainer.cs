/*
 * Edits the player's nickname and reports the progress to the screen that holds it. The owner
 * calls InternalShowStart when it opens, which loads the stored name and clears the error.
 * Confirming sends the request and raises OnConfirmButtonClicked; the server's answer comes
 * separately through GR_PlayerData, and either raises OnNickNameUpdate or shows the error. During
 * the tutorial neither outcome is reported.
 */
using System.Text;
using Gridora.Engine;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>The nickname editor, which a page and a popup share.</summary>
public sealed class UIEditPlayerDetailsContainer : Component
{
    const int MaxNameLength = 16;

    public UIPlayerPic playerIcon = null!;
    public UIFormField inputField = null!;
    public Node errorMessage = null!;
    public Node nameContainer = null!;

    /// <summary>Avatars cannot be changed, so its buttons do nothing and <see cref="editPicButton"/>, which leads here, stays hidden.</summary>
    public Node photoContainer = null!;
    public UIButtonWrapper editPicButton = null!;
    public UIButtonWrapper editNameButton = null!;
    public UIButtonWrapper confirmButton = null!;

    /// <summary>Raised when the server has accepted the name, except during the tutorial.</summary>
    public event Action? OnNickNameUpdate;

    public event Action? OnConfirmButtonClicked;

    /// <summary>
    /// False while the photo section shows. The popup's close button then goes back to the name
    /// instead of closing.
    /// </summary>
    public bool IsMainScreen => nameContainer.ActiveSelf;

    /// <summary>
    /// Compares with the filtered stored name, because OnLateUpdate filters the field too.
    /// Otherwise a stored name with a forbidden character would count as a change without any
    /// typing.
    /// </summary>
    public bool HasChanges => inputField.Text != Filter(PlayerData.UserInfo.DisplayName);

    internal static bool IsInTutorial => GR_TutorialManager.Running is not null;

    /// <summary>The area is 960 x 640.</summary>
    public static UIEditPlayerDetailsContainer Build(Node area) => area.Add<UIEditPlayerDetailsContainer>(editor =>
    {
        area.Add<RightToLeftMirror>();
        editor.playerIcon = area.PlayerPic(355, 0, 250, Palette.Yellow.Neutral, opensProfile: false);
        editor.editPicButton = area.IconButton(ButtonKind.Quiet, "edit", 560, 160, name: "Edit picture");
        var photo = editor.photoContainer = area.Fill(name: "Photo section");
        photo.Button(ButtonKind.Quiet, "nickname_camera", 0, 322, 468, 104);
        photo.Button(ButtonKind.Quiet, "nickname_album", 492, 322, 468, 104);
        var name = editor.nameContainer = area.Fill(name: "Name section");
        name.FormLabel("nickname_label", 0, 270, 700);
        editor.inputField = name.FormField("Nickname", "nickname_hint", 0, 322, 844);
        editor.inputField.input.Limit = MaxNameLength;
        editor.editNameButton = name.IconButton(ButtonKind.Quiet, "edit", 864, 322);
        editor.errorMessage = name.Label("nickname_refused", Styles.Line.Sized(34), 4, 446, 952, colour: Palette.Red.Lighter, name: "Error").Node;
        editor.confirmButton = area.Button(ButtonKind.Ok, "menu_save", 0, 514, 960, 116);
    });

    /// <summary>Keeps letters, digits, underscores, and spaces that follow neither a space nor an apostrophe nor the start.</summary>
    public static string Filter(string name)
    {
        var kept = new StringBuilder();
        // Starting from a space makes a leading space look like a repeated one, so it is dropped.
        var previous = new Rune(' ');
        // Runes keep a letter that takes two chars whole, so it is tested and appended as one.
        foreach (var character in name.EnumerateRunes())
        {
            var isSeparator = character.Value == ' ' && previous.Value is not (' ' or '\'');
            if (isSeparator || Rune.IsLetterOrDigit(character) || character.Value == '_')
                kept.Append(character.ToString());
            // Remembers the character just read, kept or not. In "O' Neil" the apostrophe is
            // dropped but still suppresses the space after it, which gives "ONeil".
            previous = character;
        }

        return kept.ToString();
    }

    public void InternalShowStart()
    {
        playerIcon.Setup(new ProfilePicData(PlayerData.UserInfo.UserId, SpriteCacheManager.SizeTier.Large));
        inputField.Text = PlayerData.UserInfo.DisplayName;
        SwitchSections(isNameSection: true);
        ShowError(false);
    }

    public void InternalBackButton() => SwitchSections(isNameSection: true);

    public void Signal_OnPicButton() => SwitchSections(isNameSection: false);

    protected override void OnCreated()
    {
        editPicButton.AddListener(Signal_OnPicButton);
        confirmButton.AddListener(Signal_OnConfirm);
        editNameButton.Button.OnStartPressEvent += _ => inputField.input.EditAll();
        inputField.input.Done.Add(inputField.input.ScrollToStart);
    }

    protected override void OnEnabled()
    {
        // The answers are heard only while the editor is enabled.
        GR_PlayerData.OnNicknameUpdateReceived += OnNickNameUpdateReceived;
        GR_PlayerData.OnNicknameUpdateRejected += OnNickNameUpdateRejected;
    }

    protected override void OnDisabled()
    {
        GR_PlayerData.OnNicknameUpdateReceived -= OnNickNameUpdateReceived;
        GR_PlayerData.OnNicknameUpdateRejected -= OnNickNameUpdateRejected;
    }

    protected override void OnLateUpdate()
    {
        // Writes back only if the filter removed something, so allowed text is not set again on
        // each update.
        if (Filter(inputField.Text) is var filtered && filtered != inputField.Text)
            inputField.Text = filtered;
    }

    void SwitchSections(bool isNameSection)
    {
        nameContainer.SetActive(isNameSection);
        photoContainer.SetActive(!isNameSection);
        editPicButton.Node.SetActive(false);
        confirmButton.SetText(isNameSection ? "menu_save" : "menu_confirm");
    }

    void Signal_OnConfirm()
    {
        // A blank field falls back to the stored name instead of sending whitespace.
        GR_PlayerData.RequestNicknameChange(string.IsNullOrWhiteSpace(inputField.Text) ? PlayerData.UserInfo.DisplayName : inputField.Text);
        // Does not wait for the server's answer, so listeners must not take it as acceptance.
        OnConfirmButtonClicked?.Invoke();
    }

    void OnNickNameUpdateReceived()
    {
        if (IsInTutorial)
            return;

        ShowError(false);
        OnNickNameUpdate?.Invoke();
    }

    /// <summary>
    /// During the tutorial a refusal clears the error instead of showing it.
    /// </summary>
    void OnNickNameUpdateRejected() => ShowError(!IsInTutorial);

    /// <summary>
    /// One value sets both the field's error state and the message, which keeps them in step.
    /// </summary>
    void ShowError(bool show) => errorMessage.SetActive(inputField.HasError = show);
}

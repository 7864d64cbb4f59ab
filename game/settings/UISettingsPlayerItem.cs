/*
 * Shows the player's data from PlayerData.UserInfo in a settings row and handles its two buttons.
 * OnCreated wires the buttons, and Setup writes the content. Copy starts a countdown in
 * copiedLeft, which OnUpdate runs down until the confirmation label is hidden again.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>Shows the player's picture, name and id. The id can be copied for support requests.</summary>
public sealed class UISettingsPlayerItem : UIBaseItem
{
    public Image background = null!;
    public UIPlayerPic profilePic = null!;
    public LocalizedRichText name = null!;
    public LocalizedRichText userId = null!;
    public UIButtonWrapper copyButton = null!;
    public UIButtonWrapper editButton = null!;

    /// <summary>The "Copied" confirmation label.</summary>
    public Node copied = null!;

    /// <summary>
    /// Time left for the confirmation label, in the unit of Time.Delta. At zero or below, OnUpdate
    /// has nothing to do.
    /// </summary>
    float copiedLeft;

    public override void Setup(IListItemData item, int index)
    {
        var info = PlayerData.UserInfo;
        background.Sprite = Parts.RowGround(((SettingsRow)item).Number);
        profilePic.Setup(info);
        name.Text = RichText.Plain(info.DisplayName);
        userId.GenericTextReplacement(SettingsRows.ShortenUserId(info.UserId));
        copied.SetActive(false);
    }

    protected override void OnCreated()
    {
        copyButton.AddListener(Copy);
        editButton.AddListener(() => SettingsActions.Run(SettingsType.UserInfo));
    }

    protected override void OnUpdate()
    {
        if (copiedLeft <= 0)
            return;
        copiedLeft -= Time.Delta;
        copied.SetActive(copiedLeft > 0);
    }

    void Copy()
    {
        // Copies the id itself, not the form from ShortenUserId that the row displays.
        Input.Clipboard = PlayerData.UserInfo.UserId;
        copiedLeft = 2;
        copied.SetActive(true);
    }
}

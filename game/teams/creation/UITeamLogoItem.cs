/*
 * Shows one crest and glows while its logo is the selected one. A press calls FocusOnLogo on the
 * panel, whose OnLogoSelected event reaches the tiles, and SetSelected compares the new index with
 * the tile's own, so the old tile goes dark as the new one lights up.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>A tile of the crest picker.</summary>
public sealed class UITeamLogoItem : Component
{
    static readonly Clip chosen = Clip.Of("crest chosen", 0.18f).Scale("", 0.94f, 1.04f, until: 0.11f).Scale("", 1.04f, 1, at: 0.11f).EndWhenDisabled();

    public Image logoIcon = null!;
    public UIButtonWrapper selectButton = null!;
    public Node glowGo = null!;
    public ClipPlayer player = null!;

    UITeamCustomizationLogoSelectionPanel? handler;
    uint index;

    public void Setup(uint logoIndex)
    {
        index = logoIndex;
        Node.Name = $"logo_{index}";
        logoIcon.Sprite = UITeamCustomizationLogoSelectionPanel.CrestOf(index);
        handler = Node.Above<UITeamCustomizationLogoSelectionPanel>()!;
        // Setup may run again for another logo; removing first keeps a single subscription.
        handler.OnLogoSelected -= SetSelected;
        handler.OnLogoSelected += SetSelected;
        // No event tells a new tile of an earlier choice.
        SetSelected(UITeamCustomizationLogoSelectionPanel.SelectedLogoIndex);
    }

    protected override void OnCreated() => selectButton.AddListener(() =>
    {
        handler?.FocusOnLogo(index);
        if (!Device.ReducedMotion)
            player.Play(chosen);
    });

    protected override void OnDestroyed() => handler?.OnLogoSelected -= SetSelected;

    void SetSelected(uint selected) => glowGo.SetActive(selected == index);
}

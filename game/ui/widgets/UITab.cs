using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>One tab of a group. What a screen does with it goes into a class of its own that derives from this one.</summary>
public class UITab : Component
{
    public LocalizedRichText? name;
    public Image? icon;
    public UIExtendedButton? tabButton;
    public Node? selectedContainer;
    public Node? notSelectedContainer;

    protected UITabSections? tabHandler;
    protected bool isSelected;
    protected int tabIndex;

    public event Action<UITab>? OnTabSelected;

    public UITabSections? TabHandler
    {
        get => tabHandler;
        set => tabHandler = value;
    }

    public bool IsSelected => isSelected;

    public int Index => tabIndex;

    public void Init(int index, string tabName, bool selected)
    {
        tabIndex = index;
        if (tabName != "")
            SetName(tabName);
        isSelected = false;
        SwitchState(selected);
    }

    public void SetName(string text) => name?.Text = text;

    /// <summary>Forgets that it was selected and leaves its look alone.</summary>
    public void ResetSelection() => isSelected = false;

    public void SwitchState(bool selected)
    {
        var before = isSelected;
        isSelected = selected;
        selectedContainer?.SetActive(selected);
        notSelectedContainer?.SetActive(!selected);
        var colour = selected ? Palette.Ink : Palette.SecondText;
        name?.GetTMP()?.Color = colour;
        icon?.Color = colour;
        OnTabSwitch();
        if (selected)
        {
            OnTabShown();
            if (!before)
            {
                OnSelect();
                OnTabSelected?.Invoke(this);
            }
        }

        tabButton?.Interactable = !selected;
    }

    protected override void OnStarted()
    {
        tabButton?.onClick.Add(() => tabHandler?.Signal_OnTabSelected(tabIndex));
        OnStart();
    }

    protected override void OnEnabled()
    {
        tabHandler?.OnTabButtonPressed += OnTabButtonPressed;
        OnEnableInternal();
    }

    protected override void OnDisabled()
    {
        tabHandler?.OnTabButtonPressed -= OnTabButtonPressed;
        OnDisableInternal();
    }

    protected virtual void OnStart() { }

    protected virtual void OnEnableInternal() { }

    protected virtual void OnDisableInternal() { }

    /// <summary>It has become the selected one.</summary>
    protected virtual void OnSelect() { }

    /// <summary>It is selected, perhaps not for the first time.</summary>
    protected virtual void OnTabShown() { }

    /// <summary>Any tab of the group was selected.</summary>
    protected virtual void OnTabSwitch() { }

    void OnTabButtonPressed(int index) => SwitchState(index == tabIndex);
}

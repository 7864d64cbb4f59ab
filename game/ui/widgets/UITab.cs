using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>One tab of a group. Derive from it to add screen-specific behaviour.</summary>
public class UITab : Component
{
    public LocalizedRichText? name;
    public Image? icon;
    public UIExtendedButton? tabButton;
    public Node? selectedContainer;
    public Node? notSelectedContainer;

    /// <summary>Optional shapes of the selection: for the first tab, the last one, and those between.</summary>
    public Node? selectedRight;
    public Node? selectedLeft;
    public Node? selectedMiddle;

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
        EnableSelectionBg();
        isSelected = false;
        SwitchState(selected);
    }

    public void SetName(string text) => name?.Text = text;

    public void EnableSelectionBg()
    {
        var (isFirst, isLast) = (tabIndex == 0, tabIndex == tabHandler?.TabCount - 1);
        selectedRight?.SetActive(isFirst);
        selectedLeft?.SetActive(isLast);
        selectedMiddle?.SetActive(!isFirst && !isLast);
    }

    /// <summary>Clears the selected flag without changing the appearance.</summary>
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

    /// <summary>Called when the tab changes from unselected to selected.</summary>
    protected virtual void OnSelect() { }

    /// <summary>Called whenever the tab is selected, even if it already was.</summary>
    protected virtual void OnTabShown() { }

    /// <summary>Called when any tab of the group is selected.</summary>
    protected virtual void OnTabSwitch() { }

    void OnTabButtonPressed(int index) => SwitchState(index == tabIndex);
}

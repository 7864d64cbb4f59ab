using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A row of tabs of which one is selected.</summary>
public class UITabSections : Component
{
    /// <summary>In display order.</summary>
    public List<UITab> tabs = [];

    public event Action<int>? OnTabButtonPressed;

    public event Action<int>? OnTabButtonSelected;

    public int TabCount => tabs.Count;

    /// <summary>0 if no tab is selected.</summary>
    public int SelectedTabIndex => Math.Max(0, tabs.FindIndex(tab => tab.IsSelected));

    public void SetInitialSelection(int index)
    {
        for (var i = 0; i < tabs.Count; i++)
            tabs[i].Init(i, "", i == index);
    }

    /// <summary>Selects a tab as if its button had been pressed.</summary>
    public void Signal_OnTabSelected(int index) => OnTabButtonPressed?.Invoke(index);

    protected override void OnCreated()
    {
        foreach (var tab in tabs)
        {
            tab.TabHandler = this;
            tab.OnTabSelected += OnTabSelected;
        }
    }

    protected virtual void OnTabSelected(UITab tab) => OnTabButtonSelected?.Invoke(tab.Index);
}

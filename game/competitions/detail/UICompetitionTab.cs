using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>A tab that fills its group's list from the focused league each time it is selected.</summary>
public abstract class UICompetitionTab : UITab
{
    public Node header = null!;

    protected UICompetitionTabSections Sections => (UICompetitionTabSections)tabHandler!;

    public abstract void Fill();

    protected override void OnSelect()
    {
        Sections.ShowHeader(header);
        Fill();
    }
}

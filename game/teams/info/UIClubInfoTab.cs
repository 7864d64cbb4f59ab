using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>A tab of the club info. When it is selected it requests its data, and shows a spinner until that arrives.</summary>
public abstract class UIClubInfoTab : UITab
{
    protected string TeamId => Sections.TeamId;

    /// <summary>Whether the list shows this tab's rows.</summary>
    protected bool IsFilled { get; private set; }

    protected UIClubInfoTabSections Sections => (UIClubInfoTabSections)tabHandler!;

    /// <summary>Cached data may arrive during the call.</summary>
    protected abstract void Request();

    protected override void OnSelect()
    {
        IsFilled = false;
        Request();
        if (!IsFilled)
            Sections.ShowLoading();
    }

    protected bool IsShowing(string teamId) => isSelected && teamId == TeamId;

    /// <summary><paramref name="noteId"/> explains a list that has only a placeholder row.</summary>
    protected void Show(IReadOnlyCollection<IListItemData> rows, [Names(NamesAttribute.Text)] string noteId = "")
    {
        Sections.emptyNote.Show(noteId);
        var wasFilled = IsFilled;
        IsFilled = true;
        Sections.ShowRows(rows, keepPosition: wasFilled);
    }
}

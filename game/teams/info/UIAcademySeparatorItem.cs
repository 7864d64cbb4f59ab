using Gridora.Config;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>The heading above the academy members. Its text marks the coloured part with "$" and "&amp;".</summary>
public sealed class UIAcademySeparatorItem : UIBaseItem
{
    public LocalizedRichText description = null!;

    public override void Setup(IListItemData item, int index)
    {
        description.ClearReplacementConfigurations();
        description.AddReplacementConfiguration("$", "<color=#FFD553>");
        description.AddReplacementConfiguration("&", "</color>");
        description.Localize();
    }
}

using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>A localized text of an offer, identified by its text id.</summary>
public abstract class LocalizedTextComponent : ReloadableComponent
{
    public string baseTag = "";

    public void SetBaseTag(string tag) => baseTag = tag;

    public override void ReloadComponent()
    {
        SetLocalizedComponentText(baseTag);
        IsReady = true;
    }

    protected abstract void SetLocalizedComponentText(string tag);
}

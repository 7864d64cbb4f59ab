/*
 * Keeps a text id, which set data can replace through ApplySetOperation, and hands it to the
 * subclass on reload. A new tag shows only after ReloadComponent, which PromoSetComponent calls
 * once the operation is accepted.
 */
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Shows a localized text whose id may come from the offer's set data.</summary>
public abstract class LocalizedTextComponent : ReloadableComponent, IPromoSetTarget
{
    public string baseTag = "";

    public void SetBaseTag(string tag) => baseTag = tag;

    public virtual bool ApplySetOperation(string methodName, object value)
    {
        if (methodName != nameof(SetBaseTag) || value is not string tag)
            return false;
        SetBaseTag(tag);
        return true;
    }

    public override void ReloadComponent()
    {
        SetLocalizedComponentText(baseTag);
        IsReady = true;
    }

    protected abstract void SetLocalizedComponentText(string tag);
}

namespace Gridora.Promotions;

/// <summary>A text of an offer, known by its id.</summary>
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

using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows a copy of the loaded template under its node. Copies of earlier templates are hidden and reused.</summary>
public sealed class TemplateAssetComponent : AssetComponent<Template>
{
    readonly Dictionary<Template, Node> templateInstanceDictionary = [];
    Node? instantiatedObject;

    public void SetTemplate(Template template)
    {
        instantiatedObject?.SetActive(false);
        if (!templateInstanceDictionary.TryGetValue(template, out instantiatedObject))
            instantiatedObject = templateInstanceDictionary[template] = template.Copy(Node);
        instantiatedObject.SetActive(true);
    }

    protected override void OnAssetSuccessfullyLoaded(Template asset) => SetTemplate(asset);

    protected override void OnDestroyed()
    {
        foreach (var instance in templateInstanceDictionary.Values.Where(instance => instance.Alive()))
            instance.Destroy();
        base.OnDestroyed();
    }
}

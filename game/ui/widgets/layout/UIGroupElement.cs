using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

public enum LayoutType { HorizontalLayout, VerticalLayout }

/// <summary>Builds its children from presets, side by side or one below another.</summary>
public sealed class UIGroupElement : Component
{
    [Data]
    sealed record Element(Template Preset, Sprite? Sprite = null, string? Text = null);

    public LayoutType defaultLayout;

    readonly List<Element> elements = [];

    public static string GetDefaultImagePresetName() => Presets.GenericImage;

    public static string GetDefaultTextPresetName() => Presets.GenericText;

    /// <summary>Null without a preset database.</summary>
    public static List<string>? GetPresetNames() => Databases.Get<UIPresetDatabase>()?.GetPresetNames();

    /// <summary>Inserts a preset at a 1-based position, or at the end. It appears the next time the group is enabled or laid out.</summary>
    public Template? AddElement(string name, int position) => Add(name, position, preset => new Element(preset));

    public Template? AddImage(Sprite sprite) => Add(GetDefaultImagePresetName(), 0, preset => new Element(preset, Sprite: sprite));

    public Template? AddText(string text) => Add(GetDefaultTextPresetName(), 0, preset => new Element(preset, Text: text));

    /// <summary>Replaces all children with the elements added since the last call.</summary>
    public void CreateLayout(LayoutType type)
    {
        foreach (var child in Node.Children.ToArray())
            child.DestroyNow();
        foreach (var group in Node.GetAll<LayoutGroup>().ToArray())
            group.Destroy();
        if (type == LayoutType.HorizontalLayout)
            Node.Add<HorizontalGroup>();
        else
            Node.Add<VerticalGroup>();
        foreach (var (preset, sprite, text) in elements)
        {
            var child = preset.Copy(Node);
            if (sprite is not null)
                child.Get<Image>()!.Sprite = sprite;
            if (text is not null)
                child.Get<LocalizedRichText>()!.Text = text;
        }

        elements.Clear();
    }

    protected override void OnEnabled()
    {
        if (elements.Count > 0)
            CreateLayout(defaultLayout);
    }

    Template? Add(string name, int position, Func<Template, Element> make)
    {
        if (!DatabaseRequester.PresetRequest.TryGetPresetObject(name, out var preset))
            return null;
        elements.Insert(position > 0 && position < elements.Count ? position - 1 : elements.Count, make(preset));
        return preset;
    }
}

using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>The close button that the default managers put on a display.</summary>
static class ExitButtons
{
    const string Name = "ExitButton";

    /// <summary>Null without a template, or if the template is not a button.</summary>
    public static Node? Create(Template? template, Action onPress)
    {
        if (template?.Get<UIExtendedButton>() is null)
            return null;
        var button = template.Copy();
        button.Get<UIExtendedButton>()!.onClick.Add(onPress);
        return button;
    }

    /// <summary>Puts a button on the holder's top right corner, unless the holder has one from an earlier showing.</summary>
    public static void AddTo(Node holder, Func<Node?> create)
    {
        if (holder.Find(Name) is not null || create() is not { } button)
            return;
        button.Name = Name;
        button.SetParent(holder, keepPlace: false);
        button.Rect.LocalPosition = holder.Rect.Size / 2;
    }
}

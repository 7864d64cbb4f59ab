using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Builds a screen's node tree. Each screen has one layout class next to it, which the UI finds by reflection.</summary>
public abstract class ScreenLayout
{
    public abstract Type Screen { get; }

    public abstract Template Template { get; }
}

public abstract class ScreenLayout<T> : ScreenLayout where T : UIObject, new()
{
    protected ScreenLayout() => Template = Template.Of(typeof(T).Name, root =>
    {
        root.Rect.AnchorMin = Vector2.Zero;
        root.Rect.AnchorMax = Vector2.One;
        root.Rect.SizeDelta = Vector2.Zero;
        root.Add<Group>();
        var player = root.Add<ClipPlayer>();
        var screen = root.Add<T>(made => made.Animation = player);
        Build(root, screen);
    });

    public override Type Screen => typeof(T);

    public override Template Template { get; }

    /// <summary>Adds all elements under the root, which fills the page, and assigns the screen's references to them.</summary>
    protected abstract void Build(Node root, T screen);
}

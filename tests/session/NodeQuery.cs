using System.Reflection;
using System.Text.RegularExpressions;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Group = Gridora.Engine.Group;

namespace Gridora.Tests.Session;

/// <summary>
/// Finds visible nodes by name. A name is a node's own (for screens the class name, for kit buttons the text id or icon), a
/// public field that refers to the node, a text id, or a displayed text. "a/b" is b anywhere below a, or else in the same
/// list row as a. "a[1]" is the second match from the top.
/// </summary>
static partial class NodeQuery
{
    public static bool IsScreenAnimating => World.FindAll<UIObject>().Exists(screen => screen.IsAnimating);

    public static List<Node> Find(string path)
    {
        List<Node>? found = null;
        // A displayed text such as "50/50" is not a path.
        if (path.Contains('/') && Named(World.TopNodes, path) is [_, ..] texts)
            return texts;
        foreach (var segment in path.Split('/'))
        {
            var indexed = Indexed().Match(segment);
            var name = indexed.Success ? indexed.Groups[1].Value : segment;
            var matches = Named(found ?? World.TopNodes, name);
            if (matches.Count == 0 && found is not null)
                matches = Named(found.Select(node => node.Above<UIBaseItem>()?.Node).OfType<Node>(), name);
            found = indexed.Success ? [.. InReadingOrder(matches).Skip(int.Parse(indexed.Groups[2].Value)).Take(1)] : matches;
        }

        return found!;
    }

    public static List<Node> Clickable() =>
        [.. World.TopNodes.SelectMany(Visible).Where(node => (Handles<IPointerClick>(node) || Handles<IPointerDown>(node)) && WhyNotClickable(node) is null)];

    public static List<Node> Draggable() =>
        [.. World.TopNodes.SelectMany(Visible).Where(node => Handles<IDrag>(node) && WhyNotDraggable(node) is null)];

    public static IEnumerable<string> Texts(Node root) => Visible(root).Select(TextOf).OfType<string>();

    /// <summary>Null if a click on the node's centre reaches it.</summary>
    public static string? WhyNotClickable(Node node)
    {
        var hit = Hit(node);
        var handler = Ancestry(hit).FirstOrDefault(above => Handles<IPointerClick>(above) || Handles<IPointerDown>(above));
        // A row's labels usually lie over its button, not inside it.
        var isInRow = node.Get<UIExtendedButton>() is null && IsWithin(handler, node.Above<UIBaseItem>()?.Node);
        if (!IsWithin(hit, node) && !IsWithin(node, handler) && !isInRow)
            return Obstacle(hit);
        if (handler is null)
            return "does not handle clicks";
        return handler.Get<UIExtendedButton>() is { Interactable: false } || IsBlocked(handler) ? "is not interactable" : null;
    }

    /// <summary>Null if a drag from the node's centre moves the node or the list that it is in.</summary>
    public static string? WhyNotDraggable(Node node)
    {
        var hit = Hit(node);
        var handler = Ancestry(hit).FirstOrDefault(Handles<IDrag>);
        if (!IsWithin(hit, node) && !IsWithin(node, handler))
            return Obstacle(hit);
        return handler is null ? "does not handle drags" : IsBlocked(handler) ? "is not interactable" : null;
    }

    /// <summary>Lists the names on each visible screen, for failure messages.</summary>
    public static string DescribeScreen() => "These names are visible:" + string.Concat(
        World.FindAll<UIObject>().Select(screen => $"\n  {screen.Node.Name}: {string.Join(", ", Names(screen.Node).Select(pair => pair.Name).Distinct())}"));

    /// <summary>Where a match lies inside another one, such as a button's label, only the outer one counts.</summary>
    static List<Node> Named(IEnumerable<Node> roots, string name)
    {
        var matches = roots.SelectMany(Names).Where(pair => pair.Name == name).Select(pair => pair.Node).Distinct().ToList();
        return matches.FindAll(node => !matches.Exists(other => other != node && IsWithin(node, other)));
    }

    static IEnumerable<(string Name, Node Node)> Names(Node root)
    {
        var visible = Visible(root).ToList();
        var inScope = visible.ToHashSet();
        foreach (var node in visible)
        {
            yield return (node.Name.Replace("(Clone)", ""), node);
            if (node.Get<LocalizedRichText>()?.localizationId is { Length: > 0 } id)
                yield return (id, node);
            if (TextOf(node) is { } text)
                yield return (text, node);
            foreach (var component in node.Components)
                foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
                {
                    var value = field.FieldType.IsValueType ? null : field.GetValue(component);
                    if ((value as Node ?? (value as Component)?.Node) is { } target && inScope.Contains(target))
                        yield return (field.Name, target);
                }
        }
    }

    static IEnumerable<Node> Visible(Node node) =>
        !node.Active || node.Get<Canvas>() is { Enabled: false } || node.Get<Group>() is { Enabled: true, Alpha: 0 }
            ? []
            : node.Children.SelectMany(Visible).Prepend(node);

    static string? TextOf(Node node) =>
        node.Get<InputField>() is { Text.Length: > 0 } field ? field.Text
        : node.Get<Gridora.Engine.Text>() is { Enabled: true, Content.Length: > 0 } text ? RichText.Parse(text.Content).Text
        : null;

    static IEnumerable<Node> InReadingOrder(List<Node> nodes) =>
        nodes.OrderByDescending(node => MathF.Round(node.Rect.ScreenCentre.Y)).ThenBy(node => node.Rect.ScreenCentre.X);

    static Node? Hit(Node node) =>
        node.Rect.ScreenCentre is { X: >= 0, Y: >= 0 } at && at.X < Screen.Pixels.X && at.Y < Screen.Pixels.Y ? Input.Hits(at).FirstOrDefault()?.Node : null;

    static string Obstacle(Node? hit) => hit is null ? "is off screen or takes no pointer input" : $"is covered by {hit.Path}";

    static bool Handles<T>(Node node) => node.Components.Any(component => component is T && component.IsOn);

    static bool IsBlocked(Node node) => Ancestry(node).Any(above => above.Get<Group>() is { Enabled: true, Interactable: false });

    static bool IsWithin(Node? node, Node? ancestor) => Ancestry(node).Contains(ancestor);

    static IEnumerable<Node> Ancestry(Node? node)
    {
        for (; node is not null; node = node.Parent)
            yield return node;
    }

    [GeneratedRegex(@"^(.+)\[(\d+)\]$")]
    private static partial Regex Indexed();
}

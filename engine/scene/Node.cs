using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>
/// A scene object with a name, a rectangle, children and components. A node is asleep (part of a template or of a scene under construction,
/// so no life-cycle callbacks run), live, or destroyed.
/// </summary>
public sealed partial class Node
{
    enum State { Asleep, Live, Dead }

    // A pool of lists: rows are activated and deactivated constantly, and callbacks may do so re-entrantly.
    static readonly Stack<List<Component>> freeLists = [];

    readonly List<Node> children = [];
    readonly List<Component> components = [];
    State state;

    internal Node(string name)
    {
        Name = name;
        Rect = new NodeRect(this);
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public string Layer { get; set; } = "";

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>For loops that run in every frame and change neither list.</summary>
    internal ReadOnlySpan<Node> ChildSpan => CollectionsMarshal.AsSpan(children);

    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(components);

    public NodeRect Rect { get; private set; }

    /// <summary>The node's own active flag, regardless of its ancestors.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Whether the node and all its ancestors are active.</summary>
    public bool Active { get; private set; } = true;

    public bool IsLive => state == State.Live;

    internal bool IsDead => state == State.Dead;

    /// <summary>Whether it is scheduled for layout.</summary>
    internal bool IsMarked { get; set; }

    /// <summary>Survives scene loads.</summary>
    internal bool IsKept { get; set; }

    /// <summary>The names from the root down to this node, for error messages.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public Node Root => Parent?.Root ?? this;

    /// <summary>The index among its siblings.</summary>
    public int Index => Parent is null ? World.Roots.IndexOf(this) : Parent.children.IndexOf(this);

    /// <summary>Creates a live root node. This works before any scene is loaded.</summary>
    public static Node Make(string name)
    {
        var node = new Node(name) { state = State.Live };
        World.Roots.Add(node);
        return node;
    }

    /// <summary>Creates a child, which is asleep or live like this node.</summary>
    public Node Child(string name)
    {
        var child = new Node(name) { state = state };
        Attach(child, children.Count);
        return child;
    }

    /// <summary>Copies this template tree under a parent. Under a live parent, the copy's life-cycle callbacks run synchronously.</summary>
    public Node Copy(Node? parent = null)
    {
        if (state != State.Asleep)
            throw new InvalidOperationException($"{Path} is not a template: only sleeping trees can be copied");
        return TreeCopier.Copy(this, parent);
    }

    /// <summary>Adds a component. On a live node, OnCreated and (if it is on) OnEnabled run synchronously.</summary>
    public T Add<T>(Action<T>? set = null) where T : Component, new() => (T)Add(new T(), c => set?.Invoke((T)c));

    /// <summary>Adds a component whose type is known only at run time.</summary>
    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!, null);

    /// <summary>Activates or deactivates the node. The subtree's callbacks run synchronously, parents first.</summary>
    public void SetActive(bool active)
    {
        if (ActiveSelf == active || !this.MayUse(nameof(SetActive)))
            return;
        ActiveSelf = active;
        RefreshActive();
    }

    /// <summary>Reparents the node; null makes it a root. It keeps either its screen position or its local values.</summary>
    public void SetParent(Node? parent, bool keepPlace, int index = int.MaxValue)
    {
        if (!this.MayUse(nameof(SetParent)) || (parent is not null && !parent.MayUse(nameof(SetParent))))
            return;
        if (parent is not null && (parent.state != state || parent.IsBelow(this)))
            throw new ArgumentException($"{Path} can't be a child of {parent.Path}");
        if (parent == Parent)
        {
            SetIndex(index);
            return;
        }

        NotifyParentChange(static c => c.OnParentChanging());
        var (place, size) = keepPlace ? (Rect.ToPage(), Rect.Size) : default;
        Detach();
        if (parent is null)
        {
            Parent = null;
            NodeRect.NoteChange();
            World.Roots.Insert(Math.Min(index, World.Roots.Count), this);
        }
        else
            parent.Attach(this, index);
        if (keepPlace)
            Rect.FitPage(place, size);
        RefreshActive();
        NotifyParentChange(static c => c.OnParentChanged());
        Renderer.Touch();
    }

    /// <summary>Moves the node among its siblings; an index past the end moves it last.</summary>
    public void SetIndex(int index)
    {
        if (!this.MayUse(nameof(SetIndex)))
            return;
        var siblings = Parent?.children ?? World.Roots;
        siblings.Remove(this);
        siblings.Insert(Math.Clamp(index, 0, siblings.Count), this);
        Layouts.WishChanged(this);
        Renderer.Touch();
    }

    /// <summary>Calls a <see cref="CallableAttribute"/> method on every component that has it, if any.</summary>
    public void Send(string method, object? value = null)
    {
        foreach (var component in components.ToArray())
            if (component.Alive())
                Calls.Call(component, method, value);
    }

    /// <summary>
    /// Destroys the node and its descendants. OnDisabled runs synchronously, after which they count as destroyed. OnDestroyed runs at the
    /// end of the frame.
    /// </summary>
    public void Destroy()
    {
        if (this.MayUse(nameof(Destroy)))
            End([this]);
    }

    /// <summary>Destroys the node after a delay in game time.</summary>
    public void Destroy(float seconds) => World.DestroyLater(this, seconds);

    /// <summary>Destroys the node and runs OnDestroyed synchronously, last child first.</summary>
    public void DestroyNow()
    {
        if (this.MayUse(nameof(DestroyNow)))
            Steps.RunDestroyed(End([this]));
    }

    public override string ToString() => Path;

    /// <summary>Destroys whole trees and returns the components whose OnDestroyed has yet to run.</summary>
    internal static List<Component> End(IReadOnlyList<Node> nodes)
    {
        var before = new List<Component>();
        foreach (var node in nodes)
            node.CollectComponents(before);
        Steps.SwitchOff(before);
        // Collect again: an OnDisabled may have added something, or rescued a child by reparenting it.
        var all = new List<Component>();
        foreach (var node in nodes)
            node.CollectComponents(all);
        Steps.End(all);
        foreach (var node in nodes)
        {
            node.Die();
            node.Detach();
        }

        foreach (var component in before)
            Steps.Refresh(component);
        Renderer.Touch();
        return all;
    }

    internal void Wake(List<Component> all)
    {
        state = State.Live;
        Active = ActiveSelf && (Parent?.Active ?? true);
        all.AddRange(components);
        foreach (var child in children)
            child.Wake(all);
    }

    internal void Drop(Component component)
    {
        if (!component.MayUse(nameof(Drop)))
            return;
        Steps.End([component]);
        components.Remove(component);
        Layouts.Mark(this);
        Renderer.Touch();
    }

    /// <summary>Clones this template tree. <see cref="TreeCopier"/> fixes up the references afterwards.</summary>
    internal Node CloneFor(Node? parent, Action<object, object> clones)
    {
        var cloned = new Node(Name) { Tag = Tag, Layer = Layer, ActiveSelf = ActiveSelf, Active = Active };
        cloned.Rect = Rect.CloneFor(cloned);
        cloned.Parent = parent;
        clones(this, cloned);
        foreach (var component in components)
        {
            var copy = component.CloneFor(cloned);
            cloned.components.Add(copy);
            clones(component, copy);
        }

        foreach (var child in children)
            cloned.children.Add(child.CloneFor(cloned, clones));
        return cloned;
    }

    internal void Attach(Node child, int index)
    {
        child.Parent = this;
        NodeRect.NoteChange();
        children.Insert(Math.Clamp(index, 0, children.Count), child);
        // A sleeping or empty node has no callbacks to run, so just update its active state.
        if (!child.IsLive || child.components.Count + child.children.Count == 0)
            child.CollectSwitched(Active, []);
        Layouts.Mark(child);
        Renderer.Touch();
    }

    Component Add(Component component, Action<Component>? set)
    {
        if (!this.MayUse(nameof(Add)))
            throw new InvalidOperationException($"{Path} is destroyed: no component can be added");
        component.Node = this;
        components.Add(component);
        set?.Invoke(component);
        if (IsLive)
        {
            Steps.Awaken([component]);
            Layouts.Mark(this);
            Renderer.Touch();
        }

        return component;
    }

    void RefreshActive()
    {
        var changed = IsLive && freeLists.TryPop(out var free) ? free : [];
        CollectSwitched(Parent?.Active ?? true, changed);
        if (ActiveSelf)
            Layouts.Mark(this);
        else if (Parent is not null)
            Layouts.WishChanged(Parent);
        Renderer.Touch();
        if (!IsLive)
            return;
        foreach (var component in changed)
            Steps.Refresh(component);
        foreach (var component in changed)
            if (!component.Node.Active)
                Routines.StopAll(component);
        changed.Clear();
        freeLists.Push(changed);
    }

    void CollectSwitched(bool parentActive, List<Component> changed)
    {
        var active = ActiveSelf && parentActive;
        if (active == Active)
            return;
        Active = active;
        changed.AddRange(components);
        foreach (var child in children)
            child.CollectSwitched(active, changed);
    }

    void CollectComponents(List<Component> all)
    {
        all.AddRange(components);
        foreach (var child in children)
            child.CollectComponents(all);
    }

    void Die()
    {
        state = State.Dead;
        foreach (var child in children)
            child.Die();
    }

    void Detach()
    {
        if (Parent is null)
            World.Roots.Remove(this);
        else
        {
            Parent.children.Remove(this);
            Layouts.WishChanged(Parent);
        }
    }

    void NotifyParentChange(Action<Component> step)
    {
        if (!IsLive)
            return;
        var all = new List<Component>();
        CollectComponents(all);
        foreach (var component in all)
            if (component.Created)
                Steps.Run(component, step);
    }

    bool IsBelow(Node other)
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node == other)
                return true;
        return false;
    }
}

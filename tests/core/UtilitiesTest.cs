/*
 * Checks the core helpers for arrays, game states, deep copies, lists, nodes, dates and data
 * updaters. The nested classes are small fixtures: a chain of three states, an object graph that
 * can refer to itself, and an updater that does nothing. The tests run on CoreTest, which supplies
 * the managers and the game state that some of them use.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

public class UtilitiesTest : CoreTest
{
    class Top : BaseState;

    class Middle : Top;

    sealed class Bottom : Middle;

    /// <summary>
    /// The list is private to the base class, so a copy of Linked is right only if inherited
    /// private fields are copied too.
    /// </summary>
    class Named
    {
        readonly List<string> names = ["a"];

        public List<string> Names => names;
    }

    sealed class Linked : Named
    {
        public Linked?[,] Grid = new Linked?[2, 3];
        public Action? Callback = () => { };
    }

    /// <summary>
    /// The indexes go (0,0), (1,0), (0,1) and so on, which reads the array column by column.
    /// </summary>
    [Fact]
    public void An_array_is_walked_with_its_first_dimension_running_fastest()
    {
        var visited = new List<object?>();
        new[,] { { 1, 2, 3 }, { 4, 5, 6 } }.ForEach((array, indexes) => visited.Add(array.GetValue(indexes)));
        Assert.Equal([1, 4, 2, 5, 3, 6], visited);
    }

    [Fact]
    public void A_sub_state_knows_its_ancestors()
    {
        GameState.Set<Bottom>();
        Assert.Equal((typeof(Middle), typeof(Top)), (GameState.GetMajor(), GameState.GetMacro()));
        // The hierarchy runs from the current state upwards and leaves out the topmost one, so it
        // is empty for Top itself.
        Assert.Equal([typeof(Bottom), typeof(Middle)], GameState.GetHierarchy());
        GameState.Set<Top>();
        Assert.Equal((typeof(Top), typeof(Top), 0), (GameState.GetMajor(), GameState.GetMacro(), GameState.GetHierarchy().Length));
        Assert.Equal([typeof(Top), typeof(Middle), typeof(Bottom)], ReflectionExtensions.CreateInstancesOfType<Top>().Select(state => state.GetState()));
    }

    [Fact]
    public void A_deep_copy_shares_nothing_and_keeps_cycles()
    {
        var original = new Linked();
        original.Grid[1, 2] = original;
        var copy = original.Copy();
        // The original changes only after the copy is made, so a shared list would show up here.
        // The delegate is not copied but left null.
        original.Names[0] = "changed";
        Assert.Same(copy, copy.Grid[1, 2]);
        Assert.Equal(("a", null), (copy.Names[0], copy.Callback));
    }

    [Fact]
    public void Lists_are_cleaned_in_place_and_a_clone_is_independent()
    {
        List<string> list = ["a", "", null!, " ", "b"];
        var clone = list.SoftClone();
        Assert.Same(list, list.RemoveEmptyItems());
        // Only null goes from the clone, leaving a, empty, space, b before the ends are swapped.
        // The original list also loses its empty and blank items.
        clone.RemoveNullItems().Swap(0, 3);
        Assert.Equal(("a|b", "b|| |a"), (string.Join('|', list), string.Join('|', clone)));
        Assert.Equal((false, true), (list.IsNullOrEmpty(), ((List<string>?)null).RemoveNullItems().IsNullOrEmpty()));
        // Two keys hold 2, and the first one is returned.
        Assert.Equal("b", new Dictionary<string, int> { ["a"] = 1, ["b"] = 2, ["c"] = 2 }.KeyByValue(2));
    }

    [Fact]
    public void A_direct_child_is_found_before_a_grandchild()
    {
        var root = Node.Make("root");
        // This node comes earlier in the tree than the later direct child, so a plain depth-first
        // search would return it in both lookups.
        var grandchild = root.Child("first").Child("wanted");
        Assert.Same(grandchild, root.FindChildRecursive("wanted"));
        var child = root.Child("wanted");
        Assert.Same(child, root.FindChildRecursive("wanted"));

        root.Rect.SetLocalScaleY(2);
        Assert.Equal(new Vector3(1, 2, 1), root.Rect.Scale);
        root.DestroyChildrenImmediate();
        Assert.Empty(root.Children);
    }

    /// <summary>
    /// Parsing stops at the first part that is not a number and leaves the rest at zero, so 9_x
    /// means nine o'clock sharp. Empty text gives the minimum date.
    /// </summary>
    [Fact]
    public void Underscore_dates_have_no_padding_and_may_be_short()
    {
        Assert.Equal("2024_3_5_9_7_0", DateTimeUtil.DateTimeToDateStr(new DateTime(2024, 3, 5, 9, 7, 0)));
        Assert.Equal(new DateTime(2024, 3, 5, 9, 0, 0), DateTimeUtil.DateStrToDateTime("2024_3_5_9_x"));
        Assert.Equal(DateTime.MinValue, DateTimeUtil.DateStrToDateTime(""));
    }

    /// <summary>
    /// An assigned manager wins while it lives, even though a newer one exists. Once its node is
    /// destroyed, the property falls back to the registered one.
    /// </summary>
    [Fact]
    public void An_updater_whose_manager_is_destroyed_uses_the_registered_one()
    {
        var updater = new Updater { managerToUpdate = Make<SystemTimeManager>() };
        var next = Make<SystemTimeManager>();
        Assert.NotSame(next, updater.ManagerToUpdate);
        updater.managerToUpdate.Node.DestroyNow();
        Assert.Same(next, updater.ManagerToUpdate);
    }

    sealed class Updater : DataUpdater<SystemTimeManager>
    {
        public override void DataUpdate(string[] ids) { }
    }
}

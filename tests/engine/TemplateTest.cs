/*
 * Checks what a copy of a template shares with it and what it gets for itself. References into the
 * template's own tree must point into the copy, references to other nodes stay as they are, and
 * data and arrays are duplicated. State without the Data mark makes Copy throw.
 */
using Gridora.Engine;

namespace Gridora.Tests.Engine;

public class TemplateTest : EngineTest
{
    /// <summary>
    /// Has a field for each kind of value that copying treats in its own way.
    /// </summary>
    sealed class Row : Component
    {
        public Node? Inside;
        public Node? Outside;
        public CallList Clicked = new();
        public Action? Listener;
        public List<Component> Parts = [];
        public Values Data = new();
        public int[] Numbers = [1, 2];

        public int Calls { get; private set; }

        [Callable]
        public void OnClick() => Calls++;
    }

    [Data]
    sealed class Values
    {
        public string Text = "old";
    }

    sealed class Unmarked;

    sealed class Careless : Component
    {
        public Unmarked State = new();
    }

    [Fact]
    public void A_copy_has_its_own_tree_values_and_wired_calls()
    {
        var outside = Node.Make("outside");
        var template = Template.Of("Row", n =>
        {
            var row = n.Add<Row>();
            row.Inside = n.Child("inside");
            row.Outside = outside;
            // A component in a list must be redirected just like one in a plain field.
            row.Parts.Add(row);
            row.Clicked.Wire(row, "OnClick");
            row.Listener = () => { };
        });
        var original = template.Get<Row>()!;
        var copy = template.Copy(outside).Get<Row>()!;
        // Changes the copy only, so the checks below can show that the original keeps "old" and 1.
        copy.Data.Text = "new";
        copy.Numbers[0] = 9;
        copy.Clicked.Invoke();

        Assert.Equal("Row(Clone)", copy.Node.Name);
        Assert.Same(copy.Node.Find("inside"), copy.Inside);
        Assert.Same(outside, copy.Outside);
        Assert.Same(copy, copy.Parts.Single());
        // A plain delegate is dropped, unlike the wired call, which reaches the copy alone.
        Assert.Null(copy.Listener);
        Assert.Equal((1, 0), (copy.Calls, original.Calls));
        Assert.Equal(("old", 1), (original.Data.Text, original.Numbers[0]));
        Assert.Null(World.Find<Careless>());
        // The template itself also holds a Row, but lookups in the world do not find it.
        Assert.Single(World.FindAll<Row>());
    }

    [Fact]
    public void Copying_state_that_is_not_marked_as_Data_throws()
    {
        var template = Template.Of("careless", n => n.Add<Careless>());
        // The template can be built; only copying it fails.
        var fault = Assert.Throws<InvalidOperationException>(() => template.Copy());
        Assert.Contains("Careless.State holds a Unmarked", fault.Message);
    }
}

/*
 * Checks that moving a node to another parent with keepPlace leaves it where it was on the screen,
 * even if the parents are rotated, mirrored or scaled to zero. Positions are compared by the four
 * corners, which also reveal a wrong size, turn or mirroring.
 */
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Tests.Engine;

public class RectTest : EngineTest
{
    /// <summary>
    /// Pairs of rotation and scale for the new parent: a quarter turn, a mirrored and doubled one,
    /// and half turns around the y and x axes.
    /// </summary>
    public static TheoryData<Vector3, Vector3> Parents => new()
    {
        { new Vector3(0, 0, 90), Vector3.One },
        { new Vector3(0, 0, 30), new Vector3(-2, 2, 1) },
        { new Vector3(0, 180, 0), Vector3.One },
        { new Vector3(180, 0, 45), new Vector3(0.5f) },
    };

    [Theory]
    [MemberData(nameof(Parents))]
    public void Reparenting_between_rotated_and_mirrored_parents_keeps_the_screen_position(Vector3 turn, Vector3 scale)
    {
        var turned = Node.Make("turned");
        var odd = turned.Rect;
        (odd.Rotation, odd.Scale, odd.Position, odd.Size) = (turn, scale, new Vector2(70, -30), new Vector2(300, 200));
        var holder = Node.Make("holder");
        var node = holder.Child("node");
        // Stretched, so its size depends on the parent and must be worked out anew with each move.
        node.Rect.Stretch(new Margins(10, 20, 30, 40));
        node.Rect.Rotation = new Vector3(0, 0, 20);
        var before = Corners(node);

        node.SetParent(turned, keepPlace: true);
        AssertNear(before, Corners(node));
        node.SetParent(holder, keepPlace: true);
        AssertNear(before, Corners(node));
        // Other rotation and scale values could give the same corners, so the angle is checked
        // too.
        Assert.Equal(20, node.Rect.Rotation.Z, 0.01f);
    }

    [Fact]
    public void A_parent_with_zero_scale_does_not_corrupt_a_childs_position()
    {
        var popup = Node.Make("popup");
        popup.Rect.Scale = Vector3.Zero;
        var node = Node.Make("node");
        node.Rect.Position = new Vector2(5, 6);
        node.SetParent(popup, keepPlace: true);
        node.Rect.World = new Vector3(1, 2, 0);
        popup.Rect.Scale = Vector3.One;

        // Zero scale cannot be inverted. Both the move and the world position set under it leave
        // the old values alone.
        Assert.Equal((new Vector2(5, 6), Vector3.One), (node.Rect.Position, node.Rect.Scale));
    }

    static Vector2[] Corners(Node node)
    {
        var rect = node.Rect;
        // Scales the unit square around the pivot: with a pivot of 0.5 and a size of 100, corner 0
        // becomes -50.
        return [.. new[] { Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One }.Select(c => rect.ToScreen((c - rect.Pivot) * rect.Size))];
    }

    static void AssertNear(Vector2[] expected, Vector2[] actual) =>
        Assert.All(expected.Zip(actual), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.01f));
}

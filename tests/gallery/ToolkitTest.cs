/*
 * Opens toolkit pages in the simulated host and checks what drags and taps do to them. Each test
 * gets its page from Open, which returns only when the opening animation has ended, and then steps
 * the host until the expected state appears.
 */
using System.Numerics;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Gallery;

/// <summary>Drives the gallery's toolkit pages with simulated input.</summary>
public class ToolkitTest : UiTest
{
    T Open<T>() where T : UIPage
    {
        UIWrapper.OpenPage<T>();
        // The page type is checked as well, because the previous page may still be the current one
        // and not be animating.
        Host.RunUntil(() => UIWrapper.CurrentPage is T { IsAnimating: false });
        return (T)UIWrapper.CurrentPage!;
    }

    [Fact]
    public void A_list_follows_the_drag_keeps_its_momentum_and_does_not_treat_a_drag_as_a_click()
    {
        var list = Open<ToolkitList>().list;
        Host.Drag(new Vector2(270, 300), new Vector2(270, 700));
        var dragged = list.Position;
        Host.Step();
        // One step after release the position must have dropped further, if only by a tiny amount;
        // that proves the momentum. Position falls from 1 at the start to 0 at the end.
        Assert.InRange(list.Position, 0, dragged - 1e-6f);
        // The list has to rest before the tap, so that the row tapped is the one compared below.
        Host.RunUntil(() => list.Velocity == default);
        Assert.Empty(ToolkitList.Row.Clicked);

        Host.Tap(list.VisibleRows[2].Root);
        Assert.Equal([list.VisibleRows[2].ItemIndex], ToolkitList.Row.Clicked.Keys);
    }

    [Fact]
    public void A_copy_is_confirmed_briefly_and_rows_alternate_their_colours()
    {
        var page = Open<ToolkitLooks>();
        Assert.Equal(page.rows[0].background!.Color, page.rows[2].background!.Color);
        Assert.NotEqual(page.rows[0].background!.Color, page.rows[1].background!.Color);
        // The horizontal gradient has two triangles with three corners each.
        Host.RunUntil(() => page.card.additionalInfo!.Text == "6");

        Host.Tap(page.copy.Node);
        // Waits for the confirmation to appear at full scale and then to vanish again.
        Host.RunUntil(() => page.copied.Rect.Scale.X == 1);
        Host.RunUntil(() => page.copied.Rect.Scale.X == 0);
    }

    [Fact]
    public void A_cards_clip_flips_it_and_emits_confetti()
    {
        var card = Open<ToolkitMotion>().cards[0];
        Host.Tap(card.Node);
        Host.RunUntil(() => card.paper.IsPlaying);
        Assert.IsType<SlotFace>(card.picture.Sprite!.Picture);
        Host.RunUntil(() => !card.paper.IsPlaying);
    }
}

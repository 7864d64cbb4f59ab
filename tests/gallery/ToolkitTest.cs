using System.Numerics;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Gallery;

/// <summary>Uses the gallery's pages as a visitor does.</summary>
public class ToolkitTest : UiTest
{
    T Open<T>() where T : UIPage
    {
        UIWrapper.OpenPage<T>();
        Host.RunUntil(() => UIWrapper.CurrentPage is T { IsAnimating: false });
        return (T)UIWrapper.CurrentPage!;
    }

    [Fact]
    public void A_list_follows_the_finger_glides_on_and_takes_no_drag_for_a_click()
    {
        var list = Open<ToolkitList>().list;
        Host.Drag(new Vector2(270, 300), new Vector2(270, 700));
        var dragged = list.Position;
        Host.Step();
        Assert.InRange(list.Position, 0, dragged - 1e-6f);
        Host.RunUntil(() => list.Velocity == default);
        Assert.Empty(ToolkitList.Row.Clicked);

        Host.Tap(list.VisibleRows[2].Root);
        Assert.Equal([list.VisibleRows[2].ItemIndex], ToolkitList.Row.Clicked.Keys);
    }

    [Fact]
    public void A_cards_clip_turns_it_and_lets_paper_fly()
    {
        var card = Open<ToolkitMotion>().cards[0];
        Host.Tap(card.Node);
        Host.RunUntil(() => card.paper.IsPlaying);
        Assert.IsType<SlotFace>(card.picture.Sprite!.Picture);
        Host.RunUntil(() => !card.paper.IsPlaying);
    }
}

using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>An element that is shown and hidden either at once or by growing and shrinking.</summary>
public sealed class UIPopInElement : Component
{
    const float Seconds = 0.24f;

    static readonly Clip showClip = Clip.Of("pops in", Seconds).Scale("Content", 0.4f, 1, Ease.OutBack).Fade("Content", 0, 1, until: Seconds / 2);
    static readonly Clip hideClip = Clip.Of("pops out", Seconds).Scale("Content", 1, 0.4f).Fade("Content", 1, 0).Hide("Content", Seconds);

    public Node content = null!;
    public Group fade = null!;
    public ClipPlayer player = null!;

    public bool IsShown { get; private set; }

    public static UIPopInElement Build(Node node) => node.Add<UIPopInElement>(element =>
    {
        element.content = node.Fill(name: "Content");
        (element.fade, element.player) = (element.content.Add<Group>(), node.Add<ClipPlayer>());
    });

    public void Set(bool show)
    {
        player.Stop();
        content.SetActive(IsShown = show);
        (content.Rect.Scale, fade.Alpha) = (Vector3.One, 1);
    }

    /// <summary>Returns a wait for the animation's end. Nothing is played if the element is in that state already.</summary>
    public Wait Animate(bool show)
    {
        if (show != IsShown)
        {
            IsShown = show;
            content.SetActive(true);
            fade.Alpha = show ? 0 : 1;
            player.Play(show ? showClip : hideClip);
        }

        return Wait.Until(() => !player.IsPlaying);
    }
}

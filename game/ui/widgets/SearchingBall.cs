using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>The connection spinner: a rotating ball inside a ring of lights. A red cross replaces both after a failure.</summary>
public sealed class SearchingBall : Component
{
    const float SecondsPerMark = 0.15f;
    const float SecondsPerTurn = 3;

    public Image ring = null!;
    public Node ball = null!;
    public Node failure = null!;

    float passed;

    public bool IsSearching
    {
        get;
        set
        {
            field = value;
            ring.Node.SetActive(value);
            ball.SetActive(value);
            failure.SetActive(!value);
        }
    }

    /// <summary>Builds the spinner in a square with sides of <paramref name="size"/>.</summary>
    public static SearchingBall Build(Node parent, float x, float y, float size)
    {
        var node = parent.At(x, y, size, size, "Searching");
        var ring = node.Fill(name: "Ring").Show(new ConnectionRing(0));
        var ball = node.Middle(size * 0.508f, size * 0.32f, name: "Ball");
        ball.Show(new Ball(-28));
        var failure = node.Middle(size * 0.9f, size * 0.9f, name: "Failure").Show(new EnamelPin("close", PinScheme.Attack)).Node;
        return node.Add<SearchingBall>(made => (made.ring, made.ball, made.failure, made.IsSearching) = (ring, ball, failure, true));
    }

    /// <summary>Builds the top of a connection popup: the spinner, centred, with a title below it.</summary>
    public static SearchingBall BuildWithTitle(Node panel, [Names(NamesAttribute.Text)] string titleId)
    {
        const float size = 260;
        var ball = Build(panel, (panel.Rect.Width - size) / 2, 44, size);
        panel.Label(titleId, Styles.Title.Sized(72).Centred(), 30, 342, panel.Rect.Width - 60).Shadow(Palette.Night.Fade(0.8f), 4);
        return ball;
    }

    protected override void OnUpdate()
    {
        if (!IsSearching)
            return;
        passed += Time.UnscaledDelta;
        ring.Sprite = new ConnectionRing((int)(passed / SecondsPerMark) % 10);
        ball.Rect.Rotation = new Vector3(0, 0, -360 * passed / SecondsPerTurn);
    }
}

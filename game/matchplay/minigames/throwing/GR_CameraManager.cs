using System.Numerics;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>The cameras of the throw. They draw nothing: they convert between the flat screen and the space in which the ball flies.</summary>
public sealed class GR_CameraManager : BaseManager
{
    /// <summary>How far the thrower stands from the resting camera.</summary>
    public const float ThrowerDistance = 16.5f;

    const float FieldOfView = 40;

    static readonly Clip enters = Clip.Of("CameraMinigame@Enter", 0.8f).Depth("", 4.5f, 0, Ease.OutCubic);

    static readonly Clip follows = Clip.Of("CameraMinigame@Throw", 1.3f)
        .Depth("", 0, 2, Ease.Sine, 0, 0.55f)
        .Depth("", 2, 0, Ease.Sine, 0.6f);

    /// <summary>The perspective camera. It rests at the origin and never turns.</summary>
    public Camera cam = null!;

    public Camera foregroundCam = null!;
    public ClipPlayer camAnim = null!;

    public static void AddTo(Node node) => node.Add<GR_CameraManager>(manager =>
    {
        var rig = node.Child("Camera");
        manager.cam = rig.Add<Camera>(camera => (camera.FieldOfView, camera.Enabled) = (FieldOfView, false));
        manager.camAnim = rig.Add<ClipPlayer>(player => player.Clip = enters);
        manager.foregroundCam = node.Child("Foreground camera").Add<Camera>(camera => camera.Enabled = false);
    });

    /// <summary>The point in space, at a distance from the camera, that lies behind a point of the screen.</summary>
    public Vector3 GetThrowDestination(Vector3 position, float distance) => cam.Rect.World + distance * Vector3.Normalize(RestingPoint(position, 1));

    /// <summary>The point in space, at a depth, that the resting camera shows at a point of the screen.</summary>
    public Vector3 RestingPoint(Vector3 position, float depth) => cam.ToWorld(foregroundCam.ToScreen(position) with { Z = depth }) - cam.Rect.World;

    /// <summary>Places a node where a point in space appears. At the thrower's distance it has the given scale.</summary>
    public void Project(NodeRect rect, Vector3 point, float scale)
    {
        var seen = cam.ToScreen(point);
        rect.World = foregroundCam.ToWorld(seen with { Z = 0 });
        rect.Scale = new Vector3(new Vector2(scale * ThrowerDistance / seen.Z), 1);
    }

    public void PlayMinigameEnterAnim()
    {
        camAnim.Rewind();
        camAnim.Play(enters);
    }

    public void PlayMinigameThrowAnim() => camAnim.Play(follows);
}

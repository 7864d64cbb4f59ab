namespace Gridora.Engine;

/// <summary>
/// An image in 3D space. When it is not under a canvas, the perspective camera draws it behind all canvases, far to near. Position, depth,
/// rotation and scale are its node's.
/// </summary>
public sealed class SpacePicture : Image;

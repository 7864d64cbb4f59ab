namespace Gridora.Engine;

/// <summary>
/// A picture that stands in space. Under no canvas the perspective camera draws it, behind all canvases: what is far away
/// first. Place, depth, turn and scale are its node's.
/// </summary>
public sealed class SpacePicture : Image;

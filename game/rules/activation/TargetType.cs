/*
 * Selects what Target.Activate switches: SCENE_OBJECT uses the target's SceneObject, the other
 * values its Component.
 */
namespace Gridora.Rules;

public enum TargetType
{
    SCENE_OBJECT,
    COMPONENT,
    BUTTON,
    EXTENDED_BUTTON,
}

using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rules;

/// <summary>An element that an activation rule switches. One that is missing, or not of the stated type, is left unchanged.</summary>
[Data]
public sealed record Target(TargetType ElementType, Node? SceneObject = null, Component? Component = null)
{
    public void Activate(bool value)
    {
        if (ElementType == TargetType.SCENE_OBJECT ? !SceneObject.Alive() : !Component.Alive())
            return;
        switch (ElementType, Component)
        {
            case (TargetType.SCENE_OBJECT, _):
                SceneObject!.SetActive(value);
                break;
            case (TargetType.COMPONENT, { } component):
                component.Enabled = value;
                break;
            case (TargetType.BUTTON, UIButtonWrapper button):
                button.Interactable = value;
                break;
            case (TargetType.EXTENDED_BUTTON, UIExtendedButton button):
                button.Interactable = value;
                break;
        }
    }
}

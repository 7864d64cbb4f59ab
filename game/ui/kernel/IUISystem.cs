namespace Gridora.Ui;

/// <summary>Manages the screens of one kind on behalf of <see cref="UIManager"/>.</summary>
public interface IUISystem
{
    event Action<UIObject>? ObjectShown;

    event Action<UIObject>? ObjectHidden;

    /// <summary>The system with the highest priority receives the back key first.</summary>
    int BackButtonPriority { get; }

    T? TryGet<T>() where T : UIObject;

    T? Get<T>() where T : UIObject;

    T? Show<T>(bool withAnimation) where T : UIObject;

    T? Hide<T>(bool withAnimation) where T : UIObject;

    void HideAll<T>() where T : UIObject;

    bool HandlesTypeOf<T>() where T : UIObject;

    /// <summary>Returns whether the key was handled.</summary>
    bool OnBackButton();

    void OnUpdate();

    void OnAfterUpdate();
}

namespace Gridora.Ui;

/// <summary>The screens of one kind, as the manager drives them.</summary>
public interface IUISystem
{
    event Action<UIObject>? ObjectShown;

    event Action<UIObject>? ObjectHidden;

    /// <summary>Who gets the back key first.</summary>
    int BackButtonPriority { get; }

    T? TryGet<T>() where T : UIObject;

    T? Get<T>() where T : UIObject;

    T? Show<T>(bool withAnimation) where T : UIObject;

    T? Hide<T>(bool withAnimation) where T : UIObject;

    void HideAll<T>() where T : UIObject;

    bool HandlesTypeOf<T>() where T : UIObject;

    /// <summary>Whether the key has done something.</summary>
    bool OnBackButton();

    void OnUpdate();

    void OnAfterUpdate();
}

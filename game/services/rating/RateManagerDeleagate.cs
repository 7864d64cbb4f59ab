namespace Gridora.Services;

/// <summary>The listener of a <see cref="RateImplementation"/>. It is called on the main thread.</summary>
public interface RateManagerDeleagate
{
    RateSettings GetSettings();

    void PopupWillAppearBehaviour();

    void PopupDidAppearBehaviour();

    void PopupWillDisappearBehaviour();

    void PopupDidDisappearBehaviour();
}

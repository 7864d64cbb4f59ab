using System.Collections;
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Covers an element while it loads, for a minimum time so that it does not flicker. It can also show a short message. The back key
/// is ignored while a panel is loading.
/// </summary>
public sealed class UILoadingPanel : Component
{
    public enum LoadingType { SPINNER, BALL_ANIMATION }

    const float rotationSpeed = 150;

    static UILoadingPanel() => Statics.OnReset(() => IsLoadingEnabled = false);

    public Node? loadingSpinner;
    public Node? panel;
    public LocalizedRichText? description;
    public Node? loadingBall;
    public ClipPlayer? anim;
    public LocalizedRichText? ballConnecting;
    public bool loadWaitTimeEnabled;
    public float fixedLoadTime = 0.4f;

    /// <summary>The timeout in seconds; 0 means no timeout.</summary>
    public float maxLoadTime;

    LoadingType selectedType;
    Action? onLoadingEnded;
    bool isLoading;
    Routine? loadCoroutine;
    Routine? textCoroutine;

    /// <summary>The state most recently requested on any panel.</summary>
    public static bool IsLoadingEnabled { get; private set; }

    public bool IsLoading => loadCoroutine is not null;

    /// <summary>Starts or stops loading. The callback runs once the panel is hidden.</summary>
    public void EnableLoading(bool enable, LoadingType loadingType = LoadingType.SPINNER, Action? callback = null)
    {
        selectedType = loadingType;
        isLoading = IsLoadingEnabled = enable;
        if (!enable || IsLoading)
            return;
        onLoadingEnded = callback;
        if (IsOn)
            loadCoroutine = StartRoutine(Load());
        else
            End();
    }

    /// <summary>Stops immediately, ignoring the minimum display time.</summary>
    public void ForceStop()
    {
        StopAllParts();
        End();
    }

    /// <summary>Runs or freezes the ball.</summary>
    public void EnableAnimator(bool enable) => anim?.Speed = enable ? 1 : 0;

    /// <summary>Shows a text in place of the icon for some seconds.</summary>
    public void EnableText(float duration, string text, bool isLocalized)
    {
        StopAllParts();
        textCoroutine = StartRoutine(ShowText(duration, text, isLocalized));
    }

    protected override void OnCreated()
    {
        ShowIcon(false);
        description?.Node.SetActive(false);
        panel?.SetActive(false);
    }

    protected override void OnDisabled()
    {
        StopAllParts();
        IsLoadingEnabled = false;
    }

    IEnumerator Load()
    {
        if (selectedType == LoadingType.BALL_ANIMATION)
        {
            ShowCaption();
            EnableAnimator(true);
        }

        if (loadWaitTimeEnabled)
            yield return Wait.Seconds(Databases.GetSetting<GenericSettings>().LoadWaitTime);
        panel?.SetActive(true);
        description?.Node.SetActive(false);
        ShowIcon(true);
        for (var elapsed = 0f; elapsed < fixedLoadTime || isLoading; elapsed += Time.Delta)
        {
            if (maxLoadTime > 0 && elapsed > Math.Max(maxLoadTime, fixedLoadTime))
                break;
            if (selectedType == LoadingType.SPINNER)
                Turn();
            yield return null;
        }

        ShowIcon(false);
        panel?.SetActive(false);
        loadCoroutine = null;
        End();
    }

    IEnumerator ShowText(float duration, string text, bool isLocalized)
    {
        panel?.SetActive(true);
        if (isLocalized)
            description?.SetLocalizationId(text);
        else
            description?.Text = text;
        description?.Node.SetActive(true);
        yield return Wait.Seconds(duration);
        description?.Node.SetActive(false);
        panel?.SetActive(false);
        textCoroutine = null;
    }

    void ShowCaption()
    {
        if (Managers.Get<ITexts>() is null)
            ballConnecting?.Text = "Connecting...";
        else
            ballConnecting?.SetLocalizationId("connecting_label");
    }

    void Turn()
    {
        if (loadingSpinner is not null)
            loadingSpinner.Rect.Rotation -= new Vector3(0, 0, Time.Delta * rotationSpeed);
    }

    void ShowIcon(bool show)
    {
        loadingSpinner?.SetActive(show && selectedType == LoadingType.SPINNER);
        loadingBall?.SetActive(show && selectedType == LoadingType.BALL_ANIMATION);
    }

    void StopAllParts()
    {
        if (loadCoroutine is null && textCoroutine is null)
            return;
        Stop(loadCoroutine);
        Stop(textCoroutine);
        loadCoroutine = textCoroutine = null;
        ShowIcon(false);
        description?.Node.SetActive(false);
        panel?.SetActive(false);
    }

    void End()
    {
        // After a timeout, the back key would stay blocked otherwise.
        IsLoadingEnabled &= !isLoading;
        isLoading = false;
        var ended = onLoadingEnded;
        onLoadingEnded = null;
        ended?.Invoke();
    }
}

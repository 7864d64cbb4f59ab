/*
 * Cycles the dots in OnUpdate while isWaiting is set. SetLabel does not clear that flag, so call
 * DisableLoading first, then SetLabel; in the reverse order the new text is erased.
 */
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A text that shows moving dots until it is known.</summary>
public sealed class UILoadableLabel : UIModule
{
    const float DOTS_UPDATE_INTERVAL = 1;
    const int MAX_DOTS_NUMBER = 3;

    LocalizedRichText? label;
    float startTime;
    bool isWaiting;
    int count;

    public LocalizedRichText? Label => label ??= Get<LocalizedRichText>();

    public void EnableLoading()
    {
        isWaiting = true;
        // Starts with three dots; the next steps are 3 % 3 + 1 = 1, then 2, then 3 again.
        ShowDots(MAX_DOTS_NUMBER);
    }

    public void DisableLoading()
    {
        isWaiting = false;
        Label?.Text = "";
    }

    public void SetLabel(string value, bool isLocalization)
    {
        if (isLocalization)
            Label?.SetLocalizationId(value, clearReplaceConfs: false, forceLocalizeNow: true);
        else
            Label?.Text = value;
    }

    protected override void OnUpdate()
    {
        if (isWaiting && Time.Now - startTime > DOTS_UPDATE_INTERVAL)
            ShowDots(count % MAX_DOTS_NUMBER + 1);
    }

    void ShowDots(int number)
    {
        (count, startTime) = (number, Time.Now);
        Label?.Text = new string('.', number);
    }
}

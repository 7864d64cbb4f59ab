using Gridora.Engine;

namespace Gridora.Chat;

/// <summary>What was last measured of the on-screen keyboard, so that the chat can move before the keyboard reports its height.</summary>
static class KeyboardMetrics
{
    const string HeightKey = "DeviceKeyboardHeight";
    const string OpenTimeKey = "DeviceKeyboardOpenTime";
    const string CloseTimeKey = "DeviceKeyboardCloseTime";

    /// <summary>A longer time means that the keyboard was opened or closed for another field.</summary>
    static readonly TimeSpan longestAnimation = TimeSpan.FromSeconds(2);

    /// <summary>In pixels; 0 if never measured.</summary>
    public static int Height
    {
        get => Preferences.GetInt(HeightKey);
        set => Preferences.SetInt(HeightKey, value);
    }

    public static float Seconds(bool opening, float otherwise) => Preferences.GetFloat(opening ? OpenTimeKey : CloseTimeKey, otherwise);

    public static void SaveTime(bool opening, TimeSpan time)
    {
        if (time >= TimeSpan.Zero && time <= longestAnimation)
            Preferences.SetFloat(opening ? OpenTimeKey : CloseTimeKey, (float)time.TotalSeconds);
    }

    /// <summary>The progress of an animation, from 0 to 1.</summary>
    public static float Progress(float elapsed, float duration) => elapsed < duration ? elapsed / duration : 1;
}

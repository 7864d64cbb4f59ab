using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Plays the sounds of pages, popups and buttons, and those that features map to their events.</summary>
public sealed class AudioIntegration : Component
{
    readonly List<Action> unsubscribe = [];

    /// <summary>Plays a sound whenever the event is raised on the event bus.</summary>
    public void On(Enum name, Func<SoundCue> sound)
    {
        void Play() => PlaySound(sound());
        VXEventDispatcher.Get().Subscribe(name, Play);
        unsubscribe.Add(() => VXEventDispatcher.Get().Unsubscribe(name, Play));
    }

    /// <summary>Plays a sound for an event with a payload. The callback returns null to play nothing.</summary>
    public void On<T>(Enum name, Func<T, SoundCue?> sound)
    {
        void Play(T value) => PlaySound(sound(value) ?? default);
        VXEventDispatcher.Get().Subscribe<T>(name, Play);
        unsubscribe.Add(() => VXEventDispatcher.Get().Unsubscribe<T>(name, Play));
    }

    public void PlaySound([Names(NamesAttribute.Sound)] string name, float volume, float pitch) =>
        Managers.Get<AudioManager>()?.PlaySound(name, volume, pitch);

    /// <summary>Plays the default button sound, for a control that does not raise the button event.</summary>
    public void PlayClick() => PlaySound(SoundTable.Click);

    public void PlaySoundDelayed(float delay, [Names(NamesAttribute.Sound)] string name, float volume, float pitch) =>
        StartRoutine(PlayLater(delay, new SoundCue(name, volume, pitch)));

    /// <summary>Whether any of the named sounds is playing.</summary>
    public static bool IsPlayingSound(params string[] names) => names.Any(name => name.Length > 0 && Audio.IsPlayingSound(name));

    protected override void OnStarted()
    {
        UIWrapper.OnPageShown += OnPageShown;
        UIWrapper.OnPageHidden += OnPageHidden;
        UIWrapper.OnPopupShown += OnPopupShown;
        ExtendedButtonEventContainer.OnButtonClick += OnButtonClick;
        On(ClickSoundLegacy.Event.OnButtonClick, () => SoundTable.Click);
    }

    protected override void OnDisabled()
    {
        UIWrapper.OnPageShown -= OnPageShown;
        UIWrapper.OnPageHidden -= OnPageHidden;
        UIWrapper.OnPopupShown -= OnPopupShown;
        ExtendedButtonEventContainer.OnButtonClick -= OnButtonClick;
        unsubscribe.ForEach(end => end());
        unsubscribe.Clear();
    }

    void PlaySound(SoundCue cue) => PlaySound(cue.Name ?? "", cue.Volume, cue.Pitch);

    IEnumerator PlayLater(float delay, SoundCue cue)
    {
        yield return Wait.Seconds(delay);
        PlaySound(cue);
    }

    void OnPageShown(UIPage page) => PlaySound(page.showSoundName, 1, 1);

    void OnPageHidden(UIPage page) => PlaySound(page.hideSoundName, 1, 1);

    void OnPopupShown(UIPopup? popup)
    {
        if (popup is { soundName.Length: > 0 })
            PlaySound(popup.OpeningSound);
    }

    void OnButtonClick(Node? button)
    {
        if (button is not { ActiveSelf: true })
            return;
        var own = button.Get<ButtonClickSoundContainer>();
        PlaySound(own?.soundName ?? SoundTable.Click.Name, own is { overrideVolume: true } ? own.volume : SoundTable.Click.Volume, 1);
    }
}

/// <summary>Base class for components that add a feature's custom sound logic.</summary>
public abstract class AudioIntegrationModule : Component
{
    public AudioIntegration audioIntegration = null!;
}

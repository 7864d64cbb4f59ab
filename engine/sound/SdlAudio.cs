using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Gridora.Engine;

/// <summary>The system's audio device. While there is none, playback continues silently, driven by the clock.</summary>
sealed unsafe class SdlAudio : IAudioDevice, IDisposable
{
    const double RetrySeconds = 60;

    readonly SilentAudio silent = new();
    Task pending = Task.CompletedTask;
    GCHandle self;
    AudioFill? fill;
    float[] buffer = new float[2 * 1024];
    SDL_AudioDeviceID[] failedDevices = [];
    SDL_AudioStream* stream;
    double nextRetry;
    bool? isAvailable;
    bool isOn, paused;

    /// <summary>SDL's own pause keeps the device's thread running.</summary>
    public bool Paused
    {
        set
        {
            if (paused == value)
                return;
            paused = value;
            if (isOn)
                InBackground(paused ? Close : Open);
        }
    }

    public void Start(AudioFill fill)
    {
        this.fill = fill;
        isOn = true;
        // SDL requires the main thread for this.
        isAvailable ??= SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!paused)
            InBackground(Open);
    }

    public void Stop()
    {
        isOn = false;
        InBackground(Close);
    }

    /// <summary>Advances the silent fallback to a time in seconds, and tries a device again that another program may have released.</summary>
    public void AdvanceTo(double now)
    {
        silent.AdvanceTo(now, paused);
        if (now < nextRetry)
            return;
        nextRetry = now + RetrySeconds;
        failedDevices = [];
        if (isOn && !paused && stream == null)
            InBackground(Open);
    }

    public void Dispose()
    {
        Stop();
        pending.Wait();
    }

    /// <summary>Opening or closing a device can take a tenth of a second, which would hold up a frame.</summary>
    void InBackground(Action action) => pending = pending.ContinueWith(_ => action(), TaskScheduler.Default);

    void Open()
    {
        var devices = GetDevices();
        // A system library prints errors to the terminal when this fails, so it is repeated only after a device has been added, or once a minute.
        if (stream == null && isAvailable == true && devices.Except(failedDevices).Any())
        {
            if (!self.IsAllocated)
                self = GCHandle.Alloc(this);
            var form = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = IAudioDevice.Rate };
            stream = SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &OnNeeded, GCHandle.ToIntPtr(self));
            if (stream == null)
                failedDevices = devices;
        }
        if (stream == null)
        {
            silent.Start(fill!);
            return;
        }
        silent.Stop();
        SDL3.SDL_ResumeAudioStreamDevice(stream);
    }

    void Close()
    {
        silent.Stop();
        if (stream != null)
            SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
        if (self.IsAllocated)
            self.Free();
    }

    static SDL_AudioDeviceID[] GetDevices()
    {
        using var devices = SDL3.SDL_GetAudioPlaybackDevices();
        return devices is null ? [] : [.. Enumerable.Range(0, devices.Count).Select(i => devices[i])];
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnNeeded(nint self, SDL_AudioStream* stream, int bytes, int total) => ((SdlAudio)GCHandle.FromIntPtr(self).Target!).Fill(bytes);

    void Fill(int bytes)
    {
        var floats = bytes / sizeof(float);
        if (buffer.Length < floats)
            buffer = new float[floats];
        fill!(buffer.AsSpan(0, floats));
        fixed (float* data = buffer)
            SDL3.SDL_PutAudioStreamData(stream, (nint)data, bytes);
    }
}

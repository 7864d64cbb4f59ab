using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Gridora.Engine;

/// <summary>The system's audio device. If there is none, playback continues silently, driven by the clock.</summary>
sealed unsafe class SdlAudio : IAudioDevice, IDisposable
{
    readonly SilentAudio silent = new();
    GCHandle self;
    AudioFill? fill;
    float[] buffer = new float[2 * 1024];
    SDL_AudioStream* stream;
    bool paused;

    public bool Paused
    {
        set
        {
            if (paused == value)
                return;
            paused = value;
            if (stream == null)
                return;
            if (paused)
                SDL3.SDL_PauseAudioStreamDevice(stream);
            else
                SDL3.SDL_ResumeAudioStreamDevice(stream);
        }
    }

    public void Start(AudioFill fill)
    {
        this.fill = fill;
        if (!SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            silent.Start(fill);
            return;
        }
        self = GCHandle.Alloc(this);
        var form = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = IAudioDevice.Rate };
        stream = SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &OnNeeded, GCHandle.ToIntPtr(self));
        if (stream == null)
            silent.Start(fill);
        else if (!paused)
            SDL3.SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Advances the silent fallback to a time in seconds.</summary>
    public void AdvanceTo(double now) => silent.AdvanceTo(now, paused);

    public void Dispose()
    {
        if (stream != null)
            SDL3.SDL_DestroyAudioStream(stream);
        if (self.IsAllocated)
            self.Free();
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

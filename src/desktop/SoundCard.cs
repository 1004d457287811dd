using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using SDL;
using static SDL.SDL3;

namespace QuorrinWorld.Desktop;

/// <summary>Plays the mixer's output. Without a sound card it opens SDL's silent driver, so game code has no special case.</summary>
public sealed unsafe class SoundCard : IDisposable
{
    /// <summary>About a hundredth of a second: a tap must sound while the finger is still down.</summary>
    const string FramesAtOnce = "512";

    const int FramesMixed = 256;

    readonly GCHandle mixer;
    readonly SDL_AudioStream* stream;

    public SoundCard(Mixer mixer)
    {
        this.mixer = GCHandle.Alloc(mixer);
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, FramesAtOnce);
        stream = Open();
        if (stream == null)
        {
            // Of all the libraries that it has tried, SDL names the last
            var isReady = !OperatingSystem.IsLinux() || NativeLibrary.TryLoad("libasound.so.2", out _);
            Log.Error($"no sound card: {(isReady ? SDL_GetError() : "install libasound2")}");
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
            stream = Open();
        }
        Resume();
    }

    public void Pause()
    {
        if (stream != null) SDL_PauseAudioStreamDevice(stream);
    }

    public void Resume()
    {
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
    }

    SDL_AudioStream* Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.SampleRate };
        var opened = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Feed, GCHandle.ToIntPtr(mixer));
        if (opened == null) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return opened;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(IntPtr mixer, SDL_AudioStream* stream, int bytesWanted, int _)
    {
        var samples = stackalloc float[FramesMixed * 2];
        for (var left = bytesWanted; left > 0; left -= FramesMixed * 2 * sizeof(float))
        {
            ((Mixer)GCHandle.FromIntPtr(mixer).Target!).Fill(new Span<float>(samples, FramesMixed * 2));
            SDL_PutAudioStreamData(stream, (IntPtr)samples, FramesMixed * 2 * sizeof(float));
        }
    }

    public void Dispose()
    {
        if (stream != null)
        {
            SDL_DestroyAudioStream(stream);    // waits until nobody feeds it any more
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        mixer.Free();
    }
}

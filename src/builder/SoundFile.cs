using NVorbis;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Decodes a new or changed sound file once, to find damage, and copies the file into the built folder.</summary>
static class SoundFile
{
    /// <summary>"step-2" has a name of its own, and is one of the takes of "step".</summary>
    public static string[] Addresses(ContentFile file)
    {
        var withoutNumber = file.Address.TrimEnd([.. "0123456789"]);
        var isTake = withoutNumber != file.Address && withoutNumber.EndsWith('-');
        return isTake ? [file.Address, withoutNumber[..^1]] : [file.Address];
    }

    public static void Take(ContentFolder content, ContentFile file, string soundsFolder, Faults faults)
    {
        var target = new FileInfo(Path.Combine(soundsFolder, file.Path));
        if (target.Exists && target.Length == file.Length && target.LastWriteTimeUtc == file.Changed) return;
        try
        {
            SoundClip.Read(file.Address, File.ReadAllBytes(content.FullPath(file)));
            if (file.Ending == ".ogg") DecodeWhole(content.FullPath(file));
            target.Directory!.Create();
            File.Copy(content.FullPath(file), target.FullName, overwrite: true);
            File.SetLastWriteTimeUtc(target.FullName, file.Changed);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or ArgumentException or InvalidOperationException)
        {
            faults.Add(file.Path, 0, $"the sound is damaged, render or record it again: {fault.Message}");
        }
    }

    /// <summary>A truncated file still has its full length in the header, so only decoding finds the damage.</summary>
    static void DecodeWhole(string file)
    {
        using var sound = new VorbisReader(file);
        var samples = new float[sound.Channels * 4096];
        long heard = 0;
        while (sound.ReadSamples(samples, 0, samples.Length) is var read and > 0) heard += read;
        if (heard < sound.TotalSamples * sound.Channels) throw new InvalidDataException("it breaks off");
    }
}

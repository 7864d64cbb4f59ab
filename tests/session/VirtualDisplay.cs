using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>An Xvfb display. Each instance takes a free display number.</summary>
public sealed class VirtualDisplay : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("gridora-display-").FullName;
    readonly Process server;

    public VirtualDisplay()
    {
        string[] options = ["-displayfd", "1", "-screen", "0", "1100x1100x24", "-nolisten", "tcp", "-noreset", "-fbdir", folder];
        server = Process.Start(new ProcessStartInfo("Xvfb", options) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        server.ErrorDataReceived += (_, _) => { };
        server.BeginErrorReadLine();
        // With -displayfd, Xvfb prints the number that it chose once it is ready.
        Name = ":" + (server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb did not start"));
    }

    public string Name { get; }

    /// <summary>Writes what is on the display into a PNG file.</summary>
    public void Shot(string file)
    {
        using var pixels = Pixels();
        using var data = pixels.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>Whether a row of pixels is black. The row lies above the mouse cursor, which appears before any window.</summary>
    public bool IsBlack
    {
        get
        {
            using var dump = File.OpenRead(Path.Combine(folder, "Xvfb_screen0"));
            Span<byte> line = stackalloc byte[4096];
            dump.Position = dump.Length / 4;
            dump.ReadExactly(line);
            return !line.ContainsAnyExcept((byte)0, (byte)255);
        }
    }

    /// <summary>Reads the frame buffer from Xvfb's XWD file: a header of integers, a colour map, the pixels.</summary>
    public SKBitmap Pixels()
    {
        var dump = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
        int Head(int place) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(place * 4));
        var (width, height, rowBytes, start) = (Head(4), Head(5), Head(12), Head(0) + Head(19) * 12);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        for (var y = 0; y < height; y++)
            dump.AsSpan(start + y * rowBytes, width * 4).CopyTo(bitmap.GetPixelSpan()[(y * bitmap.RowBytes)..]);
        return bitmap;
    }

    /// <summary>Runs xdotool on this display and returns its output.</summary>
    public string Xdotool(params string[] arguments)
    {
        var start = new ProcessStartInfo("xdotool", arguments) { RedirectStandardOutput = true, Environment = { ["DISPLAY"] = Name } };
        using var tool = Process.Start(start)!;
        // With --sync it waits for ever, for example for the window of a program that has crashed. Its output fits into the pipe.
        if (!tool.WaitForExit(TimeSpan.FromMinutes(1)))
        {
            tool.Kill();
            throw new TimeoutException($"xdotool {string.Join(' ', arguments)} does not end");
        }

        return tool.ExitCode == 0 ? tool.StandardOutput.ReadToEnd() : throw new InvalidOperationException($"xdotool {string.Join(' ', arguments)} failed");
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, true);
    }
}

using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>A display that nobody sees, for windows of the real program.</summary>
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
        // It takes a free number and tells it once it is ready.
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

    /// <summary>Whether a line across the display is black. It lies above the mouse, which comes before any picture.</summary>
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

    /// <summary>What is on the display. Xvfb keeps it in a file: a head of whole numbers, the colours, the pixels.</summary>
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

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, true);
    }
}

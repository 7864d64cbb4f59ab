using Gridora.Config;
using Gridora.Engine;
using Gridora.Tests.Core;

namespace Gridora.Tests.Config;

public class FontFallbackTest : CoreTest
{
    [Fact]
    public void Startup_waits_for_system_fonts_and_uses_only_regular_ones()
    {
        var font = Directory.GetFiles(Path.Combine(Files.Shipped, "fonts"), "*.ttf")[0];
        foreach (var name in new[] { "NotoSansThai-Regular", "NotoNaskhArabic-Regular", "NotoSans-Bold", "NotoSansUI-Regular", "Other-Regular", "Other-TC" })
            File.Copy(font, Path.Combine(Data, name + ".ttf"));
        Fonts.InstalledFolders.Add(Data);
        var completed = false;
        var fonts = Make<GR_FontFallback>(f => f.OnSetupCompleted = _ => completed = true);
        fonts.fallbacks.AddRange([new("Other", "") { WhiteList = ["", "tc"] }, new("Other") { Platform = FontFallbackData.DevicePlatform.iOS }]);
        Host.Steps(7, 0.1f);
        Assert.False(completed);
        Host.Steps(4, 0.1f);
        Assert.True(completed);
        // A second run adds no font twice.
        fonts.ApplyFallbacks();
        Host.Steps(2);
        Assert.Equal(
            ["NotoNaskhArabic-Regular", "NotoSansThai-Regular", "Other-TC"],
            Fonts.Fallback.Select(f => f.File).Where(f => f.StartsWith(Data)).Select(Path.GetFileNameWithoutExtension).Order());
    }
}

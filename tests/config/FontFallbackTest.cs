/*
 * Checks which installed fonts become fallbacks at startup and when the setup reports completion.
 * Copies of one font under different names are placed in an installed folder, so the file name
 * alone decides the choice.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Tests.Core;

namespace Gridora.Tests.Config;

public class FontFallbackTest : CoreTest
{
    [Fact]
    public void Startup_waits_for_system_fonts_and_uses_only_regular_ones_and_emoji()
    {
        var font = Directory.GetFiles(Path.Combine(Files.Shipped, "fonts"), "*.ttf")[0];
        string[] names =
        [
            "NotoSansThai-Regular", "NotoSansThai-ExtraLight", "NotoSansThai-CondensedBlack", "NotoNaskhArabic-Regular", "NotoSans-Bold",
            "NotoSansUI-Regular", "Other-Regular", "Other-TC", "Noto-COLRv1",
        ];
        foreach (var name in names)
            File.Copy(font, Path.Combine(Data, name + ".ttf"));
        Fonts.InstalledFolders.Add(Data);
        var completed = false;
        var fonts = Make<GR_FontFallback>(f => f.OnSetupCompleted = _ => completed = true);
        // The first entry accepts only names on its list, which lets Other-TC in and keeps
        // Other-Regular out. The second is meant for another platform.
        fonts.fallbacks.AddRange([new("Other", "") { WhiteList = ["", "tc"] }, new("Other") { Platform = FontFallbackData.DevicePlatform.iOS }]);
        // Setup is still waiting after 0.7 seconds and done by 1.1 seconds.
        Host.Steps(7, 0.1f);
        Assert.False(completed);
        Host.Steps(4, 0.1f);
        Assert.True(completed);
        // A second run adds no font twice.
        fonts.ApplyFallbacks();
        Host.Steps(2);
        Assert.Equal(Path.Combine(Data, "Noto-COLRv1.ttf"), Fonts.Emoji?.File);
        // Fonts outside the test folder are ignored, and sorting makes the result independent of
        // the search order.
        Assert.Equal(
            ["NotoNaskhArabic-Regular", "NotoSansThai-Regular", "Other-TC"],
            Fonts.Fallback.Select(f => f.File).Where(f => f.StartsWith(Data)).Select(Path.GetFileNameWithoutExtension).Order());
    }
}

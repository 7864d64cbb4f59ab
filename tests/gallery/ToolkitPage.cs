using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Gallery;

/// <summary>Base class of the pages that demonstrate the UI toolkit without any game logic.</summary>
abstract class ToolkitPage : UIPage
{
    public override BaseState MacroState => new MenuState();
}

sealed class ToolkitSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<ToolkitTexts>(),
        ScreenSample.Page<ToolkitButtons>(),
        ScreenSample.Page<ToolkitList>(),
        ScreenSample.Page<ToolkitMotion>(),
        ScreenSample.Page<ToolkitLooks>(),
    ];
}

static class ToolkitParts
{
    /// <summary>The area between header and footer, 1016 units wide.</summary>
    public static Node ContentArea(this Node page) => page.Column().Fill(32, 176, 32, 196, "Content");

    /// <summary>Sets literal text that is not in any language file.</summary>
    public static LocalizedRichText WithText(this LocalizedRichText label, string words)
    {
        label.Text = words;
        return label;
    }
}

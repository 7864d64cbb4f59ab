using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Gallery;

/// <summary>Base of the pages that show the toolkit at work, without anything of the game behind them.</summary>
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
    ];
}

static class ToolkitParts
{
    /// <summary>The room between header and footer, 1016 wide.</summary>
    public static Node Exhibits(this Node page) => page.Column().Fill(32, 176, 32, 196, "Exhibits");

    /// <summary>Lets a label show words that are in no language file.</summary>
    public static LocalizedRichText Says(this LocalizedRichText label, string words)
    {
        label.Text = words;
        return label;
    }
}

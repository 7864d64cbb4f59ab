using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The ground that all pages share, which a page that covers it may switch off.</summary>
public sealed class GR_BackgroundManager : BaseManager
{
    public Canvas? Background;

    public void EnableBackground() => Background?.Enabled = true;

    public void DisableBackground() => Background?.Enabled = false;
}

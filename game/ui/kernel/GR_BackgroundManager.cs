using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The background shared by all pages. A page that covers it can disable it.</summary>
public sealed class GR_BackgroundManager : BaseManager
{
    public Canvas? Background;

    public void EnableBackground() => Background?.Enabled = true;

    public void DisableBackground() => Background?.Enabled = false;
}

using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>The screen of the <see cref="NewsBoard"/>.</summary>
public sealed class UINewsBoardPopup : UIArticlesPopup
{
    /// <summary>Set before it is opened. An urgent board opens by itself, so it waits for other popups.</summary>
    public bool IsUrgent { get; set; }

    public override bool CanBeTriggered => !IsUrgent || UIWrapper.CurrentPopup is null;
}

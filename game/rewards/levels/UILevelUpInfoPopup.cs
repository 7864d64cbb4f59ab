using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Explains what levels are for.</summary>
public sealed class UILevelUpInfoPopup : UIPopup;

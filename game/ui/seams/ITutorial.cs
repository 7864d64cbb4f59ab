namespace Gridora.Ui;

/// <summary>What the screens have to know of the tutorial. Its manager is one; without it there is no tutorial.</summary>
public interface ITutorial
{
    bool IsInProgress { get; }

    /// <summary>The short variant: one leads the player by the hand.</summary>
    bool IsMinimalFtueEnabled { get; }

    /// <summary>The variant with the academy's matches.</summary>
    bool IsAcademyEnabled { get; }

    /// <summary>Nobody gets out of the short variant by the back key.</summary>
    bool BlocksBackKey => IsInProgress && IsMinimalFtueEnabled;
}

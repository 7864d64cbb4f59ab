namespace Gridora.Tutorial;

/// <summary>The phase in which the player chooses a name. The team pages wait for it.</summary>
public sealed class GR_EditProfileTutorialPhase : VXTutorialPhase;

public sealed class GR_TeamSelectionTutorialPhase : VXTutorialPhase;

public sealed class GR_NormalMatchTutorialPhase : VXTutorialPhase;

public sealed class GR_TrainingMatchTutorialPhase : VXTutorialPhase;

/// <summary>The end of the academy, in which the real matches are listed but still locked.</summary>
public sealed class GR_LockedMatchTutorialPhase : VXTutorialPhase;

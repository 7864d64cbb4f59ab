namespace Gridora.Player;

/// <summary>The local player's level and experience.</summary>
public sealed class UserSkillData : UserData
{
    public uint Level;

    /// <summary>Counted from the beginning of the level.</summary>
    public ulong Experience;

    /// <summary>The experience before its last change.</summary>
    public ulong OldExperience;
    public ulong OldMaxExperience;

    /// <summary>The experience needed to complete the level.</summary>
    public ulong MaxExperience => MaxExperienceOf(Level);

    public int ExperiencePercent => MaxExperience == 0 ? 0 : (int)Math.Clamp(MathF.Round((float)Experience / MaxExperience * 100), 0, 100);

    public static ulong MaxExperienceOf(uint level) => level * level * 100;

    public override string ToString() => Describe(nameof(Level), nameof(Experience), nameof(MaxExperience));
}

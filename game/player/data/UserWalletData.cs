namespace Gridora.Player;

/// <summary>The local player's currencies.</summary>
public sealed class UserWalletData : UserData
{
    public uint Energy;

    /// <summary>Helmets.</summary>
    public uint Defense;

    /// <summary>Gold.</summary>
    public uint HardCurrency;

    public bool HasEnoughGold(uint amount) => HardCurrency >= amount;

    public bool HasEnoughEnergy(uint amount) => Energy >= amount;

    /// <summary>Deducts energy. Returns false, and changes nothing, if there is not enough.</summary>
    public bool ConsumeEnergy(uint amount)
    {
        if (!HasEnoughEnergy(amount))
            return false;
        Energy -= amount;
        return true;
    }

    public override string ToString() => Describe(nameof(Energy), nameof(Defense), nameof(HardCurrency));
}

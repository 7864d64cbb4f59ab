namespace Gridora.Player;

/// <summary>The goods that the own player holds.</summary>
public sealed class UserWalletData : UserData
{
    public uint Energy;

    /// <summary>Helmets.</summary>
    public uint Defense;

    /// <summary>Gold.</summary>
    public uint HardCurrency;

    public bool HasEnoughGold(uint amount) => HardCurrency >= amount;

    public bool HasEnoughEnergy(uint amount) => Energy >= amount;

    /// <summary>Takes energy away, if there is so much.</summary>
    public bool ConsumeEnergy(uint amount)
    {
        if (!HasEnoughEnergy(amount))
            return false;
        Energy -= amount;
        return true;
    }
}

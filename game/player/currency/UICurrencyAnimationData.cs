namespace Gridora.Player;

/// <summary>The amount that remains to be delivered, divided among the icons.</summary>
public sealed class UICurrencyAnimationData(uint amount, uint items)
{
    readonly uint partialToAdd = amount / items;
    uint restToAdd = amount % items;

    public uint TotalToAdd { get; private set; } = amount;

    public uint CurrencyObjectsNumber => items;

    public int Arrived { get; set; }

    /// <summary>Returns the next icon's share. The first icons each carry one unit of the remainder.</summary>
    public uint TakeShare()
    {
        var share = partialToAdd;
        if (restToAdd > 0)
        {
            restToAdd--;
            share++;
        }

        TotalToAdd -= share;
        return share;
    }
}

namespace Gridora.Player;

/// <summary>What is still to be delivered, shared out among items.</summary>
public sealed class UICurrencyAnimationData(uint amount, uint items)
{
    readonly uint partialToAdd = amount / items;
    uint restToAdd = amount % items;

    public uint TotalToAdd { get; private set; } = amount;

    public uint CurrencyObjectsNumber => items;

    public int Arrived { get; set; }

    /// <summary>The next item's share. The first ones carry one more, until it comes out even.</summary>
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

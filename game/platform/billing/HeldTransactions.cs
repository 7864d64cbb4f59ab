using System.Text.Json;
using Gridora.Connection;
using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>The store's unconsumed purchases. Every change is saved at once, so they survive a crash.</summary>
sealed class HeldTransactions
{
    /// <summary>A receipt is valid only on the server that signed it.</summary>
    readonly string key = "store_transactions" + GameAddresses.ServerId;
    Transaction[] all;

    public HeldTransactions()
    {
        try
        {
            all = JsonSerializer.Deserialize<Transaction[]>(Preferences.GetText(key, "[]")) ?? [];
        }
        catch (JsonException)
        {
            Log.Warning("The store's saved purchases can't be read");
            all = [];
        }
    }

    /// <summary>A snapshot: later changes do not affect it.</summary>
    public Transaction[] All => all;

    /// <summary>Adds or replaces a transaction. Returns false, and changes nothing, if it cannot be saved.</summary>
    public bool Put(Transaction transaction) => Save([.. all.Where(held => held.Token != transaction.Token), transaction]);

    public bool Remove(string token) => Save([.. all.Where(held => held.Token != token)]);

    bool Save(Transaction[] changed)
    {
        Preferences.SetText(key, JsonSerializer.Serialize(changed));
        var isSaved = Preferences.Save();
        if (isSaved)
            all = changed;
        else
            Preferences.SetText(key, JsonSerializer.Serialize(all));
        return isSaved;
    }
}

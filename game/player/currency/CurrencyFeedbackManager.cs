using System.Collections;
using System.Numerics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Player;

/// <summary>
/// Animates currency icons from a reward to their counter. The wallet is updated beforehand; the counters show only what has
/// arrived.
/// </summary>
public sealed class CurrencyFeedbackManager : BaseManager
{
    readonly Dictionary<CurrencyType, ICurrencyFeedbackReceiver> receivers = [];
    readonly List<(CurrencyType Currency, UIHeaderCounter Counter)> popupCounters = [];
    QueuePool<UICurrency>? pool;

    /// <summary>Raised when the first icon of an animation spawns.</summary>
    public event Action<CurrencyType>? OnParticlesSpawnStarted;

    /// <summary>Raised when an icon arrives.</summary>
    public event Action<CurrencyType>? OnCurrencyArrived;

    public event Action? OnAddCurrencyStart;

    /// <summary>Raised when the whole amount of one <c>AddCurrency</c> call has been delivered.</summary>
    public event Action? OnAddCurrencyEnd;

    /// <summary>Raised when no icon is in flight any more.</summary>
    public event Action? OnAllCurrencyCollected;

    public bool AllCurrencyIsCollected => pool is null || pool.GetActiveItems() == 0;

    static CurrencyFeedbackSettings Settings => Databases.GetSetting<CurrencyFeedbackSettings>();

    public static CurrencyType CalculateCurrencyType(string? productId) => productId.ConvertToProduct() switch
    {
        Product.Experience => CurrencyType.Exp,
        Product.Energy => CurrencyType.Energy,
        Product.HardCurrency => CurrencyType.Hard,
        Product.Progression => CurrencyType.Progression,
        Product.Defence => CurrencyType.Defence,
        _ => CurrencyType.None,
    };

    /// <summary>Sets the destination for a currency.</summary>
    public void AddReceiver(CurrencyType currency, ICurrencyFeedbackReceiver receiver) => receivers[currency] = receiver;

    /// <summary>Adds a counter inside a popup. It counts along with the receiver, and is the destination while its popup is on top.</summary>
    public void AddPopupCounter(CurrencyType currency, UIHeaderCounter counter) => popupCounters.Add((currency, counter));

    public void RemovePopupCounter(UIHeaderCounter counter) => popupCounters.RemoveAll(entry => entry.Counter == counter);

    public bool HasOwnCounters(UIPopup? popup) => popupCounters.Exists(entry => entry.Counter.Node.Above<UIPopup>() == popup);

    /// <summary>Starts at a world position, usually that of the reward's picture. Products that are not currencies are ignored.</summary>
    public void AddCurrency(uint amount, string productId, Vector3 startPosition, CurrencyFeedbackType feedbackType, float startAlpha = 1) =>
        AddCurrency(amount, CalculateCurrencyType(productId), startPosition, feedbackType, startAlpha);

    public void AddCurrency(uint amount, CurrencyType currency, Vector3 startPosition, CurrencyFeedbackType feedbackType, float startAlpha = 1)
    {
        if (!receivers.TryGetValue(currency, out var receiver))
            return;
        // Helmets fly only to empty slots.
        if (currency == CurrencyType.Defence)
            amount = Math.Min(amount, (uint)receiver.GetFeedbackReceiverPositions().Count);
        if (amount == 0)
            return;
        var info = Settings.GetCurrencyFeedbackInfo(currency);
        var items = (uint)Math.Clamp(amount, info.MinAmount, info.MaxAmount);
        // Raise this first, because an instant delivery completes synchronously.
        OnAddCurrencyStart?.Invoke();
        StartRoutine(feedbackType switch
        {
            CurrencyFeedbackType.FullAnimation => Spawn(info, new(amount, items), startPosition, startAlpha),
            CurrencyFeedbackType.ReceiverAnimationOnly => Count(currency, new(amount, items), info.DelayBetweenSpawn),
            _ => Count(currency, new(amount, 1), 0),
        });
    }

    internal void CurrencyArrived(UICurrency item)
    {
        pool!.ReleaseItem(item);
        var (currency, data) = (item.Info.Type, item.AnimationData);
        // Each one sounds a semitone higher than the one before.
        Play(item.Info.ArriveSound, MathF.Pow(2, data.Arrived++ / 12f));
        Deliver(currency, data);
        OnCurrencyArrived?.Invoke(currency);
        if (data.TotalToAdd > 0)
            return;
        OnAddCurrencyEnd?.Invoke();
        if (AllCurrencyIsCollected)
            OnAllCurrencyCollected?.Invoke();
    }

    /// <summary>Releases an icon without delivering it, because its page has been left.</summary>
    internal void CurrencyDismissed(UICurrency item) => pool!.ReleaseItem(item);

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<WalletUpdateMessage>(message => FlyFromMiddle(message.WalletUpdates));
        if (UIWrapper.Show<UICurrencyFeedbackShared>() is not { } overlay)
            return;
        pool = new QueuePool<UICurrency>(UICurrency.Item.Root.Get<UICurrency>()!, overlay.Node, Settings.currencyFeedbackInfos.Max(info => info.MaxAmount));
    }

    /// <summary>Server gifts have no reward on screen to start from, so they start at the centre.</summary>
    void FlyFromMiddle(WalletUpdates? changes)
    {
        if (changes is not { Context: WalletUpdates.Types.Context.Unspecified })
            return;
        foreach (var update in changes.Updates.Where(update => update.DeltaAmount > 0))
            AddCurrency((uint)update.DeltaAmount, update.ProductId, Vector3.Zero, CurrencyFeedbackType.FullAnimation);
    }

    static void Play([Names(NamesAttribute.Sound)] string sound, float pitch = 1) => Managers.Get<AudioManager>()?.PlaySound(sound, 1, pitch);

    IEnumerator Spawn(CurrencyFeedbackInfo info, UICurrencyAnimationData data, Vector3 start, float alpha)
    {
        OnParticlesSpawnStarted?.Invoke(info.Type);
        Play(info.SpawnSound);
        var (page, popup) = (UIWrapper.CurrentPage, UIWrapper.CurrentPopup);
        var destination = PopupCounters(info.Type).FirstOrDefault(counter => counter.Node.Above<UIPopup>() == popup) ?? receivers[info.Type];
        for (var i = 0; i < data.CurrencyObjectsNumber; i++)
        {
            if (pool is null || (info.Type == CurrencyType.Progression && UIWrapper.CurrentPage is not UISlotsPage))
                yield break;
            pool.GetItemFromPool().Fly(info, data, destination, i, start, alpha, page, popup);
            yield return Wait.Seconds(info.DelayBetweenSpawn);
        }
    }

    IEnumerable<UIHeaderCounter> PopupCounters(CurrencyType currency) =>
        popupCounters.Where(entry => entry.Currency == currency).Select(entry => entry.Counter);

    IEnumerator Count(CurrencyType currency, UICurrencyAnimationData data, float delay)
    {
        for (var i = 0; i < data.CurrencyObjectsNumber; i++)
        {
            Deliver(currency, data);
            if (data.TotalToAdd == 0)
                OnAddCurrencyEnd?.Invoke();
            yield return Wait.Seconds(delay);
        }
    }

    void Deliver(CurrencyType currency, UICurrencyAnimationData data)
    {
        var share = data.TakeShare();
        receivers[currency].AddQuantity(share, data.TotalToAdd == 0, data.CurrencyObjectsNumber);
        foreach (var counter in PopupCounters(currency))
            counter.AddQuantity(share, data.TotalToAdd == 0, data.CurrencyObjectsNumber);
    }
}

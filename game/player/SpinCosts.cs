using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>Deducts a spin's energy from the wallet as soon as the spin is requested.</summary>
public sealed class SpinCosts : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers => [typeof(ISlots)];

    public void Enable() => Managers.Get<ISlots>()!.SlotMessageSent += GR_PlayerData.OnSlotMessageSent;

    public void Disable() => Managers.Get<ISlots>()!.SlotMessageSent -= GR_PlayerData.OnSlotMessageSent;
}

namespace Gridora.DevTools;

public sealed class GR_NotificationCheats : BaseCheat
{
    /// <param name="request">A path such as "/v1/users/$userId/products/energy/$pickedAmount".</param>
    public void RequestProduct(string request, int quantity) => Post(request, ("$pickedAmount", quantity));
}

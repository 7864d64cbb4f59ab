namespace Gridora.DevTools;

/// <summary>Chooses the A/B groups that the next login assigns.</summary>
public sealed class GR_AbTestCheats : BaseCheat
{
    public void SetAbTest(string abTest, string group) => Post("/v1/user/abtest/$userId/$abTest/$group", ("$abTest", abTest), ("$group", group));

    public void RemoveAbTest(string abTest) => Post("/v1/user/abtest_remove/$userId/$abTest", ("$abTest", abTest));

    public void ResetAbTest() => Post("/v1/user/abtest_reset$userId");
}

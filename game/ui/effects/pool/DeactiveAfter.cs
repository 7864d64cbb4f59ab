using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Deactivates its node after a delay, which returns it to the <see cref="Prefabs"/> pool.</summary>
public sealed class DeactiveAfter : Component
{
    float startTime = -1;
    float deactivateTime = -1;

    public void Init(float seconds) => (startTime, deactivateTime) = (Time.Now, seconds);

    protected override void OnUpdate()
    {
        if (deactivateTime <= -1 || Time.Now - startTime <= deactivateTime)
            return;
        deactivateTime = -1;
        Node.SetActive(false);
    }
}

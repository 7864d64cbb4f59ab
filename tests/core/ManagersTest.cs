/*
 * Checks how managers are registered and looked up, and how modules and initializers wait for
 * them. Small fake modules and a callable method append text to the static list `seen`, and the
 * tests compare that list with the expected order of calls. A module is not watched directly:
 * MakeModule puts it on a node next to a DependantModuleContainer, which enables it when its needs
 * are met.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

public class ManagersTest : CoreTest
{
    /// <summary>
    /// Static so that nested fakes can write to it without a reference to the test. The constructor
    /// clears it because xUnit builds a new instance for each test while the list lives on.
    /// </summary>
    static readonly List<string> seen = [];

    public ManagersTest() => seen.Clear();

    abstract class Animal : BaseManager;

    sealed class Cat : Animal;

    sealed class Dog : Animal;

    class Module : Component, IDependantModule
    {
        public List<Type> Needs = [];

        public IReadOnlyList<Type> DependenceManagers => Needs;

        public virtual void Enable() => seen.Add($"{Node.Name} on");

        public void Disable() => seen.Add($"{Node.Name} off");
    }

    sealed class Breeder : Module
    {
        public override void Enable()
        {
            // Logging before making the Dog puts "makes on" ahead of the "waits on" that the new
            // Dog triggers.
            base.Enable();
            Make<Dog>();
        }
    }

    sealed class Broken : Module
    {
        public override void Enable() => throw new InvalidOperationException("as the test wants");
    }

    static DependantModuleContainer MakeModule<T>(string name, params Type[] needs) where T : Module, new()
    {
        var node = Node.Make(name);
        var module = node.Add<T>(m => m.Needs = [.. needs]);
        return node.Add<DependantModuleContainer>(c => c.target = module);
    }

    [Fact]
    public void A_manager_is_found_by_its_type_or_a_base_type_until_it_is_destroyed()
    {
        var first = Make<Cat>();
        var second = Make<Cat>();
        var dog = Make<Dog>();
        Assert.Same(first, Managers.Get<Cat>());
        Assert.Same(first, Managers.Get(typeof(Animal)));

        first.Node.Destroy();
        Assert.Same(second, Managers.Get<Cat>());
        second.Node.Destroy();
        Assert.False(Managers.TryGet<Cat>(out _));
        Assert.Same(dog, Managers.Get<Animal>());

        var otherDog = Make<Dog>();
        Managers.Remove(otherDog);
        // While `dog` is registered, AddUnique must not add a second Dog, so destroying `dog`
        // leaves none. The same call succeeds once no Dog exists.
        Managers.AddUnique(otherDog);
        dog.Node.Destroy();
        Assert.Null(Managers.Get<Dog>());
        Managers.AddUnique(otherDog);
        Assert.Same(otherDog, Managers.Get<Dog>());
    }

    [Fact]
    public void A_module_is_enabled_once_its_managers_exist_and_until_its_container_is_disabled()
    {
        var free = MakeModule<Module>("free");
        MakeModule<Module>("early", typeof(Cat), typeof(Dog));
        MakeModule<Module>("late", typeof(Dog), typeof(Cat));
        Make<Cat>();
        Assert.Equal(["free on"], seen);

        var dog = Make<Dog>();
        Assert.Equal(["free on", "late on", "early on"], seen);
        free.Enabled = false;
        free.Enabled = true;
        Assert.Equal(["free off", "free on"], seen[3..]);

        dog.Node.Destroy();
        World.ByName("early")!.SetActive(false);
        // Three first enables plus the off and on of `free` make five, so losing the Dog and
        // deactivating "early" must add no entry.
        Assert.Equal(5, seen.Count);
    }

    [Fact]
    public void A_module_may_create_a_manager_that_another_waits_for_and_each_is_enabled_once()
    {
        MakeModule<Module>("waits", typeof(Dog));
        // Its Enable throws when the Cat appears, which must not keep the module after it from
        // being enabled.
        MakeModule<Broken>("broken", typeof(Cat));
        MakeModule<Breeder>("makes", typeof(Cat));
        Make<Cat>();
        Assert.Equal(["makes on", "waits on"], seen);
        ExpectError("as the test wants");
    }

    [Fact]
    public void A_duplicate_request_is_blocked_until_the_reply_or_a_timeout()
    {
        const float Moment = 0.25f;
        var manager = Make<Cat>();
        bool Try(string? id, Type? type = null) => manager.TryToRequestId(id, type ?? typeof(int), Moment);

        Assert.Equal((true, false), (Try("a"), Try("a")));
        Assert.True(Try("a", typeof(long)));
        manager.RemoveRequestedId("a", typeof(int));
        Assert.Equal((true, false), (Try("a"), Try("a")));
        Host.Step(Moment);
        // The first call after the timeout succeeds without blocking the next one. The second call
        // starts a new block, so the third fails.
        Assert.Equal((true, true, false), (Try("a"), Try("a"), Try("a")));
        Assert.Equal((false, false), (Try(null), Try("")));
    }

    sealed class Starts : BaseManager
    {
        [Callable]
        public void Go() => seen.Add(Node.Name);
    }

    [Fact]
    public void Initializers_run_once_and_after_their_dependencies()
    {
        static ManagerInitializer Initialize(BaseManager manager, string method, params Type[] needs) => Make<ManagerInitializer>(i =>
        {
            i.target = manager;
            i.dependencies = [.. needs];
            i.initialize.Wire(World.Find<Starts>()!, method);
        });

        Make<Starts>();
        var cat = Initialize(Make<Cat>(), "Go", typeof(Dog));
        Assert.False(cat.IsInitialized);
        Initialize(Make<Dog>(), "Go");
        Assert.True(cat.IsInitialized);
        cat.Enabled = false;
        cat.Enabled = true;
        // One call per initializer; switching the first off and on must not repeat its call.
        Assert.Equal(2, seen.Count);
    }
}

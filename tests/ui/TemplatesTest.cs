/*
 * Checks that the game's templates can be built and copied. Running the static constructors of
 * types with static template fields registers their templates in Template.All, which is then
 * worked through until a pass finds nothing new.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class TemplatesTest : UiTest
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>A component whose state cannot be copied would otherwise fail only when a player first opens it.</summary>
    [Fact]
    public void Every_template_of_the_game_can_be_made_and_copied()
    {
        var game = typeof(UIMainPage).Assembly;
        foreach (var type in game.GetTypes())
            if (!type.ContainsGenericParameters && type.GetFields(Own).Any(f => f.IsStatic && f.FieldType.ToString().Contains(nameof(Template))))
                RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        var builder = typeof(Template).GetField("build", Own)!;
        var place = Node.Make("place");
        place.SetActive(false);
        var copied = new HashSet<Template>();
        // Building a template may register further ones.
        while (Template.All.Where(t => !copied.Contains(t)).ToList() is { Count: > 0 } more)
            foreach (var template in more)
            {
                // Marked before the assembly check, so that templates built by other assemblies
                // are skipped once and the loop can end. The list above is a snapshot, so
                // templates registered during a copy wait for the next pass.
                copied.Add(template);
                if (((Delegate)builder.GetValue(template)!).Method.Module.Assembly == game)
                    template.Copy(place);
            }

        Assert.True(place.Children.Count > UIFactory.Screens.Count, "rows and small parts were found as well as screens");
    }
}

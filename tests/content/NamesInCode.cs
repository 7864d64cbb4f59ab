/*
 * Answers which texts, settings and sounds the compiled code asks for, without running it. In
 * walks the methods and constructors that have a body and hands them to Read, which steps through
 * the IL from start to end, once and without following branches. Sets of strings move over a
 * simulated stack and through locals until they reach a parameter or field with a NamesAttribute,
 * where Take records them. Resolve, LocalOf, SizeOf and Count decode what Read needs to know about
 * an instruction.
 */
using System.Reflection;
using System.Reflection.Emit;
using Gridora.Core;

namespace Gridora.Tests.Content;

/// <summary>
/// Finds the content names used in the game's code by tracing string literals through the IL to parameters and fields marked with
/// <see cref="NamesAttribute"/>.
/// </summary>
static class NamesInCode
{
    /// <summary>
    /// DeclaredOnly keeps inherited methods out, so a method is read under the type that declares
    /// it and not again for its subclasses.
    /// </summary>
    const BindingFlags Everything =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Keyed by the signed 16-bit value. Two-byte codes start with 0xFE and so have negative keys,
    /// which is why Read casts to short before the lookup.
    /// </summary>
    static readonly Dictionary<short, OpCode> opCodes = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(c => c.Value);

    /// <summary>Each name with its kind and the method that uses it.</summary>
    public static IEnumerable<(string Kind, string Name, string Method)> In(Assembly assembly) =>
        assembly.GetTypes()
            .SelectMany(type => type.GetMethods(Everything).Cast<MethodBase>().Concat(type.GetConstructors(Everything)))
            .Where(method => method.GetMethodBody() is not null)
            .SelectMany(method => Read(method).Select(found => (found.Kind, found.Name, $"{method.DeclaringType}.{method.Name}")));

    /// <summary>
    /// Simulates the method's evaluation stack, with sets of strings as values. At an unconditional branch the top of the stack is
    /// merged into the next string literal, so that both arms of a conditional expression are found.
    /// </summary>
    static List<(string Kind, string Name)> Read(MethodBase method)
    {
        var found = new List<(string, string)>();
        var stack = new Stack<HashSet<string>>();
        var locals = new Dictionary<int, HashSet<string>>();
        // As branches are not followed, the simulated stack can run empty where the real one would
        // not. An empty set then stands for an unknown value and the walk goes on.
        HashSet<string> Pop() => stack.Count > 0 ? stack.Pop() : [];
        void Take(ICustomAttributeProvider? receiver, HashSet<string> texts)
        {
            if (receiver?.GetCustomAttributes(typeof(NamesAttribute), true) is [NamesAttribute names, ..])
                found.AddRange(texts.Select(text => (names.Kind, text)));
        }

        var code = method.GetMethodBody()!.GetILAsByteArray()!;
        // Strings left by a branch. For flag ? "a" : "b" the IL loads "b", jumps, then loads "a":
        // the jump moves "b" here, and the next load pushes both.
        HashSet<string> other = [];
        for (var at = 0; at < code.Length;)
        {
            var op = code[at] == 0xFE ? opCodes[(short)(0xFE00 | code[at + 1])] : opCodes[code[at]];
            at += op.Size;
            // Kept because at moves on to the next instruction before the operand is read.
            var operand = at;
            at += SizeOf(op, code, at);
            int Token() => BitConverter.ToInt32(code, operand);
            switch (op.Name)
            {
                case "ldstr":
                    stack.Push([method.Module.ResolveString(Token()), .. other]);
                    other = [];
                    break;
                case "dup":
                    // Pushes the same set object, not a copy. Array initialisers depend on this:
                    // the array is duplicated before an element is stored, and the store adds to
                    // the set that the remaining reference also sees.
                    stack.Push(stack.TryPeek(out var top) ? top : []);
                    break;
                case "br" or "br.s":
                    other = [.. other, .. Pop()];
                    break;
                case "stelem.ref" or "stelem":
                    var element = Pop();
                    Pop();
                    Pop().UnionWith(element);
                    break;
                case "stfld" or "stsfld":
                    Take(Resolve(method, Token()), Pop());
                    // An instance field has its object below the value; a static field has none.
                    if (op.Name == "stfld")
                        Pop();
                    break;
                case "call" or "callvirt" or "newobj" when Resolve(method, Token()) is MethodBase called:
                    var all = new HashSet<string>();
                    // The last argument is on top of the stack, so the parameters are matched from
                    // last to first.
                    foreach (var parameter in called.GetParameters().Reverse())
                    {
                        var texts = Pop();
                        Take(parameter, texts);
                        all.UnionWith(texts);
                    }

                    // A new object carries the strings given to its constructor, so names wrapped
                    // in an object are still found when it is passed on. The result of an ordinary
                    // call is an empty set: strings are not followed through it.
                    if (op.Name == "newobj")
                        stack.Push(all);
                    else
                    {
                        if (!called.IsStatic)
                            Pop();
                        if (called is MethodInfo { ReturnType: var type } && type != typeof(void))
                            stack.Push([]);
                    }

                    break;
                // A local collects what is stored in it and is never reset, so a variable set in
                // two branches yields both strings.
                case var name when name!.StartsWith("stloc"):
                    (locals.TryGetValue(LocalOf(op, code, operand), out var kept) ? kept : locals[LocalOf(op, code, operand)] = []).UnionWith(Pop());
                    break;
                case var name when name!.StartsWith("ldloc") && !name.StartsWith("ldloca"):
                    stack.Push(locals.GetValueOrDefault(LocalOf(op, code, operand), []));
                    break;
                // Other instructions only keep the depth of the stack right; strings that they
                // consume are dropped.
                default:
                    for (var i = Count(op.StackBehaviourPop); i > 0; i--)
                        Pop();
                    for (var i = Count(op.StackBehaviourPush); i > 0; i--)
                        stack.Push([]);
                    break;
            }
        }

        return found;
    }

    /// <summary>
    /// Tokens inside generic code can refer to type parameters, which cannot be resolved without
    /// these arguments.
    /// </summary>
    static MemberInfo? Resolve(MethodBase method, int token)
    {
        var type = method.DeclaringType!;
        return method.Module.ResolveMember(
            token, type.IsGenericType ? type.GetGenericArguments() : null, method.IsGenericMethod ? method.GetGenericArguments() : null);
    }

    /// <summary>
    /// The short forms have no operand and carry the index in their name: "ldloc.2" gives '2' - '0'
    /// = 2.
    /// </summary>
    static int LocalOf(OpCode op, byte[] code, int operand) => op.OperandType switch
    {
        OperandType.ShortInlineVar => code[operand],
        OperandType.InlineVar => BitConverter.ToInt16(code, operand),
        _ => op.Name![^1] - '0',
    };

    /// <summary>
    /// A switch stores its number of targets and then four bytes for each: three targets take 4 + 4
    /// × 3 = 16 bytes.
    /// </summary>
    static int SizeOf(OpCode op, byte[] code, int at) => op.OperandType switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };

    /// <summary>
    /// The number of values is read from the enum's name, whose parts are joined by underscores:
    /// Popref_popi_popi gives 3. The variable cases count as 0; calls, where the number depends on
    /// the signature, are handled in Read.
    /// </summary>
    static int Count(StackBehaviour behaviour) => behaviour switch
    {
        StackBehaviour.Pop0 or StackBehaviour.Push0 or StackBehaviour.Varpop or StackBehaviour.Varpush => 0,
        _ => behaviour.ToString().Split('_').Length,
    };
}

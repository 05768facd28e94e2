using System.Buffers.Binary;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace SkilletStorm.Desktop;

/// <summary>
/// Compiles on another thread what screens run when they open: the hooks of the components, and all that these call. Otherwise the first frame of
/// the map waits for hundreds of methods. None of the code is run by this, not even a static constructor. The whole game would take too much memory.
/// </summary>
sealed class CodeAhead(IEnumerable<Assembly> game)
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    const byte Call = 0x28, CallVirtual = 0x6F, New = 0x73, AddressOf = 0x06, OwnMethod = 0x06;

    Thread? thread;

    /// <summary>Only the first call counts.</summary>
    public void Start()
    {
        if (thread != null) return;
        thread = new(() => Compile(game.SelectMany(assembly => assembly.GetTypes()))) { IsBackground = true };
        thread.Start();
    }

    internal static void Compile(IEnumerable<Type> types)
    {
        Queue<MethodBase> waiting = new(types.Where(type => type.IsSubclassOf(typeof(Component)))
            .SelectMany(type => type.GetMethods(Own)).Where(method => method.IsVirtual));
        HashSet<MethodBase> seen = [];
        while (waiting.TryDequeue(out var method))
        {
            if (method.ContainsGenericParameters || !seen.Add(method) || method.GetMethodBody()?.GetILAsByteArray() is not { } code) continue;
            method.MethodHandle.GetFunctionPointer(); // a virtual method is passed over until it has an address
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
            foreach (var called in Calls(code, method.Module)) waiting.Enqueue(called);
            if (method.GetCustomAttribute<StateMachineAttribute>()?.StateMachineType.GetMethod("MoveNext", Own) is { } routine) waiting.Enqueue(routine);
        }
    }

    /// <summary>Whatever looks like a call within the assembly. Now and then that is part of a number, which costs one needless method at most.</summary>
    static IEnumerable<MethodBase> Calls(byte[] code, Module module)
    {
        for (var i = 0; i + sizeof(int) < code.Length; i++)
            if (code[i] is Call or CallVirtual or New or AddressOf && code[i + sizeof(int)] == OwnMethod
                && Find(module, BinaryPrimitives.ReadInt32LittleEndian(code.AsSpan(i + 1))) is { } called) yield return called;
    }

    static MethodBase? Find(Module module, int token)
    {
        try { return module.ResolveMethod(token); }
        catch (ArgumentException) { return null; }
    }
}

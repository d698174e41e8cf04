using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;

namespace Realm.Content.Building;

/// <summary>
/// Tells whether the code that makes a package has changed. A stamp covers every method of ours that the code can reach and
/// the values that it was given, so a new tooth for the boar leaves the music alone.
/// </summary>
sealed class CodeStamps
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>What a method says itself, and what it leads to.</summary>
    sealed record Body(UInt128 Sum, MethodBase[] Uses);

    readonly ConcurrentDictionary<MethodBase, Body> bodies = new();
    readonly ConcurrentDictionary<string, UInt128> reached = new();

    /// <summary>Ask before the code runs: what it keeps for later would count as a value.</summary>
    public string Of(params Delegate[] makers)
    {
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var first = new List<MethodBase>();
        var values = new StringBuilder();
        foreach (var maker in makers) AddValue(maker);
        // Most packages share their code with many others.
        var code = reached.GetOrAdd(string.Join(' ', first.Select(method => $"{method.Module} {method.MetadataToken}")), _ => Reach(first));
        return unchecked(Sum(values.ToString()) + code).ToString("x32", CultureInfo.InvariantCulture);

        void AddValue(object? value)
        {
            var type = value?.GetType();
            values.Append(type?.FullName).Append(' ');
            if (value is null || !type!.IsValueType && value is not string && !seen.Add(value)) return;
            if (value is Delegate call)
            {
                first.Add(Plain(call.Method));
                AddValue(call.Target);
            }
            else if (value is string or IFormattable) values.Append(CultureInfo.InvariantCulture, $"{value};");
            else if (value is ITuple tuple) for (int i = 0; i < tuple.Length; i++) AddValue(tuple[i]);
            else if (value is ICollection items) foreach (object? item in items) AddValue(item);
            else if (!IsOurs(type)) values.Append(type.IsValueType ? value.ToString() : "").Append(';');
            else
                for (var part = type; part != null && IsOurs(part); part = part.BaseType)
                    foreach (var field in part.GetFields(Own)) AddValue(field.GetValue(value));
        }
    }

    UInt128 Reach(List<MethodBase> first)
    {
        var seen = new HashSet<MethodBase>();
        var open = new Stack<MethodBase>(first);
        UInt128 sum = 0;
        while (open.TryPop(out var method))
        {
            if (!seen.Add(method)) continue;
            var body = bodies.GetOrAdd(method, Read);
            // A sum does not depend on the order in which the methods were found.
            sum = unchecked(sum + body.Sum);
            foreach (var next in body.Uses) open.Push(next);
        }
        return sum;
    }

    static bool IsOurs(Type type) => type.Assembly.FullName!.StartsWith("realm", StringComparison.OrdinalIgnoreCase);

    /// <summary>The method as it is written, whatever types it is used with.</summary>
    static MethodBase Plain(MethodBase method) => method.Module.ResolveMethod(method.MetadataToken)!;

    static UInt128 Sum(string text) => Sum(Encoding.UTF8.GetBytes(text));
    static UInt128 Sum(byte[] bytes) => BitConverter.ToUInt128(MD5.HashData(bytes));

    static Body Read(MethodBase method)
    {
        var uses = new HashSet<MethodBase>();
        var text = new MemoryStream();
        void Say(string? name) => text.Write(Encoding.UTF8.GetBytes(name + "\n"));

        Say($"{method.DeclaringType}.{method}");
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        Type[] typeArguments = method.DeclaringType is { IsGenericType: true } owner ? owner.GetGenericArguments() : [];
        Type[] arguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (int at = 0; at < code.Length;)
        {
            var operation = Codes[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            int start = at;
            at += operation.Size;
            int size = operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
            switch (operation.OperandType)
            {
                // The numbers of names change with every edit; the names count.
                case OperandType.InlineString:
                    Say(method.Module.ResolveString(BitConverter.ToInt32(code, at)));
                    break;
                case OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType:
                    var member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), typeArguments, arguments)!;
                    text.Write(code, start, operation.Size);
                    Say($"{member.DeclaringType}.{member}");
                    Follow(member);
                    break;
                case OperandType.InlineSig: break;
                default: text.Write(code, start, operation.Size + size); break;
            }
            at += size;
        }
        return new(Sum(text.ToArray()), [.. uses]);

        void Follow(MemberInfo member)
        {
            if ((member as Type ?? member.DeclaringType) is not { } type || !IsOurs(type)) return;
            if (type.TypeInitializer is { } first) uses.Add(Plain(first));
            if (member is MethodBase called) uses.Add(Plain(called));
            // Whoever makes an object may have any of its overrides called.
            if (member is Type or ConstructorInfo)
                for (var part = type; part != null && IsOurs(part); part = part.BaseType)
                    foreach (var each in part.GetMethods(Own))
                        if (each.IsVirtual) uses.Add(Plain(each));
        }
    }
}

using System.Globalization;
using System.Reflection;

namespace Realm.Game.Modules.Story;

/// <summary>
/// A feature's share of the jump table of <see cref="UIGuideConst"/>: a class in its own folder, with a method for each way in.
/// <code>[Jump(Function.Bag)] void Bag() => GoodsView.Instance.OpenView();</code>
/// Each jump runs on a new object, which knows the id and the caller's data.
/// </summary>
public abstract class Jumps
{
    /// <summary>The id that was asked for, where one method serves several.</summary>
    protected int Id { get; private set; }

    /// <summary>What the caller sent along: a quest, a goods id, a page. Each id gives it its own meaning.</summary>
    protected object? OtherData { get; private set; }

    /// <summary>The jumps that these types declare, by id.</summary>
    public static Dictionary<int, MethodInfo> Table(IEnumerable<Type> types)
    {
        const BindingFlags declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Dictionary<int, MethodInfo> table = [];
        foreach (var action in types.Where(type => type.IsSubclassOf(typeof(Jumps))).SelectMany(type => type.GetMethods(declared)))
            foreach (int id in action.GetCustomAttribute<JumpAttribute>()?.Ids ?? [])
                if (!table.TryAdd(id, action))
                    throw new InvalidOperationException($"jump {id} has two actions: {NameOf(table[id])} and {NameOf(action)}");
        return table;
    }

    static string NameOf(MethodInfo action) => $"{action.DeclaringType!.Name}.{action.Name}";

    public static void Run(MethodInfo action, int id, object? otherData)
    {
        var jump = (Jumps)Activator.CreateInstance(action.DeclaringType!)!;
        (jump.Id, jump.OtherData) = (id, otherData);
        try
        {
            action.CreateDelegate<Action>(jump)();
        }
        catch (WrongDataException wrong)
        {
            string given = otherData == null ? "nothing" : $"{otherData.GetType().Name} '{otherData}'";
            MyDebug.LogError($"jump {id} needs {wrong.Message}, but was given {given}");
        }
    }

    // ---- the caller's data: read it before anything opens, for wrong data ends the jump with a line in the log

    sealed class WrongDataException(string needed) : Exception(needed);

    /// <summary>The data, which must be of this very type.</summary>
    protected T Data<T>() => OtherData is T data ? data : throw new WrongDataException($"a {typeof(T).Name}");

    /// <summary>The number that the data spells; <paramref name="missing"/> allows a jump without data.</summary>
    protected T Number<T>(T? missing = null) where T : struct, INumber<T> =>
        (OtherData == null ? missing : TryNumber<T>()) ?? throw new WrongDataException("a number");

    /// <summary>The number that the data spells, if it does.</summary>
    protected T? TryNumber<T>() where T : struct, INumber<T> =>
        T.TryParse(OtherData?.ToString(), CultureInfo.InvariantCulture, out var number) ? number : null;

    // ---- conditions: each tells the player when it is not met

    /// <summary>The function is open. A closed one gives its own reason, and then <paramref name="elseKey"/>.</summary>
    protected static bool Gate(int function, string? elseKey = null) => OpenLevelLimitManager.CheckOpenState(function, isShowTips: true) || No(elseKey);

    /// <summary>The same without the function's own reason.</summary>
    protected static bool QuietGate(int function, string elseKey) => OpenLevelLimitManager.CheckOpenState(function) || No(elseKey);

    /// <summary>The player has the level of the function, whatever else it asks for.</summary>
    protected static bool Level(int function, string elseKey) =>
        MeVo.instance.Level >= OpenLevelLimitManager.GetOpenLevel(function) || No(elseKey);

    protected static bool InGuild(string elseKey) => MeVo.instance.guildId != 0 || No(elseKey);

    static bool No(string? key)
    {
        if (key != null) Tell(key);
        return false;
    }

    protected static void Tell(string key) => MessageManager.Show(Word(key));
}

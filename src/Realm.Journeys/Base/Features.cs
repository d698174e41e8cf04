using System.Reflection;

namespace Realm.Journeys;

/// <summary>The windows, Modes, Controls and services of the game, of which the process has one each.</summary>
public static class Features
{
    static readonly FieldInfo[] instances = [.. new[] { typeof(Main).Assembly, Assembly.GetEntryAssembly()! }
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.ContainsGenericParameters).Select(Instance).OfType<FieldInfo>()];

    /// <summary>The game's static numbers and flags as they were at first. Those that say that something else is set up belong to that.</summary>
    static readonly (FieldInfo Field, object? Value)[] numbers = [.. typeof(Main).Assembly.GetTypes()
        .Where(type => !type.ContainsGenericParameters && type != typeof(Game.Common.Diag.QVLog))
        .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(field => field is { IsInitOnly: false, IsLiteral: false, FieldType.IsPrimitive: true } && !field.Name.Contains("Inited"))
        .Select(field => (field, field.GetValue(null)))];

    /// <summary>The times and timer ids that one game has noted would mislead the next, whose clock and timers begin anew.</summary>
    public static void ForgetNumbers()
    {
        foreach (var (field, value) in numbers) field.SetValue(null, value);
    }

    static FieldInfo? Instance(Type type)
    {
        for (var kind = type; kind != null; kind = kind.BaseType)
            if (kind.IsGenericType && kind.GetGenericTypeDefinition() == typeof(Singleton<>))
                return kind.GetField("instance", BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public);
        return null;
    }

    /// <summary>Each is made anew when it is next asked for, as in a program that has just started.</summary>
    public static void Forget()
    {
        foreach (var one in instances) one.SetValue(null, null);
        AppNet.main = new();
        // The last one may still have a loss to tell, and whoever hears it would reconnect in the middle of a test.
        AppNet.gameNet = NetFactory.newSocket();
        Main.ClearControl();
        Main.ClearMode();
        AppStart.debug = 1;
        GameConfig.SetDisplayClose([]);
        (GameUtils.adaptH, GameUtils.dir, GameUtils.phoneAdaptor, GameUtils.haveCheckAdaptor, GameUtils.screenOrientation) = (0, 0, null, false, 3);
        MeVo.ClearInstance();
        MapParser.Instance.ResetMap();
        MapParser.Instance.MapVo = null;
        MapParser.Instance.CacheMapTypes(true);
        MapParser.Instance.fightMode = default;
        MapMode.DisableInput = false;
        AppMap.Instance.ObjectList.Clear();
        AppMap.Instance.ClearList();
        AppMap.Instance.me = null;
        // The next clock begins anew.
        AppMap.Instance.timer = 0;
        MonsterMgr.Instance.Clear();
        PlayerMgr.instance.stop();
        PlayerMgr.instance.Clear();
    }
}

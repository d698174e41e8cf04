using System.Reflection;

namespace Realm.Journeys;

/// <summary>The windows, Modes, Controls and services of the game, of which the process has one each.</summary>
public static class Features
{
    static readonly FieldInfo[] instances = [.. new[] { typeof(Main).Assembly, Assembly.GetEntryAssembly()! }
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.ContainsGenericParameters).Select(Instance).OfType<FieldInfo>()];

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

using System.Collections;
using System.Security.Cryptography;
using Realm.Engine.Packages;
using Realm.Engine.Scripts;

namespace Realm.Game.App.Scripts;

/// <summary>
/// The scripts of the game: they replace methods while the game runs, and build windows and handle messages that have no
/// classes of their own. Failures of scripts go to whoever called them.
/// </summary>
public static partial class MyXLua
{
    /// <summary>Nothing until the scripts have started.</summary>
    public static ScriptHost? luaenv;

    /// <summary>Game time of the last housekeeping.</summary>
    public static float collectTime;

    /// <summary>Seconds between two of them; 0 means every frame.</summary>
    public static float colletInterval;

    static readonly byte[] emptyBytes = [];
    static readonly Dictionary<string, ScriptFunction> functions = [];
    static ScriptTable? globalFun;

    public static void StartXLua()
    {
        MyDebug.Log("启动Lua...");
        InitLuaEnv();
        LoadLuaFile();
        colletInterval = GetLuaCollectInterval();
        MyDebug.Log($"获取Lua Tick 时间：{colletInterval}秒");
    }

    public static void InitLuaEnv() =>
        luaenv ??= new(typeof(MyXLua).Assembly, typeof(BaseProto).Assembly, typeof(SysItemVo).Assembly, typeof(Platform).Assembly, typeof(ByteStream).Assembly);

    public static void LoadLuaFile()
    {
        var start = Platform.Clocks.Device();
        MyDebug.Log("加载LuaMain...");
        if (!luaenv!.Loaders.Contains(CustomLoader)) luaenv.Loaders.Add(CustomLoader);
        luaenv.Run("require 'LuaMain'", "chunk");
        MyDebug.Log($"LuaMain 加载完毕 耗时：{(Platform.Clocks.Device() - start).TotalSeconds} s");
    }

    /// <summary>Lets go of the environment and of all that was taken from it.</summary>
    public static void Stop()
    {
        luaenv?.Dispose();
        luaenv = null;
        globalFun = null;
        functions.Clear();
        collectTime = colletInterval = 0;
    }

    /// <summary>Finds a module's file: an update first, then the install. A missing one counts as an empty module.</summary>
    public static byte[] CustomLoader(ref string filename)
    {
        filename = "LuaScripts/" + filename.Replace('.', '/');
        foreach (string extension in (string[])[".bytes", ".lua"])
            if (ReadUpdate(filename + extension) is var (path, bytes))
            {
                filename = path;
                return bytes;
            }
        // Only the install: a package among the updates would hide it, and nobody has confirmed what that one holds.
        string package = PackageFiles.Resolve(Platform.Folders.Install, PackageFiles.Key(filename));
        if (File.Exists(package)) return Package.Open(package, filename).Load<FileData>().Bytes;
        MyDebug.LogWarning("Resources加载lua文件失败:" + filename);
        return emptyBytes;
    }

    /// <summary>
    /// A script is code, so an update counts only while it is the very file that the updater has confirmed: it keeps the
    /// checksum of each file of an update under the file's name.
    /// </summary>
    static (string Path, byte[] Bytes)? ReadUpdate(string name)
    {
        if (Platform.Folders.Packages.Updates is not { } updates) return null;
        string path = PackageFiles.Resolve(updates, name);
        if (!File.Exists(path)) return null;
        byte[] bytes;
        try { bytes = File.ReadAllBytes(path); }
        catch (IOException)
        {
            MyDebug.LogWarning("加载lua文件失败:" + path);
            return (path, emptyBytes);
        }
        if (Convert.ToHexStringLower(MD5.HashData(bytes)) == Platform.Preferences.GetString(name)) return (path, bytes);
        MyDebug.LogError($"{path} is not the file that the update confirmed; it is not run");
        return null;
    }

    /// <summary>The functions that the scripts offer to the game; nothing as long as they have defined none.</summary>
    public static ScriptTable? GlobalFun => globalFun ??= luaenv?["GFun"] as ScriptTable;

    /// <summary>A function of <see cref="GlobalFun"/>, looked up once; nothing when there are no scripts.</summary>
    static ScriptFunction? Function(string name)
    {
        if (functions.TryGetValue(name, out var known)) return known;
        if (GlobalFun is not { } all) return null;
        return functions[name] = all.Function(name) ?? throw new MissingMethodException($"The scripts' GFun has no function {name}");
    }

    public static float GetLuaCollectInterval() =>
        (Function("GetLuaCollectInterval") ?? throw new MissingMethodException("The scripts define no GFun")).Get<float>();

    /// <summary>Each frame; does the housekeeping when its time has come.</summary>
    public static void Tick()
    {
        if (luaenv == null) return;
        if (colletInterval == 0)
        {
            luaenv.Step();
            return;
        }
        if (Platform.Clocks.Game - collectTime <= colletInterval) return;
        luaenv.Step();
        collectTime = (float)Platform.Clocks.Game;
    }

    /// <summary>Writes the scripts' use of memory to the log; it collects nothing.</summary>
    public static void LuaGC()
    {
        if (luaenv?["GetMemory"] is ScriptFunction memory) MyDebug.Log($"lua gc:{memory.Get<object>()}");
    }

    public static void ClearAllLuaMode() => Function("ClearAllMode")?.Run();

    // ---- what scripts use ----

    /// <summary>Arithmetic of vectors and matrices; nothing for what has no meaning.</summary>
    public static object? Command(object? a, object? b, string operate) => (a, b, operate) switch
    {
        (Vector3 v, Vector3 w, "+") => v + w,
        (Vector3 v, Vector3 w, "-") => v - w,
        (Vector3 v, int or long or float or double, "*") => v * Convert.ToSingle(b),
        (Vector3 v, int or long or float or double, "/") => v / Convert.ToSingle(b),
        (Matrix4x4 m, Vector3 v, "*") => Vector4.Transform(new Vector4(v, 0), m),
        // Our matrices stand to the right of what they move; scripts write them to the left.
        (Matrix4x4 m, Matrix4x4 n, "*") => n * m,
        _ => null,
    };

    public static object GetDataListByType(string type) => BaseDataMgr.instance.GetDataListByType(type);
    public static object? GetDataById(uint id, string type) => BaseDataMgr.instance.GetDataById(type, id);

    public static bool IsDestroyed(object? o) => o switch
    {
        null => true,
        SceneObject node => !node.Alive(),
        Component component => !component.Alive(),
        _ => false,
    };

    public static Array CreateArrayInstance(Type itemType, int itemCount) => Array.CreateInstance(itemType, itemCount);
    public static object CreateListInstance(Type itemType) => Activator.CreateInstance(typeof(List<>).MakeGenericType(itemType))!;
    public static object CreateDictionaryInstance(Type keyType, Type valueType) =>
        Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(keyType, valueType))!;

    public static int GetPlatform() => 2;
    public static bool IsEditor() => false;
    public static int ReadStringLen(string? str) => str?.Length ?? 0;
    public static object? GetValueFromLuaTable(ScriptTable tbl, string key) => tbl[key];

    public static Coroutine_Runner? coroutine_runner;

    public static Coroutine_Runner InitCoroutine()
    {
        if (!coroutine_runner.Alive())
            coroutine_runner = new SceneObject(nameof(Coroutine_Runner)) { SurvivesSceneChange = true }.Add<Coroutine_Runner>();
        return coroutine_runner;
    }

    /// <summary>The values of a script's table, or a copy of a list.</summary>
    public static List<object?> ToObjectList(object? objList) => objList switch
    {
        null => [],
        ScriptTable table => [.. table.Select(entry => entry.Value)],
        _ => [.. ((IList)objList).Cast<object?>()],
    };

    public static DataUpateHandler AddModelListener(IMode mode, DataUpateHandler handler)
    {
        mode.AddListener(handler);
        return handler;
    }

    public static DataUpateHandlerWithParam AddModelListenerWithParam(IMode mode, DataUpateHandlerWithParam handler)
    {
        mode.AddListenerWithParam(handler);
        return handler;
    }

    public static void RemoveModelListener(IMode mode, DataUpateHandler handler) => mode.RemoveListener(handler);
    public static void RemoveModelListenerWithParam(IMode mode, DataUpateHandlerWithParam handler) => mode.RemoveListenerWithParam(handler);
}

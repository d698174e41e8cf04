/*
 * Prepares shared game state for tests that need records but no windows, and offers a display that
 * logs calls instead of showing anything. Reset starts the platform and then calls Clear; a test
 * with a stage of its own calls Clear alone. The other helpers write to singletons, so they belong
 * after either of these, which replace the tables and the local player. Code under test then finds
 * just the records that were put in with Add.
 */
namespace Realm.Game.Tests.Support;

/// <summary>A game without features: empty tables to fill, the authored texts, a new local player.</summary>
static class GameData
{
    public static string RepoRoot { get; } = FindRoot();

    public static void Reset()
    {
        Platform.Start();
        Platform.Random = new Random(1);
        Clear();
    }

    /// <summary>The same on a stage that the test has made.</summary>
    public static void Clear()
    {
        Features.Forget();
        // Each known table exists but is empty, so Add has a dictionary to write to.
        BaseDataMgr.instance.init(TableList.All.ToDictionary(table => table.Name, _ => new Dictionary<uint, object>()));
        MeVo.ClearInstance();
        MeVo.instance.Id = 20_000_001;
        LoadTexts();
    }

    public static void LoadTexts()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(RepoRoot, "content", "texts"), "*.txt")) LanguageManager.SetUp(File.ReadAllText(file));
    }

    /// <summary>Puts a record into its table. What the test did not set is empty, as from the file.</summary>
    public static T Add<T>(uint key, T record) where T : class
    {
        // Looks at public fields only. Null strings become "" and null arrays get length zero;
        // numbers are never null and keep their value, while other null references stay null.
        foreach (var field in typeof(T).GetFields())
        {
            if (field.GetValue(record) != null) continue;
            if (field.FieldType == typeof(string)) field.SetValue(record, "");
            else if (field.FieldType.IsArray) field.SetValue(record, Array.CreateInstance(field.FieldType.GetElementType()!, 0));
        }
        // The table is found by the type's name, and a key used twice keeps the later record. The
        // object itself is stored, so a test can still change it afterwards.
        BaseDataMgr.instance.GetTable(typeof(T).Name)[key] = record;
        return record;
    }

    /// <summary>The player stands on a map of this kind.</summary>
    public static SysMapVo OnMap(int type, int subtype)
    {
        // The row goes in before the parser is pointed at it. A second call replaces the row, as
        // the id is fixed.
        var map = Add(70001, new SysMapVo { id = 70001, type = type, subtype = subtype });
        MapParser.Instance.MapId = 70001;
        MapParser.Instance.CacheMapTypes(false);
        return map;
    }

    /// <summary>Gives the local player a display, without a body.</summary>
    public static MeDisplay ShowMe(int job = 1, int sex = 1)
    {
        (MeVo.instance.job, MeVo.instance.sex) = ((byte)job, (byte)sex);
        // Job and sex are already in the record when the display receives it.
        var display = new MeDisplay();
        display.SetVo(MeVo.instance);
        return AppMap.Instance.me = display;
    }

    /// <summary>Puts goods into the bag.</summary>
    public static void Own(uint goodsId, ushort count)
    {
        var bag = GoodsMode.Instance;
        // Ids run 1, 2, 3 as the bag grows, which keeps them distinct as long as nothing is taken
        // out.
        uint id = (uint)bag.AllDic.Count + 1;
        bag.AllDic[id] = new PGoods { id = id, goodsId = goodsId, count = count };
        // Goods already owned get another stack, and their count rises from what GetGoodsNum
        // reports.
        bag.CountDic[goodsId] = bag.GetGoodsNum(goodsId) + count;
    }

    static string FindRoot()
    {
        // Climbs from the test binaries to the first folder that holds Realm.slnx. Above the
        // drive's root the path becomes null, which ends the loop and throws.
        string? folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Realm.slnx"))) folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException("The tests read the authored texts of the work tree.");
    }
}

/// <summary>Stands for any display and writes down what records ask of it.</summary>
class FakeDisplay(DisplayVo vo) : IMeDisplay, IPetDisplay
{
    /// <summary>
    /// Entries stand in the order of the calls, so tests can check the sequence too.
    /// </summary>
    public readonly List<string> Asked = [];
    public int Job = 1, Sex = 1;

    public DisplayVo? GetVo() => vo;
    public bool HasObject => true;
    public bool IsUsing { get; set; } = true;
    public Vector3 Position { get; set; }
    public IEnumerable<IDisplay> PetList => [];
    public int ActState { get; set; }
    public bool IsMyPet { get; set; }
    public Vector3 FollowTarget { set => Asked.Add($"follow {value.X}"); }

    public SysBuffVo? SetBuffEffect(uint buffID, bool state, bool clear, uint level)
    {
        // Notes "effect 5 on" for buff 5; clear and level leave no trace. The answer comes from
        // the real lookup, so the test must have added the buff's row.
        Asked.Add($"effect {buffID} {(state ? "on" : "off")}");
        return BaseDataMgr.instance.GetSysBuffVo(buffID, level);
    }

    /// <summary>
    /// Moves the display without an entry in Asked.
    /// </summary>
    public void SetPos(float x, float y) => Position = new(x, y, 0);
    /// <summary>
    /// Needs a BaseRoleVo as the constructor's record; another kind fails the cast.
    /// </summary>
    public void AdjustScale() => Asked.Add($"scale {((BaseRoleVo)vo).modeScale}");
    public bool PlayAction(string actionName, bool force, bool allowChangeAction) { Asked.Add(actionName); return true; }
    public void ShowFootShadow(bool val) => Asked.Add($"shadow {val}");
    public void OnHpChange() => Asked.Add("hp");
    public void BeDebuff() => Asked.Add("debuff");
    public int GetJob() => Job;
    public int GetSex() => Sex;
    public void InitPassiveSkill() => Asked.Add("passive skills");
    public void ResetPet(bool needInitSkill) => Asked.Add("pets");
    public void SetTitleId(List<uint> titleList) => Asked.Add($"titles {titleList.Count}");
    public void SetHalfAi(bool value) => Asked.Add($"half ai {value}");
    public void UpdatePassiveSkill() => Asked.Add("pet passive");
    public void UpdateNormalSkill() => Asked.Add("pet normal");
}

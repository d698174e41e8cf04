using System.Collections;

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
        BaseDataMgr.instance.init(TableList.All.ToDictionary(table => table.Name, _ => new Dictionary<uint, object>()));
        FeatureLinks.Reset();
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
        foreach (var field in typeof(T).GetFields())
        {
            if (field.GetValue(record) != null) continue;
            if (field.FieldType == typeof(string)) field.SetValue(record, "");
            else if (field.FieldType.IsArray) field.SetValue(record, Array.CreateInstance(field.FieldType.GetElementType()!, 0));
        }
        BaseDataMgr.instance.GetTable(typeof(T).Name)[key] = record;
        return record;
    }

    static string FindRoot()
    {
        string? folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Realm.slnx"))) folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException("The tests read the authored texts of the work tree.");
    }
}

/// <summary>Stands for any display and writes down what records ask of it.</summary>
class FakeDisplay(DisplayVo vo) : IMeDisplay, IPetDisplay
{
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
        Asked.Add($"effect {buffID} {(state ? "on" : "off")}");
        return BaseDataMgr.instance.GetSysBuffVo(buffID, level);
    }

    public void SetPos(float x, float y) => Position = new(x, y, 0);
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

/// <summary>One object that answers for the features a test needs.</summary>
class FakeFeatures : IMapLink, IActorLink, IWornLink, IBagLink, IPetLink, IDialogLink, ISocialLink, ILoginLink, IMainViewLink
{
    public readonly List<string> Calls = [];
    public SysMapVo? MapVo { get; set; }
    public bool IsBloodRuin { get; set; }
    public bool Is3_10 { get; set; }
    public bool IsHeroExpedition { get; set; }
    public bool DisableInput { get; set; }
    public IMeDisplay? Me { get; set; }
    public List<PetVo> Pets = [];
    public Dictionary<byte, List<PGoods>> Worn = [];
    public List<PGoods> Bag = [];
    public ulong WornPower;
    public uint ServerOpened { get; set; }

    public FakeFeatures()
    {
        FeatureLinks.Map = this;
        FeatureLinks.Actors = this;
        FeatureLinks.Worn = this;
        FeatureLinks.Bag = this;
        FeatureLinks.Pets = this;
        FeatureLinks.Dialogs = this;
        FeatureLinks.Social = this;
        FeatureLinks.Login = this;
        FeatureLinks.MainView = this;
    }

    IReadOnlyList<PetVo?> IPetLink.EmbattlePets => Pets;
    IReadOnlyDictionary<byte, List<PGoods>> IWornLink.dicEquipt => Worn;
    public IReadOnlyList<PGoods> GetCurEquipSetList(byte set, bool sort, bool isRoleEquip, bool isBadgeEquip) => Worn.GetValueOrDefault(set) ?? [];
    public PGoods? getEquipById(uint id) => Worn.Values.SelectMany(set => set).FirstOrDefault(piece => piece.id == id);
    public uint getGoodsCountInBag(uint goodsId, int bind) => (uint)Bag.Where(piece => piece.goodsId == goodsId).Sum(piece => piece.count);
    public PGoods? GetPGoodsByGoodsId(uint goodsId) => Bag.Find(piece => piece.goodsId == goodsId);
    public ulong GetUpdateEquipFight(uint id) => WornPower;
    public void CheckBuffTriggerSkill(uint buffId, uint level, IActionDisplay display, bool isAdd) => Calls.Add($"buff {buffId} {(isAdd ? "came" : "went")}");
    public void AddFllowLovePlayer(PlayerVo player, PMapLove partner) => Calls.Add($"partner {partner.id}");
    public void Show(string message) => Calls.Add(message);
    public void OpenGoodsDetail(PGoods goods) => Calls.Add($"detail {goods.goodsId}");
    public void OpenWhereToGet(uint goodsId) => Calls.Add($"where {goodsId}");
    public void ShowTeamFollowTips(bool state) => Calls.Add($"follow tip {state}");
}

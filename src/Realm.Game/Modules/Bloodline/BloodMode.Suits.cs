namespace Realm.Game.Modules.Bloodline;

// The suits of blood gear. Pieces of one suit and one grade count together.
public sealed partial class BloodMode
{
    const uint BloodSuit = 3, KeysOfSuit = 1000;
    const float BeforeAwaking = 1;

    /// <summary>The stages of a suit in one grade, and how many of its pieces were worn when they were last counted.</summary>
    public sealed class SuitInfo
    {
        public readonly List<SysSuitAttVo> cfgList = [];
        public int curNum;
    }

    /// <summary>By suit × 1000 + grade; empty until the first list of worn pieces.</summary>
    public readonly Dictionary<uint, SuitInfo> suitAwakeDic = [];
    /// <summary>The stage that is about to be celebrated.</summary>
    public SysSuitAttVo? waitToShowSuit;

    public int GetSuitNum(uint grade, List<uint> posList) =>
        equipList.Count(worn => worn.EquipRow is { } row && row.grade == grade && posList.Contains((uint)row.pos));

    public bool PosIsIn(uint[]? arr, uint pos) => arr?.Contains(pos) == true;

    /// <summary>The worn pieces that count for a stage.</summary>
    public List<PGoods> PiecesOf(SysSuitAttVo stage) => equipList.FindAll(worn =>
        worn.EquipRow is { } row && row.suit_id == stage.suit && row.grade == stage.grade && PosIsIn(stage.pos, (uint)row.pos));

    public bool IsSuitOk(SysSuitAttVo? cfg) => cfg != null && PiecesOf(cfg).Count >= cfg.num;

    public void CalculateSuitAwake()
    {
        if (suitAwakeDic.Count == 0)
        {
            CountFirst();
            return;
        }
        foreach (var suit in suitAwakeDic.Values)
        {
            var (before, now) = (suit.curNum, PiecesOf(suit.cfgList[0]).Count);
            suit.curNum = now;
            if (suit.cfgList.Find(stage => before < stage.num && stage.num <= now) is not { } reached) continue;
            waitToShowSuit = reached;
            Main.Session.After(BeforeAwaking, ShowSuit);
            return;
        }
    }

    /// <summary>What was worn at the sign-in is no news.</summary>
    void CountFirst()
    {
        foreach (var stage in BaseDataMgr.instance.GetItems<SysSuitAttVo>(static row => row.type == BloodSuit))
        {
            uint key = stage.suit * KeysOfSuit + stage.grade;
            if (!suitAwakeDic.TryGetValue(key, out var suit)) suitAwakeDic.Add(key, suit = new());
            suit.cfgList.Add(stage);
        }
        foreach (var suit in suitAwakeDic.Values) suit.curNum = PiecesOf(suit.cfgList[0]).Count;
    }

    void ShowSuit()
    {
        if (!IsSuitOk(waitToShowSuit)) return;
        // It takes the whole screen, and pieces go on by themselves: a fight and its result come first.
        if (MapParser.Instance.IsAllCopyType)
        {
            Main.Session.After(BeforeAwaking, ShowSuit);
            return;
        }
        BloodSuitAwakeView.Instance.OpenView(waitToShowSuit!);
        waitToShowSuit = null;
    }
}

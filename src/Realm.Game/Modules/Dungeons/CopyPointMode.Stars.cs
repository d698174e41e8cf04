namespace Realm.Game.Modules.Dungeons;

// The tree of dungeons: sections, their difficulties, and the stars of their maps.
public partial class CopyPointMode
{
    public const uint Root = 0;
    public const int Boxes = 3;

    static readonly char[] separator = [','];

    Dictionary<CopyType, List<uint>>? _dicCopyTypeId;

    /// <summary>For each difficulty, its node in each section; 0 where a section has none.</summary>
    public Dictionary<CopyType, List<uint>> DicCopyTypeId => _dicCopyTypeId ??= Enum.GetValues<CopyType>().ToDictionary(
        type => type, type => Below(Root).Select(section => Below(section).ElementAtOrDefault((int)type)).ToList());

    /// <summary>The sections of the root, the difficulties of a section, the maps of a difficulty.</summary>
    public static uint[] Below(uint node) => Ids(BaseDataMgr.instance.GetSysDungeonTree(node)?.list);

    // ---- sections

    public uint getSectionIdByProgress(CopyType copyType)
    {
        uint reached = 0;
        foreach (uint section in Below(Root))
        {
            reached = section;
            if (copyPointsInfo.Count == 0 || !sectionAllCopyClear(section, copyType, 0)) break;
        }
        return reached;
    }

    /// <summary>Every map of that difficulty has so many stars.</summary>
    public bool sectionAllCopyClear(uint section, CopyType copyType, int start) => Below(section) is var nodes
        && ((int)copyType >= nodes.Length || Array.TrueForAll(Below(nodes[(int)copyType]), map => GetStarNum(map) >= start));

    public bool CopyEliteIsOpen() => Below(getSectionIdByProgress(CopyType.Common)).Length > (int)CopyType.Elite;
    public bool CopyHardIsOpen() => Below(getSectionIdByProgress(CopyType.Common)).Length > (int)CopyType.Hard;

    // ---- stars and their boxes

    public int getSectionTotalStars(uint copyTypeId) => Below(copyTypeId).Sum(map => Math.Max(0, GetStarNum(map)));

    /// <summary>The boxes of the player's job in "[[{stars,[goods,count,…]},…],…]". Goods without a count are left out.</summary>
    public List<SingleKeyAndKeyPairArrayData>? GetGetSingleKeyAndKeyPairArrayList(string? content)
    {
        if (content is not { Length: > 4 }) return null;
        if (content[2..^2].Split("],[").ElementAtOrDefault(MeVo.instance.job - 1) is not { Length: > 2 } mine) return null;
        return
        [
            .. from box in mine[1..^1].Split("},{")
            let values = box.Replace("[", "").Replace("]", "").Split(separator)
            let pairs = values.Skip(1).Chunk(2).Where(pair => pair.Length == 2)
            select new SingleKeyAndKeyPairArrayData
            {
                key = values[0], kvList = [.. pairs.Select(pair => KeyValuePair.Create(pair[0], pair[1]))],
            },
        ];
    }

    List<SingleKeyAndKeyPairArrayData>? BoxesOf(uint node) =>
        GetGetSingleKeyAndKeyPairArrayList(BaseDataMgr.instance.GetSysDungeonTree(node)?.allstars);

    /// <param name="phase">Counted from 0.</param>
    public SingleKeyAndKeyPairArrayData? getStarRewradInfo(uint copyTypeId, int phase) => BoxesOf(copyTypeId)?.ElementAtOrDefault(phase);

    public static List<PGoodsSimple> GoodsOf(SingleKeyAndKeyPairArrayData? box) =>
        box?.kvList.ConvertAll(pair => new PGoodsSimple { id = TableNumbers.Id(pair.Key), count = TableNumbers.Id(pair.Value) }) ?? [];

    /// <param name="phase">Counted from 1.</param>
    public bool starRewardReach(uint copyTypeId, uint phase) =>
        getStarRewradInfo(copyTypeId, (int)phase - 1) is { } box && getSectionTotalStars(copyTypeId) >= TableNumbers.Id(box.key);

    /// <summary>How many boxes are reached. All of them count as three, also where there are fewer.</summary>
    public int starRewardReachPhase(uint copyTypeId)
    {
        if (BoxesOf(copyTypeId) is not { } boxes) return 0;
        int total = getSectionTotalStars(copyTypeId), next = boxes.FindIndex(box => total < TableNumbers.Id(box.key));
        return next < 0 ? Boxes : next;
    }

    public List<CopyBoxAwardStatus> getStarAwardStatusList(uint copyTypeId)
    {
        int reached = starRewardReachPhase(copyTypeId);
        var claimed = CopyMode.Instance.getAllStarInfo(copyTypeId)?.info ?? [];
        return
        [
            .. Enumerable.Range(1, Boxes).Select(box => box > reached ? CopyBoxAwardStatus.NotEnough
                : claimed.Contains((byte)box) ? CopyBoxAwardStatus.Get : CopyBoxAwardStatus.Enough),
        ];
    }
}

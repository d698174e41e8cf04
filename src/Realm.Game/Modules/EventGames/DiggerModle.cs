namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class DiggerModle : BaseMode<DiggerModle>
{
    public static bool IsTreasureMap(uint goodsId) => goodsId is 100019 or 100020;
    /// <summary>Server characters who open the mystical dungeon.</summary>
    public static readonly List<int> list_NpcId = [];
    public void Request67_3(uint tree_id) { }
    public bool isFirstRequest_low;
    public bool isFirstRequest_high;
    public bool listDiggerPosCountsId(uint goodsId) => false;
    public void AutoWabao(uint goodsId) { }
    /// <summary>The treasure map that is being followed.</summary>
    public uint goodsId;
    public void Request67_2() => Send(Module_67.write_67_2(goodsId));

    /// <summary>Where the two kinds of treasure maps lead.</summary>
    public RunPathVo? CurRunPathVo_low, CurRunPathVo_High;
}

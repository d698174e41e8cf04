namespace Realm.Game.Modules.FightElves;

[Unbuilt]
public class FightElfMode : BaseMode<FightElfMode>
{
    public bool needCheckStrengthen;
    public bool needCheckSkillUp;
    public bool needChecnCombine;
    public uint EquipStone;
    public bool needCheckStone;
    public void UpdateFightElfStone(byte set, uint id) { }
    public bool CheckElfHhhd(PGoods goods) => false;
    public bool CheckElfAuctionHhhd(uint goodsId) => false;
    public List<int> CanCombinePos { get; } = [];
    public bool CanStone => false;
    public bool CanStrengthen => false;
    public uint fightpoint;
}

namespace Realm.Game.Common.Vo;

/// <summary>
/// An NPC; it can wear a player's model. One from the map's data has its table id as <c>Id</c>, one that the server
/// placed has it as <see cref="NpcId"/>.
/// </summary>
public sealed class NpcVo : PlayerVo
{
    public uint NpcId;
    public uint currEnterNum;
    public uint enterNumMax = 5;
    public bool isInvasionNpc;
    public byte Invasionstate;
    public bool isBoss = true;
    public uint endTime;

    /// <summary>The record of <c>Id</c>; there is none for an NPC that the server placed.</summary>
    public SysNpcVo? SysNpcInfo => field ??= BaseDataMgr.instance.GetNpcVoById(Id);
}

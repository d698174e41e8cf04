namespace Realm.Game.Modules.Forging;

/// <summary>What has come of putting on, appraising and recycling.</summary>
public sealed class Equip1Mode : BaseMode<Equip1Mode>
{
    public const int UPDATE_EQUIP_DESTORY = 1;      // a recycling by hand has succeeded
    public const int UPDATE_EQUIP_SUCC = 2;         // a piece was put on or refused
    public const int UPDATE_EQUIPCOLLECTV = 3;

    const float RecountSeconds = 2;

    /// <summary>What recycling has collected towards the next reward.</summary>
    public ushort equipCollectV;

    public void UpdateEquipDestroy() => DataUpdate(UPDATE_EQUIP_DESTORY);

    public void UpdateEquipSucc()
    {
        GoodsMode.Instance.canCheckRubbishEquip = true;
        Platform.Timers.After(RecountSeconds, GoodsMode.Instance.CheckRubbishEquip, Main.Session);
        DataUpdate(UPDATE_EQUIP_SUCC);
    }

    public void UpdateEquipSmeltAppraise() => MessageManager.Show(Word("Equip1Mode_100"));

    public void UpdateMsg_14_59(ushort val)
    {
        equipCollectV = val;
        DataUpdate(UPDATE_EQUIPCOLLECTV);
    }
}

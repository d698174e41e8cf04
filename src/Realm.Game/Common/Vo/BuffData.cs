namespace Realm.Game.Common.Vo;

/// <summary>One buff on one actor. Times are real seconds since the start.</summary>
public sealed class BuffData
{
    public uint id;
    public byte type;
    public uint level;
    public PBuff pBuff;
    public double endTime;
    public SysBuffVo? buffVo;
    public int buffType;
    /// <summary>Its one-off effect has been applied.</summary>
    public bool isTrigger;
    public double lastTriggerTime;

    public BuffData(PBuff pBuff)
    {
        this.pBuff = pBuff;
        id = pBuff.id;
        type = pBuff.type;
        level = pBuff.lvl;
        buffVo = BaseDataMgr.instance.GetSysBuffVo(id, level);
        buffType = buffVo?.type ?? 0;
        endTime = Platform.Clocks.Real + pBuff.val / 1000.0;
        lastTriggerTime = Platform.Clocks.Real - pBuff.lastEffectTime;
    }

    /// <summary>Lets a buff that works again and again do so when its interval is over.</summary>
    public void TriggerEvent(BaseRoleVo roleVo, ActionDisplay actionDisplay)
    {
        if (buffVo is not { last_interval: > 0 } record || Platform.Clocks.Real - lastTriggerTime < record.last_interval / 1000.0) return;
        lastTriggerTime = Platform.Clocks.Real;
        BuffEffect.Instance.TriggerEvent(this, roleVo, actionDisplay);
    }
}

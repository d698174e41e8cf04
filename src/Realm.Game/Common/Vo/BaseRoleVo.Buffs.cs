namespace Realm.Game.Common.Vo;

// Buffs in effect, in the order in which they came, never two of one id.
public partial class BaseRoleVo
{
    readonly List<BuffData> buffer = [];

    /// <summary>Setting takes over the server's whole list: what is missing there ends, what stays keeps its one-off effect.</summary>
    public List<BuffData> Buffer
    {
        get => buffer;
        set
        {
            BuffData[] incoming = value == null ? [] : [.. value];
            foreach (var held in buffer.ToArray().Reverse())
            {
                if (Array.Find(incoming, buff => buff.id == held.id) is { } kept) kept.isTrigger = held.isTrigger;
                // Without a display nothing else drops it.
                else if (!removeBuff(held.id, 1)) buffer.Remove(held);
            }
            foreach (var buff in incoming) AddBuff(buff);
        }
    }

    public int BufferCount => buffer.Count;

    public BuffData? GetBuff(int index) => index >= 0 && index < buffer.Count ? buffer[index] : null;
    public BuffData? GetBuffForBuffId(uint buffId) => buffer.Find(buff => buff.id == buffId);
    public List<BuffData> FindtBuffAll(Predicate<BuffData> match) => buffer.FindAll(match);

    /// <summary>A known id replaces the old buff and moves to the end of the list.</summary>
    public void AddBuff(BuffData buff)
    {
        if (buff.pBuff.overlap == 0) buff.pBuff.overlap = 1;
        bool replaced = buffer.RemoveAll(held => held.id == buff.id) > 0;
        buffer.Add(buff);
        if (Owner is not IActionDisplay display) return;

        var record = display.SetBuffEffect(buff.id, true, true, buff.level);
        if (ScaleRow(record) is { } row) ScaleModel(row[2] * 0.0001f);
        if (replaced) return;
        if (display is IPetDisplay { IsMyPet: true }) display.BeDebuff();
        BuffMode.Instance.CheckBuffTriggerSkill(buff.id, buff.level, display as ActionDisplay, true);
    }

    /// <summary>Answers whether the buff was there. Does nothing while no display shows this record.</summary>
    public bool removeBuff(uint id, uint level)
    {
        if (Owner is not IActionDisplay display) return false;
        bool removed = buffer.RemoveAll(held => held.id == id) > 0;
        if (removed) BuffMode.Instance.CheckBuffTriggerSkill(id, level, display as ActionDisplay, false);
        var record = display.SetBuffEffect(id, false, true, level);
        if (modeScale != 1 && ScaleRow(record) != null) ScaleModel(1);
        return removed;
    }

    /// <summary>Shows or hides the effects of the buffs that it holds, for a display that is just built.</summary>
    public void SetBuffEffect(bool bVisible, bool clear)
    {
        if (Owner is not IActionDisplay display) return;
        foreach (var buff in buffer) display.SetBuffEffect(buff.id, bVisible, false, 1);
    }

    static int[]? ScaleRow(SysBuffVo? record) =>
        record == null ? null : Array.Find(record.valueArray, row => row.Length > 2 && row[0] == (int)PropertyConst.modeScale);

    void ScaleModel(float scale)
    {
        modeScale = scale;
        Owner?.AdjustScale();
    }
}

namespace Realm.Game.Modules.Quests.Tracker;

// The mark over the NPC to whom the main quest leads.
public sealed partial class TaskNavigator
{
    TaskNpcEffect? _lastNPCEffect;

    /// <summary>0 when the main quest leads to nobody on this map.</summary>
    public uint CurMainTaskNpcId =>
        Quests.CurrentMainTaskVo?.Step is { Code: TaskAction.Npc or TaskAction.Fly_To_Npc } step && step.Map == MapParser.Instance.MapId
            ? step.Target : 0;

    public void UpdateNpcTaskEffect()
    {
        MapParser.Instance.UpdateNpcs();
        if (CurMainTaskNpcId is not 0 and var id && AppMap.Instance.GetNpcDisplay(id) is { } npc) SetNpcTaskEffect(npc);
        else ClearNpcEffect();
    }

    public void SetNpcTaskEffect(NpcDisplay display)
    {
        ClearNpcEffect();
        _lastNPCEffect = display.gameObject?.GetOrAdd<TaskNpcEffect>();
        _lastNPCEffect?.Display = display;
        _lastNPCEffect?.EffectId = Quests.CurrentMainTaskVo?.TaskIcon ?? 0;
    }

    public void ClearNpcEffect()
    {
        _lastNPCEffect?.EffectId = 0;
        _lastNPCEffect = null;
    }
}

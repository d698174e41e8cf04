namespace Realm.Game.Scene.Control;

/// <summary>As for others, but some monsters are thrown back when they die.</summary>
public class MonsterMoveController(ActionDisplay owner) : BaseMoveController(owner)
{
    public override void DoDeath()
    {
        StopMoveMent();
        StartDeath();
    }

    public void StartDeath()
    {
        display.ClearSkillEffect();
        display.Idel();
        // The end of its clip removes it, seen or not.
        display.SetCullingType(true);
        if (display.MonsterVo?.SysMonsterVO is { death_type: 1 }) DeathFloating(DeathFloatEnd);
        else base.DoDeath();
    }

    public void DeathFloatEnd(float param)
    {
        if (display.body.Alive()) base.DoDeath();
        else MonsterMgr.Instance.RemoveMonster($"{display.ID}");
    }
}

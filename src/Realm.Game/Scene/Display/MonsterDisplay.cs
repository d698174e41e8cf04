namespace Realm.Game.Scene.Display;

/// <summary>A monster in the scene or in a window; one that leaves the scene is kept for the next of its kind.</summary>
public partial class MonsterDisplay : ActionDisplay
{
    /// <summary>What a boss shared by several servers asks and gives.</summary>
    public SysCrossBoss? CrossBossCfg { get; set; }
    public MonsterVo? Monster => null; // TODO
    public SysMonsterVo? SysMonsterVo => null; // TODO
    /// <summary>Shimmers, and is no target.</summary>
    public bool isTransparent { get; set; } // TODO
    public bool IsTurningArround => false; // TODO
    public bool IsCruise => false; // TODO
    public bool IsCallMonster => false; // TODO

    public void ReadyToUseAi(float delayTime) { } // TODO
    public void UseAi() { } // TODO
    public List<PGoodsSimple>? GetDropItems() => null; // TODO
    public void TryToUseSpecialSkill(uint skillId, ActionDisplay? target) { } // TODO
    public void SynTargetPoint(Vector3 point) { } // TODO
    public Vector3 FindNearestEnemyPosInLine(int tile) => default; // TODO
    public void SynMove(float speed, int mx, int my) { } // TODO
    public void ChangeCruiseState(bool cruise) { } // TODO
    public void SetSightRangeEffectVisible(bool visible) { } // TODO
    public void SetZhuiJiEffectVisible(bool visible) { } // TODO
    public void DoFadeOut() { } // TODO
    public void DelayRemove(float delay) { } // TODO
    public void ClearDelayRemove() { } // TODO
    public void RemoveAllBuff() { } // TODO
    public void SelfBomb() { } // TODO
}

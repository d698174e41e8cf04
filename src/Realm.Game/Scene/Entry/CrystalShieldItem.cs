/*
 * Keeps one shield's hit points, place, reach and lifetime, together with the effect that shows
 * it. CrystalShieldMgr owns the items: it fills one with SetData, asks CheckAbsorb for hits and
 * CheckCanRemove at intervals, and calls Clear after taking it off its list. Where MapParser says
 * NeedSyn, hit points are not counted here.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>One shield: an area with hit points and a lifetime of its own.</summary>
public sealed class CrystalShieldItem
{
    /// <summary>0 once it is gone.</summary>
    public ulong PlayerId;
    /// <summary>
    /// Signed, unlike MaxHp, because the last hit may take it below zero.
    /// </summary>
    public long CurHp;
    public ulong MaxHp;

    Vector3 pos;
    float _delay, _range;
    double _startTime;
    EffectControler? effectController;

    public void SetData(uint skillId, Vector3 pos, ulong roleId)
    {
        this.pos = pos;
        PlayerId = roleId;
        // Needs four values. With fewer, the shield has no effect, no reach and no lifetime.
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId)?.spcArg is not [var hp, var time, var range, var effect, ..]) return;
        MaxHp = (ulong)hp;
        CurHp = hp;
        _delay = time / 1000f;
        _range = range;
        _startTime = Platform.Clocks.Game;
        EffectMgr.Instance.CreateMainEffect(effect.ToString(), pos, createdCallback: EffectCreated);
    }

    /// <summary>
    /// The effect may be ready only after the shield is gone. Clear had nothing to end then, so the
    /// zero PlayerId makes it end here.
    /// </summary>
    void EffectCreated(SceneObject? effect)
    {
        effectController = effect?.Get<EffectControler>();
        if (PlayerId == 0) EndEffect();
    }

    void EndEffect()
    {
        effectController?.Clear(true);
        effectController = null;
    }

    public void Clear()
    {
        PlayerId = 0;
        EndEffect();
    }

    /// <summary>
    /// An owner who has left is reason enough by itself; RemoveCrystalShield is called only when
    /// the lifetime has run out.
    /// </summary>
    public bool CheckCanRemove()
    {
        if (!CrystalShieldMgr.IsHere(PlayerId)) return true;
        if (Platform.Clocks.Game - _startTime <= _delay) return false;
        if (MapParser.Instance.NeedSyn) SkillMode.Instance.RemoveCrystalShield();
        return true;
    }

    public bool CheckAbsorb(Vector3 playerPos, ulong hurt)
    {
        // The range is in thousandths of a map unit, so 2500 reaches 2.5 units, edge included.
        // Height does not count.
        if (VectorUtils.Distance(playerPos.X, playerPos.Y, pos.X, pos.Y) * 1000 > _range) return false;
        // Where the server keeps the players in step, it counts the shield's hit points.
        if (MapParser.Instance.NeedSyn) return true;
        // The bound keeps a huge hurt from turning negative in the cast and healing the shield.
        CurHp -= (long)Math.Min(hurt, long.MaxValue);
        // The hit that breaks the shield is still taken whole: 100 points against a hurt of 300
        // leave -200, and the answer is true.
        if (CurHp <= 0) CrystalShieldMgr.instance.removeShield(PlayerId);
        return true;
    }
}

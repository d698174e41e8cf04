/*
 * Gives a monster its skill list, settles whom its skills hit, and creates the monsters they call.
 * ShowSkillEffect reads the call from the skill's row and runs CreateSummonMonster for each one,
 * which takes an id from FreeId and places the newcomer ahead of the caller. The static counter is
 * shared by all callers, so that successive summons try different ids. FindNearestEnemyPosInLine
 * separately answers where an enemy can be met on the monster's row.
 */
namespace Realm.Game.Scene.Control;

/// <summary>The skills of a monster, which may call others to its side.</summary>
public class MonsterSkillController(ActionDisplay owner) : BaseSkillControler(owner)
{
    const int WeightedChoice = 2;
    const byte MonsterJob = 10;
    const uint SummonIds = 64;

    /// <summary>Counts all monsters that were called since the start.</summary>
    static uint monsterCreatedNo;

    MonsterDisplay Monster => (MonsterDisplay)display;

    public override void InitControler()
    {
        List<uint> list = [];
        if (Monster.MonsterVo is { } vo)
        {
            // Skills given to this one monster win over those of its table row. The row's text has
            // two forms, and weighted choice needs the one with pairs, of which only the skills
            // are kept here.
            if (vo.skills.Count > 0) list = vo.isRobot ? SkillConst.AddNomalSkillList(vo) : [.. vo.skills];
            else if (vo.SysMonsterVO is { ai: WeightedChoice } weighted) list = [.. MonsterAIController.SkillWeights(weighted).Select(pair => pair.skill)];
            else if (vo.SysMonsterVO is { } row) list = [.. StringUtils.GetArrayStringToInt(row.skill_ids).Select(id => (uint)id)];
        }
        InitCd(list);
    }

    public override bool CheckDmage(Damage damage, SysSkillBaseVo skillVo, bool isBullet, int index, bool noBeAttackSound)
    {
        if (Monster.MonsterVo is not { } vo) return false;
        var enemies = GetEnemyDisplay(skillVo, false);
        if (AppMap.Instance.me is { } me && enemies.Contains(me)) Monster.ShowInfo();
        bool synchronised = MapParser.Instance.NeedSyn;
        bool hit = DamageCheck.Instance.CheckMonsterInjured2D(display, damage, vo, enemies, isBullet, synchronised);
        // On synchronised maps no sound is played from here.
        if (hit && !synchronised && !noBeAttackSound) PlayBeAttackedSound((uint)skillVo.id);
        return hit;
    }

    public override void ShowSkillEffect(SysSkillActionVo actionVo, SysSkillBaseVo skillVo)
    {
        base.ShowSkillEffect(actionVo, skillVo);
        // A call needs at least four numbers; a shorter or missing one summons nobody.
        if (skillVo.callMonster is not [var monster, var count, var callType, var bornSkill, ..] call) return;
        bool bomb = callType == (int)MonsterCallType.selfBomb;
        // The server sends all others itself.
        if (MapParser.Instance.NeedSyn && !bomb) return;
        // The fifth number counts only for self-bombers, the sixth for any call. A missing one
        // becomes zero.
        int bombSkill = bomb && call.Length > 4 ? call[4] : 0, bombTime = call.Length > 5 ? call[5] : 0;
        for (int i = 0; i < count; i++) CreateSummonMonster(monster, callType, bornSkill, bombSkill, bombTime, i);
    }

    public void CreateSummonMonster(int monsterId, int callType, int bornSkill, int bombSkill, int bombTime, int index)
    {
        // Nothing is created when the kind is unknown or all its summon ids are taken.
        if (BaseDataMgr.instance.getSysMonsterVo((uint)monsterId) is not { } row || FreeId((uint)monsterId) is not { } id) return;
        var vo = new MonsterVo { Type = DisplayType.MONSTER, job = MonsterJob, monsterId = (uint)monsterId, Id = id, Name = row.name };
        vo.SetCallMonster((MonsterCallType)callType, (uint)bornSkill, (uint)bombSkill, bombTime, true);
        display.GetTilePos(out ushort tx, out ushort ty);
        // Sets them in a line in the caller's direction: 5, 8 and 11 tiles for the first three.
        var place = TileConstant.ToPiexls(VectorUtils.FindTile(tx, ty, display.GetDirect(), index * 3 + 5, true));
        vo.X = place.X;
        vo.Y = place.Y;
        foreach (var pair in row.attribute)
        {
            if (pair.Length < 2) continue;
            vo.SetAttrById((int)pair[0], pair[1]);
            // Health is written twice so that the newcomer starts with full health, not only with
            // its maximum.
            if (pair[0] == (ulong)PropertyConst.hp) vo.CurHp = pair[1];
        }
        MonsterMgr.Instance.addMonster(MapParser.Instance.MapId.ToString(), vo);
        // Moves past the id just used, which FreeId itself does only for ids it finds taken.
        monsterCreatedNo++;
    }

    /// <summary>Each kind has a few ids for monsters that are called; one whose bearer lives is passed over.</summary>
    static ulong? FreeId(uint monsterId)
    {
        // The mask keeps 26 bits and the factor of 64 adds 6, so the product fits 32 bits. Each
        // kind gets a block of its own: kind 30 starts at 1920.
        ulong first = (monsterId & 0x3FFFFFFu) * SummonIds;
        for (uint tries = 0; tries < SummonIds; tries++, monsterCreatedNo++)
        {
            // The remainder is taken before the bits are joined: with a counter of 130 it is 2,
            // which gives 1922 for kind 30.
            ulong id = first | monsterCreatedNo % SummonIds;
            if (AppMap.Instance.GetMonster(id.ToString()) == null) return id;
        }
        return null;
    }

    /// <summary>Where on its own row the monster would meet the nearest enemy; zero when none can be reached.</summary>
    public Vector3 FindNearestEnemyPosInLine(int tile)
    {
        var from = display.Position;
        display.GetTilePos(out ushort tx, out ushort ty);
        // Squared, to be compared with DistanceSquared below.
        float range = tile * TileConstant.TILE_SIZE, nearest = range * range;
        var best = Vector3.Zero;
        foreach (var target in GetEnemyDisplay(null, false))
        {
            var at = target.Position;
            // A jumping enemy may be up to 4 off the row, others only 0.5.
            if (target.BaseRoleVo is null or { CurHp: 0 } || !VectorUtils.IsInLine(at.Y, from.Y, target.IsJumping ? 4 : 0.5f)) continue;
            var point = at with { Y = from.Y };
            target.GetTilePos(out ushort ex, out _);
            // An enemy on the monster's own tile column is taken at once, without comparing the
            // rest.
            if (ex == tx) return point;
            float distance = Vector3.DistanceSquared(from, point);
            // A Z of -1 marks that no tile was found that way. The search covers the whole range,
            // not just the stretch to this enemy.
            if (distance >= nearest || VectorUtils.FindTile(tx, ty, ex < tx ? Directions.Left : Directions.Right, tile, true).Z == -1) continue;
            (best, nearest) = (point, distance);
        }
        return best;
    }
}

/*
 * Turns one use of a skill into what is seen: ShowSkillEffect resets curDamage, picks and faces an
 * enemy, reports the skill on synchronised maps, pushes the caster, and then makes effects and
 * bullets. The steps share the field enemy, which Aim fills and which the report, Push and the
 * bullets read, so their order matters. Each bullet carries its own Damage, and that object is
 * what the collision and explosion methods at the end work on. They switch off parts of a bullet,
 * note the parts' numbers in damageEffects and hand over to CheckDamage. Table values are mostly
 * thousandths of a second or unit, or whole tiles.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Scene.Control;

// What a skill shows: the mark of its area, the aim, the push, its effects and its bullets.
public partial class BaseSkillControler
{
    /// <summary>
    /// A value of change_towards; other values above 0 use LookAtEnemy.
    /// </summary>
    const int AimAtWeakest = 3;
    /// <summary>
    /// A value of the fifth movement number. It limits the push to the gap before the enemy and
    /// lengthens the search range.
    /// </summary>
    const int TowardsEnemy = 1;
    /// <summary>
    /// Search range for bullets whose bullet_last is at least 1, in place of their travel distance.
    /// </summary>
    const float BulletAimRange = 6;
    /// <summary>
    /// Space left between caster and enemy after a push towards it.
    /// </summary>
    const float GapToEnemy = 0.1f;
    /// <summary>
    /// Link bullets load this effect whatever their entry names; the entry's number still becomes
    /// the Id.
    /// </summary>
    const string LinkBullet = "21131";

    /// <summary>Skill effects of the game's own actors are made even when many wait.</summary>
    public bool IsMustSkillEffect() => true;

    public virtual void ShowSkillEffect(SysSkillActionVo actionVo, SysSkillBaseVo skillVo)
    {
        canMove = skillVo.can_move;
        actionId = actionVo.action_id;
        // curDamage is reused from skill to skill, so what Aim may set is put back first.
        // Otherwise a coefficient for a wounded enemy would carry over to the next skill.
        curDamage.skillVo = skillVo;
        curDamage.actionVo = actionVo;
        curDamage.ownerPoint = display.Position;
        curDamage.LockEnemy = null;
        curDamage.DamageCoefficient = 1;
        curDamage.checkedTime = 0;
        enemy = null;

        bool mine = display.IsCheckObject(), synchronised = MapParser.Instance.NeedSyn;
        // On a synchronised map only the actor's checking side aims. Elsewhere enemy stays null,
        // and bullets that need a target use syncTargetPoint.
        if (skillVo.change_towards > 0 && (mine || !synchronised)) Aim(actionVo, skillVo);
        // Comes after Aim because the message names the enemy found there.
        if (synchronised && mine) SkillMode.Instance.SendHeroUseSkill(display, UserKind, (uint)skillVo.id, enemy);
        Push(actionVo, skillVo);

        if (actionVo.use_eff is [not 0 and var id, ..]) CreateSkillEffect(id, actionVo.use_eff_need_follow, actionVo.use_eff_can_switch, skillVo);
        // Passing no skill means that the warning time does not change the speed of this effect.
        if (actionVo.environ_eff > 0) CreateSkillEffect((uint)actionVo.environ_eff, false, true, null);
        if (actionVo.IsBullet) Shoot(actionVo, skillVo, mine || !synchronised);
    }

    /// <summary>
    /// The kind of user sent with a synchronised skill.
    /// </summary>
    byte UserKind => display.Type switch { DisplayType.PET => 3, DisplayType.FOLLOW => 7, _ => 2 };

    void Aim(SysSkillActionVo actionVo, SysSkillBaseVo skillVo)
    {
        // An enemy chosen beforehand wins over any search and without a test of range. It counts
        // for one skill only, so it is cleared here.
        if (LockEnemy != null)
        {
            enemy = LockEnemy;
            LockEnemy = null;
            display.LookAtDisplay(enemy);
            return;
        }
        float range = actionVo.BulletTravelDistance / 1000f;
        if (actionVo.IsBullet)
        {
            if (actionVo.bullet_last >= 1) range = BulletAimRange;
        }
        else if (skillVo.special_data.Length >= 2) range = skillVo.special_data[1] * TileConstant.TILE_SIZE;
        // The push will bring the caster nearer, so enemies further off count too: 4000 of travel
        // and 2000 of push search 6 units.
        if (actionVo.movement is [_, var way, _, _, TowardsEnemy, ..]) range += way / 1000f;

        if (skillVo.change_towards == AimAtWeakest)
        {
            enemy = SearchHpMinEnemy(range);
            // The coefficient below runs from 1 at full health towards 2 near death: 250 of 1000
            // left gives 1.75. Without role data there is no health to read, and it stays 1.
            if (enemy?.BaseRoleVo is not { } vo) return;
            display.LookAtDisplay(enemy);
            curDamage.LockEnemy = enemy;
            // The more wounded, the harder the blow.
            curDamage.DamageCoefficient = 2 - (float)vo.CurHp / vo.Hp;
            return;
        }
        // The skill goes where the player steers.
        if (display is MeDisplay me && me == AppMap.Instance.me && me.GetOperateDirect() is Directions.Right or >= Directions.Left) return;
        // When the steering check above returns, enemy stays null, and a push of kind TowardsEnemy
        // then has distance 0.
        enemy = LookAtEnemy(range, true, skillVo);
    }

    void Push(SysSkillActionVo actionVo, SysSkillBaseVo skillVo)
    {
        // The numbers are time, distance, delay, one that is not used here, and kind. A row with
        // fewer than five pushes nobody.
        if (actionVo.movement is not [var time, var way, var delay, _, var kind, ..]) return;
        if (MapParser.Instance.isLoveCopy && display is MonsterDisplay) return;
        float toEnemy = enemy == null ? 0 : Vector3.Distance(display.Position, enemy.Position);
        // A following skill does not push when the enemy is already well in reach: with 4 in
        // special_data[1], anything nearer than 3 tiles.
        if (skillVo.can_follow && enemy != null && skillVo.special_data.Length >= 2 && toEnemy < (skillVo.special_data[1] - 1) * TileConstant.TILE_SIZE) return;
        float distance = way / 1000f;
        // With 3 units to go and the enemy 2 away, the push is 1.9. An enemy closer than the gap
        // gives a negative number, which the next line drops.
        if (kind == TowardsEnemy) distance = enemy == null ? 0 : MathF.Min(distance, toEnemy - GapToEnemy);
        // kind also serves as the moveType of the push, where 2 goes out and comes back.
        if (distance > 0 && !display.IsJumping) display.Movement(delay / 1000f, time / 1000f, distance, kind);
    }

    // Bullets

    void Shoot(SysSkillActionVo actionVo, SysSkillBaseVo skillVo, bool aimed)
    {
        var (position, angles) = (display.Position, transform?.Angles ?? Vector3.Zero);
        // This type appears at the target and not at the caster. With no enemy found there is
        // nowhere to put it, so nothing is shot.
        if ((BulletType)actionVo.BulletType == BulletType.Auto_Warning)
        {
            if (!aimed) position = syncTargetPoint;
            else if (enemy == null) return;
            else (position, angles) = (enemy.Position, enemy.transform?.Angles ?? Vector3.Zero);
        }
        // ShootOne reads entry[5] without asking, so shorter entries are passed over. The index
        // still counts them and stays the entry's place in the row.
        for (int i = 0; i < actionVo.process_eff.Length; i++)
            if (actionVo.process_eff[i].Length >= 6) ShootOne(actionVo, skillVo, i, position, angles);
    }

    void ShootOne(SysSkillActionVo row, SysSkillBaseVo skillVo, int index, Vector3 position, Vector3 angles)
    {
        // An entry holds the effect, the delay, the offset as three numbers and the angle, then
        // optionally the rotation and a 1 for a full turn.
        int[] entry = row.process_eff[index];
        var type = (BulletType)row.BulletType;
        var offset = new Vector3(entry[2], entry[3], entry[4]) / 1000f;
        if (type == BulletType.Random_Warning)
        {
            // The bullets share the circle evenly, each at a random distance: four of them stand
            // at 0, 90, 180 and 270 degrees. Only the height of the entry's offset is kept.
            float radius = MathUtils.Random(1, 10), turn = 2 * MathF.PI * index / row.process_eff.Length;
            // Cuts the value to three decimals.
            offset.X = (int)(radius * MathF.Cos(turn) * 1000) / 1000f;
            offset.Z = (int)(radius * MathF.Sin(turn) * 1000) / 1000f;
        }
        bool mirrored = display.IsMirror, fullTurn = entry.Length >= 8 && entry[7] == 1;
        // A mirrored caster's angle changes its sign before the entry's own is added: 90 becomes
        // -90, and with 30 from the entry -60. Full-turn bullets keep the angle and are marked by
        // IsBullet270Angle instead.
        float facing = mirrored && !fullTurn ? -angles.Y : angles.Y;
        // Each bullet gets a new Damage, because damageEffects is cleared and filled per bullet
        // and must not be shared.
        var bullet = new Effect
        {
            URL = UrlUtils.GetSkillEffectUrl(type == BulletType.Link ? LinkBullet : entry[0].ToString()),
            Id = (uint)entry[0],
            BasePosition = position,
            EulerAngles = new(angles.X, facing + entry[5], angles.Z),
            RotateAngle = entry.Length > 6 ? entry[6] : 0,
            Offset = offset,
            IsBullet = true,
            BulletType = type,
            Speed = row.bullet_speed / 1000f,
            LastTime = row.bullet_last / 1000f,
            CheckInterval = row.CheckInterval / 1000f,
            Check_delay = row.check_delay / 1000f,
            MaxTravelDistance = row.BulletTravelDistance / 1000f,
            SkillController = this,
            DelayTime = entry[1] / 1000f,
            EffectIndex = index,
            NeedCache = true,
            BulletX = row.bullet_x / 1000f,
            BulletY = row.bullet_y / 1000f,
            damage = new Damage { skillVo = skillVo, actionVo = row },
            IsBullet270Angle = mirrored && fullTurn,
        };
        if (!fullTurn)
        {
            // The angle already turns the bullet the caster's way: a mirrored size would turn it back.
            var scale = Vector3.Abs(transform?.LocalScale ?? Vector3.One);
            // The size is taken when the shot is made, so a caster who changes before the bullet
            // is loaded does not affect it.
            bullet.CreatedCallback = made => made?.LocalScale = scale;
        }
        switch (type)
        {
            case BulletType.FollowOwner or BulletType.Ray:
                bullet.Target = display.body;
                break;
            case BulletType.Rotation:
                // A negative rotation also reverses the speed.
                if (bullet.RotateAngle < 0) bullet.Speed = -bullet.Speed;
                break;
            case BulletType.Ejection:
                // It is to land when the check is due.
                Vector3? goal = !display.IsCheckObject() ? syncTargetPoint : enemy?.Position;
                // 6 units with a check_delay of 1500 give a speed of 4. Without a goal, or with a
                // delay of 0 that could not divide, the row's own speed stays.
                if (goal is { } point && row.check_delay > 0) bullet.Speed = Vector3.Distance(display.Position, point) / bullet.Check_delay;
                break;
            case BulletType.SpreadTwoSide or BulletType.SpreadAhead:
                int[] data = row.SpecialData;
                bullet.spreadEffect = new()
                {
                    type = type == BulletType.SpreadTwoSide ? SpreadType.LeftAndRight : display.GetDirect() == Directions.Left ? SpreadType.Left : SpreadType.Right,
                    frequency = At(data, 0) / 1000f,
                    maxNum = At(data, 1),
                    x = At(data, 2) / 1000f,
                    checkDelay = At(data, 3) / 1000f,
                };
                // The bullet itself stands still; the spread settings above describe how it
                // extends.
                bullet.Speed = 0;
                break;
        }
        EffectMgr.Instance.CreateSkillEffect(bullet, display.IsCheckObject(), true);
    }

    /// <summary>
    /// Rows may have fewer numbers than a bullet type reads; a missing one counts as 0.
    /// </summary>
    static int At(int[] data, int index) => index < data.Length ? data[index] : 0;

    // Effects at the caster

    public void CreateSkillEffect(uint effectId, bool follow, bool canSwitch, SysSkillBaseVo? skillVo)
    {
        // Unlike for bullets, the sign of the scale is kept, so the effect is mirrored with its
        // caster.
        var scale = transform?.LocalScale ?? Vector3.One;
        var effect = new Effect
        {
            IsBuffSkillEffect = skillVo is { buff_id.Length: > 0 },
            URL = UrlUtils.GetSkillEffectUrl(effectId.ToString()),
            BasePosition = display.Position,
            EulerAngles = canSwitch ? transform?.Angles ?? Vector3.Zero : Vector3.Zero,
            SkillController = this,
            NeedCache = true,
            CreatedCallback = made => Fit(made, scale),
        };
        if (skillVo is { warn_prolong_time: > 0 and var shown })
        {
            int usual = skillVo.warn_time != 0 ? skillVo.warn_time : UsualWarnTime;
            // Stretches the effect over the longer or shorter warning: usually 1000 ms but shown
            // for 2000 gives half speed for 2 s. When both are equal the effect's own speed stays.
            if (shown != usual) (effect.playSpeed, effect.playSpeedTime) = ((float)usual / shown, shown / 1000f);
        }
        if (follow)
        {
            effect.Target = display.body;
            // An effect that follows but does not take the caster's angles at the start asks for
            // rotation here.
            effect.NeedRotationForMain = !canSwitch;
        }
        EffectMgr.Instance.CreateSkillEffect(effect, display.IsCheckObject(), true);
    }

    /// <summary>Gives an effect the caster's size and side; its particles grow with it.</summary>
    static void Fit(SceneObject? made, Vector3 scale)
    {
        // The callback may come after the object is gone.
        if (made.Alive()) made.LocalScale = scale;
    }

    public void PlayWarnEffect(SysSkillActionVo action)
    {
        if (WarnEffectVo.GetEffectVo(action.warn_eff) is not { } mark || transform is not { } at) return;
        // The mark is fitted in the callback, since its object has to exist before it can be
        // turned and scaled.
        EffectMgr.Instance.CreateMainEffect(mark.effectId.ToString(), at.Position, true, null, true, mark.time, 0, made => AdjustWarnEffect(made, mark), false, false);
    }

    public void AdjustWarnEffect(SceneObject? made, WarnEffectVo vo)
    {
        if (!made.Alive()) return;
        bool mirrored = display.IsMirror;
        made.LocalAngles = new(0, 90, 0);
        // After the quarter turn about Y the mark's own Z lies along X. That is why scaleX goes
        // into the third place, and why mirroring turns the sign there.
        made.LocalScale = new(vo.scaleY, 1, mirrored ? -vo.scaleX : vo.scaleX);
        made.Position = display.Position + new Vector3(mirrored ? -vo.xOffset : vo.xOffset, vo.yOffset, 0);
        // Without a time the tweens keep the durations they came with.
        if (vo.time <= 0) return;
        // It is full when the blow falls.
        foreach (var tween in made.AllBelow<Tween>(includeInactive: true)) tween.duration = vo.time;
    }

    /// <summary>The effect that a hit of this skill shows on its target; empty when it has none.</summary>
    public static string? GetTargetEffectId(uint skillId, int index, bool isBullet)
    {
        // Null means that the skill or its action is unknown, which callers can tell from the
        // empty text of a skill without a target effect.
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is not { } skill || BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group) is not { } action) return null;
        if (action.tar_eff.Length == 0) return "";
        // A bullet uses the effect at its own index; anything else, or an index outside the list,
        // gets a random one.
        return action.tar_eff[isBullet && index >= 0 && index < action.tar_eff.Length ? index : MathUtils.Random(action.tar_eff.Length)].ToString();
    }

    // Bullets of several parts, each of which explodes for itself

    static SceneObject? PartsOf(Damage damage) => damage.transform.Alive() ? BulletParts.Of(damage.transform) : null;

    /// <summary>Parts of a bullet that meet somebody explode.</summary>
    public void CheckBulletCollision(Damage damage)
    {
        // Bullets of other types, or without living parts, are left alone.
        if (damage.actionVo is not { } row || PartsOf(damage) is not { } parts) return;
        bool following = (BulletType)row.BulletType == BulletType.MultiFollowBullet;
        if (!following && (BulletType)row.BulletType != BulletType.MultiCollisionBullet) return;
        int[] data = row.SpecialData;
        // SpecialData gives the number of parts, the explosion effect, then width and height in
        // tiles; the sixth number is the distance ahead in thousandths.
        int count = At(data, 0);
        if (count < 1) return;
        float width = At(data, 2) * TileConstant.TILE_SIZE, height = At(data, 3) * TileConstant.TILE_SIZE, ahead = At(data, 5) / 1000f;
        for (int k = 0; k < count; k++)
        {
            // Heads of following bullets are numbered from 1, other parts from 0. The number added
            // to damageEffects below keeps to the same count.
            var part = parts.Find(following ? BulletParts.Head(k + 1) : BulletParts.Name(k));
            // BombBullet switches a part off, so one that has exploded is not tested again.
            if (part is not { Active: true }) continue;
            var box = following ? VectorUtils.GetBulletHeadCollisionRect(part, width, height, ahead)
                : VectorUtils.GetCollisionRect(part, width, height, (OriginalPositionType)row.bullet_centre, row.DamageOffset);
            if (!MeetsSomebody(box, damage.skillVo)) continue;
            var offset = following ? Vector3.Normalize(part.Up) * (width + ahead / 1000f) : Vector3.Zero;
            // Holds just this part while CheckDamage runs, so parts that exploded earlier in the
            // loop are not counted twice.
            damage.damageEffects.Clear();
            BombBullet(part, damage, offset.X, offset.Y);
            damage.damageEffects.Add(following ? k + 1 : k);
            CheckDamage(damage, 0, true, false);
        }
    }

    bool MeetsSomebody(Rectangle box, SysSkillBaseVo? skillVo)
    {
        // One enemy in the box is enough to set the part off; who is hurt is left to CheckDamage.
        foreach (var target in GetEnemyDisplay(skillVo, false))
            if (target.GetDisplay2DBox().IsIntersect(box)) return true;
        return false;
    }

    public void BombBullet(SceneObject bullet, Damage damage, float offsetX, float offsetY)
    {
        // Done before the row is looked at, because this is also the mark that the part is used
        // up.
        bullet.Active = false;
        if (damage.actionVo is not { } row) return;
        EffectMgr.Instance.CreateSkillEffect(new Effect
        {
            URL = UrlUtils.GetSkillEffectUrl(At(row.SpecialData, 1).ToString()),
            BasePosition = bullet.Position + new Vector3(offsetX, offsetY, 0),
            SkillController = this,
            NeedCache = true,
        }, display.IsCheckObject(), true);
    }

    /// <summary>All parts of a bullet explode that are left, and one check covers them.</summary>
    public void BombAllBullet(Damage damage)
    {
        // Cleared before the early return, so no old part numbers stay behind when there is
        // nothing to explode.
        damage.damageEffects.Clear();
        if (damage.actionVo is not { } row || PartsOf(damage) is not { } parts) return;
        for (int k = 0; k < At(row.SpecialData, 0); k++)
        {
            // Skips parts that met somebody earlier: of four parts with number 1 gone, the list
            // becomes 0, 2, 3.
            if (parts.Find(BulletParts.Name(k)) is not { Active: true } part) continue;
            BombBullet(part, damage, 0, 0);
            damage.damageEffects.Add(k);
        }
        // Called once after the loop, and also when no part was left and the list is empty.
        CheckDamage(damage, 0, true, false);
    }
}

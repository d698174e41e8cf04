/*
 * Tests whether a skill reaches an actor by laying boxes over each other. The overload with a
 * skill id fills tempDamage and calls the main IsSkillCovered, which settles the simple cases
 * first, then tests either the bullet's boxes or a box that stands for a sector. On success it may
 * also write DamageCoefficient into the damage, so the result belongs to the enemy tested last.
 * The trap methods are apart from this and compare collider volumes.
 */
namespace Realm.Game.Combat.Hits;

// Whom a skill's area reaches. Everything lies in the plane of the map; actors are boxes, never points.
public sealed partial class DamageCheck
{
    public const int ForwardDirection = 0;
    public const int BackwardDirection = 1;
    public const int DoubleDirection = 2;

    const int CoversAll = 4;
    const float SameRow = 0.5f, DefaultHeight = 1.2f;
    const int BulletWithParts = (int)BulletType.MultiBullet, BulletWithLiveParts = (int)BulletType.MultiCollisionBullet, BulletWithHeads = (int)BulletType.MultiFollowBullet;

    /// <summary>
    /// Refilled at each call of the overload below, so nothing read from it outlasts the next call.
    /// </summary>
    readonly Damage tempDamage = new();

    /// <summary>The same for a skill that nobody casts yet.</summary>
    public bool IsSkillCovered(uint skillId, ActionDisplay display, ActionDisplay enemy, bool dontCheckDir = false)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is not { } skill) return false;
        // Such a skill needs no area: the answer is true wherever the enemy stands.
        if (skill.job == CoversAll) return true;
        tempDamage.skillVo = skill;
        tempDamage.actionVo = BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group);
        tempDamage.transform = display.transform;
        tempDamage.checkedTime = 0;
        return IsSkillCovered(tempDamage, display, enemy, dontCheckDir);
    }

    /// <summary>Whether the enemy lies in the area of the skill. Writes down how much of the damage its distance leaves.</summary>
    public bool IsSkillCovered(Damage damage, ActionDisplay self, ActionDisplay enemy, bool dontCheckDir = false, bool isTrump = false, bool isUseSkillBefore = false)
    {
        if (self == enemy) return true;
        // With a locked enemy geometry does not count: that one is covered at any distance, all
        // others are not, and DamageCoefficient stays as it was.
        if (damage.LockEnemy != null) return enemy == damage.LockEnemy;
        if (!enemy.HasObject || self.transform is not { } owner || !owner.Alive() || damage.skillVo is not { } skill) return false;
        var box = enemy.GetDisplay2DBox();
        Vector3 from = owner.Position, to = enemy.Position;
        // Without direction, the enemy must be in the same row and within mon_spacing, scaled by
        // the actor's size. This way out leaves DamageCoefficient alone too.
        if (dontCheckDir)
        {
            float near = self.ScaleN * skill.mon_spacing * TileConstant.TILE_SIZE;
            return VectorUtils.IsInLine(from.Y, to.Y, SameRow) && Vector3.DistanceSquared(from, to) <= near * near;
        }

        float length;
        if (damage.actionVo is { IsBullet: true } bullet)
        {
            length = bullet.BulletHeight * TileConstant.TILE_SIZE;
            // A positive width in the damage overrides the one from the skill's action.
            float width = (damage.bulletWidth > 0 ? damage.bulletWidth : bullet.BulletWidth) * TileConstant.TILE_SIZE;
            if (!IsBulletCovered(damage, bullet, width, length, box)) return false;
        }
        else
        {
            ushort[] data = skill.special_data;
            // The data are angle, length and height, the last two in tiles. Without an angle
            // nobody is covered; a missing height becomes DefaultHeight.
            if (data.Length == 0) return false;
            var moved = Vector3.Zero;
            if (damage.actionVo is { movement.Length: >= 5 } action)
            {
                // For such a skill the way already covered since ownerPoint is measured; an X of 0
                // there counts as not set. Otherwise a test before use checks just the facing, not
                // the distance.
                if (action.movement[3] == 1 && damage.ownerPoint.X != 0) moved = from - damage.ownerPoint;
                else if (isUseSkillBefore) return IsFacing(owner, self.IsMirror, to - from);
            }
            if (data.Length == 1) GameUtils.PrintError(Word("DamageCheck_700"), skill.id);
            // The way covered is added to the reach: after a dash of 3 with a length of 2, the box
            // runs 5 ahead from the starting point, at scale 1.
            length = (data.Length > 1 ? data[1] * TileConstant.TILE_SIZE : 0) + moved.Length();
            float height = data.Length > 2 ? data[2] * TileConstant.TILE_SIZE : 0;
            // A skill that moves its caster counts from where it began.
            if (!Circle2Rect(from - moved, self.IsMirror, data[0], length, self.ScaleN, height).IsIntersect(box)) return false;
        }

        // A ratio of 10000 or more means no loss over distance, and a length of 0 would be divided
        // by; both leave DamageCoefficient untouched.
        if (length > 0 && skill.harm_ratio <= 9999)
        {
            float distance = Vector3.Distance(from, to), least = skill.harm_ratio * 0.0001f;
            // Falls evenly from 1 to the least share: with harm_ratio 4000 and length 10, a
            // distance of 5 leaves 0.7. From 10 on it stays at 0.4, which can occur because the
            // enemy's box may overlap while its centre lies beyond.
            damage.DamageCoefficient = distance >= length ? least : 1 - distance * (1 - least) / length;
        }
        return true;
    }

    static bool IsBulletCovered(Damage damage, SysSkillActionVo action, float width, float length, Rectangle box)
    {
        if (damage.transform is not { } bullet || !bullet.Alive()) return false;
        int kind = action.BulletType;
        // An ordinary bullet is one box; the kinds named here are tested part by part, and one
        // overlap is enough.
        if (kind is not (BulletWithParts or BulletWithLiveParts or BulletWithHeads)) return Box(bullet).IsIntersect(box);
        if (BulletParts.Of(bullet) is not { } effect) return false;
        // The first kind numbers its parts from 0 up to a count in the skill's data; the other two
        // take the part numbers from damageEffects.
        int count = kind == BulletWithParts ? (action.SpecialData.Length > 0 ? action.SpecialData[0] : 0) : damage.damageEffects.Count;
        for (int i = 0; i < count; i++)
        {
            int number = kind == BulletWithParts ? i : damage.damageEffects[i];
            if (effect.Find(kind == BulletWithHeads ? BulletParts.Head(number) : BulletParts.Name(number)) is not { } part) return false;
            var covered = kind == BulletWithHeads
                ? VectorUtils.GetBulletHeadCollisionRect(part, width, length, action.SpecialData.Length > 5 ? action.SpecialData[5] : 0)
                : Box(part);
            if (covered.IsIntersect(box)) return true;
        }
        return false;

        Rectangle Box(SceneObject part) => VectorUtils.GetCollisionRect(part, width, length, (OriginalPositionType)action.bullet_centre, action.DamageOffset);
    }

    /// <summary>Who looks to the left is mirrored and keeps its angle.</summary>
    static bool IsFacing(SceneObject owner, bool mirrored, Vector3 way)
    {
        float length = way.Length();
        // Measured from the Z axis. Too short a way counts as 0 instead of dividing by almost
        // zero, and the clamp keeps rounding errors out of Acos.
        float angle = length < 1e-6f ? 0 : MathF.Acos(Math.Clamp(way.Z / length, -1, 1)) * (180 / MathF.PI);
        // Acos gives at most 180, so the left half is mirrored: a way straight along negative X
        // turns from 90 to 270.
        if (way.X <= 0) angle = 360 - angle;
        float facing = mirrored ? -owner.LocalAngles.Y : owner.LocalAngles.Y;
        // The remainder compares across the full turn: 355 and 2 differ by 7, not by 353.
        return MathF.Abs(MathF.IEEERemainder(facing - angle, 360)) < 10;
    }

    /// <summary>The box that stands for a sector in front of an actor.</summary>
    public Rectangle Circle2Rect(ActionDisplay display, int angle, float r, float radio, float height) =>
        Circle2Rect(display.Position, display.IsMirror, angle, r, radio, height);

    static Rectangle Circle2Rect(Vector3 at, bool mirrored, int angle, float r, float radio, float height)
    {
        // The box stands on the actor's Y and grows with the scale. For a reach of 4 facing right,
        // up to 180 degrees it spans 0 to 4, at 360 it spans -4 to 4, and at 240 it is 6 wide and
        // spans -1 to 5.
        float reach = r * radio, tall = (height > 0 ? height : DefaultHeight) * radio, forward = mirrored ? -1 : 1;
        float y = at.Y + tall / 2;
        return angle switch
        {
            <= 180 => new(new Vector2(at.X + forward * reach / 2, y), reach, tall),
            >= 360 => new(new Vector2(at.X, y), reach * 2, tall),
            // Reaches a little behind the actor and as much farther ahead.
            _ => new(new Vector2(at.X + forward * reach / 2, y), reach + reach * MathF.Sin((angle - 180) / 2f * MathF.PI / 180), tall),
        };
    }

    public bool IsInCircularSector(ActionDisplay self, int angle, float r, ActionDisplay enemy) =>
        Circle2Rect(self, angle, r, 1, DefaultHeight).IsIntersect(enemy.GetDisplay2DBox());

    /// <summary>Whether the other stands in front, in the same row and no farther than the range.</summary>
    public bool IsInAhead(float range, ActionDisplay self, ActionDisplay other)
    {
        Vector3 from = self.Position, to = other.Position;
        // Negative when the other stands behind, whichever way the actor looks.
        float ahead = self.IsMirror ? from.X - to.X : to.X - from.X;
        return VectorUtils.IsInLine(from.Y, to.Y, SameRow) && ahead >= 0 && ahead <= range;
    }

    /// <summary>Cross product of the ways from the third point to the first two.</summary>
    public float Multiply(float p1x, float p1y, float p2x, float p2y, float p0x, float p0y) =>
        (p1x - p0x) * (p2y - p0y) - (p2x - p0x) * (p1y - p0y);

    /// <summary>
    /// Leaves out Z. The sign tells on which side of an edge the point lies; isINRect wants
    /// opposite signs, or 0, for each pair of facing edges, so the corners must be given in order
    /// around the shape.
    /// </summary>
    float Multiply(Vector3 p1, Vector3 p2, Vector3 p0) => Multiply(p1.X, p1.Y, p2.X, p2.Y, p0.X, p0.Y);

    /// <summary>Whether a point lies within four corners.</summary>
    public bool isINRect(Vector3 point, Vector3 c0, Vector3 c1, Vector3 c2, Vector3 c3) =>
        Multiply(point, c0, c1) * Multiply(point, c3, c2) <= 0 && Multiply(point, c3, c0) * Multiply(point, c2, c1) <= 0;

    // ---- traps: their volumes lie in x and z

    static (Vector3 Low, Vector3 High) Extent(BoxCollider box)
    {
        var middle = box.Owner.Position + box.center;
        return (middle - box.size / 2, middle + box.size / 2);
    }

    public bool IsTrapSkillCovered(BoxCollider trap, BoxCollider actor)
    {
        var (low, high) = Extent(trap);
        var (otherLow, otherHigh) = Extent(actor);
        // Two boxes overlap if their ranges overlap on both axes; touching edges count, and height
        // in Y does not.
        return low.X <= otherHigh.X && otherLow.X <= high.X && low.Z <= otherHigh.Z && otherLow.Z <= high.Z;
    }

    public bool IsTrapSkillPointCovered(BoxCollider trap, Vector3 pos)
    {
        var (low, high) = Extent(trap);
        // The point lies in the plane of the map, so its Y is held against the trap's Z.
        return pos.X >= low.X && pos.X <= high.X && pos.Y >= low.Z && pos.Y <= high.Z;
    }

    // Nothing is hit through these two; scripts may take their place.
    public bool CheckTrapInjured2D(SysSkillBaseVo skillVo, Vector3 excutePos, int dir, BoxCollider box, bool isSend) => false;
    public void LookAt(SceneObject source, ActionDisplay enemy) { }
}

/*
 * Shoots bullets of different kinds by rewriting the skill and action rows before a cast, then
 * steps through the frames and watches what happens. The first test counts the hits on a near and
 * a far monster, to the right and to the left. The second looks at the flying effects themselves,
 * and at whether a cast leaves its row alone.
 */
namespace Realm.Game.Tests.Scene.Control;

/// <summary>The kinds of bullets, shot at two monsters that stand one behind the other.</summary>
public sealed class BulletTests : FightTest
{
    const uint Bolt = 20001;

    /// <summary>
    /// The two numbers are the hits expected on the near and the far monster, the same for both
    /// sides. The 5 of the Auto kinds agrees with the row set below: 900 of bullet_last at a
    /// CheckInterval of 180.
    /// </summary>
    [Theory]
    [InlineData(BulletType.Normal, 1, 0)]
    [InlineData(BulletType.Trace, 1, 0)]
    [InlineData(BulletType.Penetration, 2, 2)]
    [InlineData(BulletType.Penetration_OneDamage, 1, 1)]
    [InlineData(BulletType.Return, 2, 2)]
    [InlineData(BulletType.Auto, 5, 0)]
    [InlineData(BulletType.Auto_Warning, 5, 0)]
    [InlineData(BulletType.Ejection, 3, 0)]
    [InlineData(BulletType.SpreadAhead, 1, 1)]
    [InlineData(BulletType.SpreadTwoSide, 1, 1)]
    public void Each_kind_hits_as_often_as_its_way_allows_to_either_side_and_ends(BulletType kind, int near, int far)
    {
        Enter(2);
        MeVo.instance.Hit = 100_000;
        var skill = BaseDataMgr.instance.GetSysSkillBaseVo(Bolt)!;
        (skill.back_dis, skill.target_num) = (0, 5);
        var row = BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group)!;
        // This leans on the order of the enum: Ejection and whatever comes after it get a lasting
        // time, as do the two standing kinds, which also get speed 0.
        bool stands = kind is BulletType.Auto or BulletType.Auto_Warning, lasts = stands || kind >= BulletType.Ejection;
        (row.BulletType, row.bullet_x, row.bullet_y, row.BulletWidth) = ((int)kind, 0, 300, 2);
        (row.bullet_speed, row.bullet_last, row.BulletTravelDistance) = (stands ? 0 : 4000, lasts ? 900 : 0, 5000);
        (row.CheckInterval, row.check_delay, row.SpecialData) = (180, kind == BulletType.Ejection ? 400 : 0, [100, 5, 1000]);
        MonsterDisplay[] monsters = [Spawn(11001, 2), Spawn(11001, 4, 502)];

        foreach (int side in (int[])[1, -1])
        {
            int[] hits = [0, 0];
            // Puts them 2 and 3.6 away from Place.X, to the left when side is -1. It is done anew
            // for each side, as they may have moved.
            for (int i = 0; i < 2; i++) monsters[i].SetPos(Place.X + side * (2 + 1.6f * i), Place.Y);
            Me.LookAtDisplay(monsters[0]);
            Me.RequsetUseSkillById(Bolt, false);
            for (int frame = 0; frame < 120; frame++)
            {
                ulong[] before = [monsters[0].CurHp, monsters[1].CurHp];
                Step();
                // Counts frames in which health fell, whatever the damage. Two blows within one
                // frame would count as one.
                for (int i = 0; i < 2; i++) hits[i] += monsters[i].CurHp < before[i] ? 1 : 0;
            }
            Assert.Equal([near, far], hits);
            // The bullet must be gone after the 120 frames, or it could still strike during the
            // next side.
            Assert.False(EffectMgr.Instance.IsEffectPlaying(UrlUtils.GetSkillEffectUrl($"{row.process_eff[0][0]}")));
        }
    }

    [Fact]
    public void All_bullets_of_somebody_who_faces_left_fly_left_and_random_ones_leave_their_row_as_it_was()
    {
        Enter(3);
        var row = BaseDataMgr.instance.GetSysSkillActionVo(331)!;
        Me.ChangeDirect(Directions.Left);
        Me.RequsetUseSkillById(30401, false);
        // Waits until the three bullets are in the air together, so that the check of directions
        // covers them all.
        Until(() => Flying().Length == 3, 1);
        Assert.All(Flying(), bullet => Assert.Equal(-1, bullet.Owner.Forward.X, 0.01f));

        (row.BulletType, row.process_eff) = ((int)BulletType.Random_Warning, [[5014, 0, 0, 0, 0, 0]]);
        Me.UseSkillNoneAction(30401);
        // Later casts read the same row, so whatever a random kind picks must not be written back
        // into it.
        Assert.Equal([5014, 0, 0, 0, 0, 0], row.process_eff[0]);

        static EffectControler[] Flying() => [.. EffectMgr.Instance.MainEffectRoot.AllBelow<EffectControler>().Where(effect => effect.Effect is { IsBullet: true })];
    }
}

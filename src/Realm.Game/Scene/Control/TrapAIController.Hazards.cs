/*
 * Makes a trap hurt the players and pets that touch it. InitHazard reads the row's numbers once;
 * after that CheckHazard runs every frame, moves the model through its attack where the sub type
 * has one, and hands an area to Strike. Strike compares it with the boxes of those from GetEnemy,
 * and Hurt takes their HP or sends the damage off. Hurt also sets damgeCheckTime, which holds back
 * the next strike, so a strike that hits nobody starts no pause.
 */
using System.Globalization;

namespace Realm.Game.Scene.Control;

// Hazards take a share of the HP of whoever they touch. They strike by the server's clock, so all clients see the same.
public partial class TrapAIController
{
    readonly List<ActionDisplay> enemies = [];
    long actionCount;
    double recoverTime, damgeCheckTime;
    SceneObject? bulletEffect;
    float percent, stayTime, checkInterval;
    int interval, bulletAngle;
    string bulletId = "";
    float bulletSpeed, bulletLastTime, bulletDelayTime, bulletX, bulletY;

    void InitHazard(SysTrapVo row)
    {
        // Numbers missing at the end of the list count as 0, and Shoot refuses a bullet whose id
        // or life time is 0. Times and distances come in thousandths, so 500 becomes 0.5, but
        // interval stays in milliseconds to match the server's clock.
        int[] data = StringUtils.GetArrayStringToInt(row.data);
        (percent, checkInterval, interval) = (Number(0) / 100f, Thousandths(1), row.interval);
        if (subType == TrapSubType.MODEL) stayTime = Thousandths(4);
        if (subType != TrapSubType.MODEL_BULLET) return;
        (bulletId, bulletSpeed, bulletAngle) = (Number(2).ToString(CultureInfo.InvariantCulture), Thousandths(3), Number(4));
        (bulletLastTime, bulletDelayTime, bulletX, bulletY) = (Thousandths(7), Thousandths(8), Thousandths(9), Thousandths(10));

        int Number(int at) => data.ElementAtOrDefault(at);
        float Thousandths(int at) => Number(at) / 1000f;
    }

    void CheckHazard()
    {
        // Taken once before the strike, so all victims of one strike are hurt although the first
        // of them already moves damgeCheckTime on.
        bool ready = Platform.Clocks.Real > damgeCheckTime;
        switch (subType)
        {
            case TrapSubType.EFFECT when ready:
                Strike(new(new Vector2(display.Position.X, display.Position.Y + 0.5f), 1, 1));
                break;
            case TrapSubType.MODEL_BULLET:
                if (UpdateModelAction(true)) Shoot();
                if (ready && bulletEffect.Alive() && bulletEffect.Get<EffectControler>() is { IsActiveAndEnabled: true })
                    Strike(VectorUtils.GetCollisionRect(bulletEffect, 2, 1, OriginalPositionType.Left_Bottom, null));
                break;
            case TrapSubType.MODEL:
                UpdateModelAction(false);
                if (ready && display.CurAction == ActionState.NAME_ATTACK1) Strike(display.GetDisplay2DBox());
                break;
        }
    }

    /// <summary>True in the frame in which it attacks.</summary>
    bool UpdateModelAction(bool allowChange)
    {
        double now = Platform.Clocks.Real;
        // Returning here leaves actionCount as it was, so a phase that changes in this very frame
        // is still noticed in the next.
        if (recoverTime > 0 && now >= recoverTime)
        {
            display.PlayAction(ActionState.NAME_IDLE, true, true);
            recoverTime = 0;
            return false;
        }
        // With an interval of 3000, 8999 ms is phase 2 and 9000 ms is phase 3, and that change is
        // the attack. The first phase seen is only noted, because actionCount is still 0. An
        // interval of 0 keeps the phase at 0, so no attack comes.
        long phase = interval > 0 ? (long)ServerTime.GetMilliSecond() / interval : 0;
        bool attacks = actionCount != 0 && phase != actionCount;
        actionCount = phase;
        if (!attacks) return false;
        display.PlayAction(ActionState.NAME_ATTACK1, true, allowChange);
        if (!allowChange) recoverTime = now + stayTime;
        return true;
    }

    void Shoot()
    {
        if (transform is not { } trap || bulletLastTime <= 0 || !uint.TryParse(bulletId, out uint id) || id == 0) return;
        var angles = display.IsMirror ? -trap.LocalAngles : trap.LocalAngles;
        EffectMgr.Instance.CreateSkillEffect(new Effect
        {
            URL = UrlUtils.GetSkillEffectUrl(bulletId), Id = id, EulerAngles = angles with { X = bulletAngle },
            BasePosition = display.Position + new Vector3(bulletX, bulletY, 0), IsBullet = true, Speed = bulletSpeed,
            LastTime = bulletLastTime, DelayTime = bulletDelayTime, NeedCache = true, CreatedCallback = EffectCreateCallback,
            // The pool hands the same object to others afterwards, whose flight is not this trap's.
            PlayedCallback = () => bulletEffect = null,
        });
    }

    public void EffectCreateCallback(SceneObject? obj) => bulletEffect = obj;

    /// <summary>Those whose wounds this client works out. The list is lent until the next call.</summary>
    public List<ActionDisplay> GetEnemy()
    {
        enemies.Clear();
        foreach (var player in AppMap.Instance.playerList)
            if (player.IsCheckObject()) enemies.Add(player);
        foreach (var pet in AppMap.Instance.petList)
            if (pet.IsCheckObject()) enemies.Add(pet);
        return enemies;
    }

    void Strike(Rectangle area)
    {
        foreach (var victim in GetEnemy())
            if (victim.GetDisplay2DBox().IsIntersect(area)) Hurt(victim);
    }

    void Hurt(ActionDisplay victim)
    {
        if (victim.BaseRoleVo is not { CurHp: > 0 } vo) return;
        damgeCheckTime = Platform.Clocks.Real + checkInterval;
        // A percent of 0.25 and an Hp of 2000 cut 500. A negative percent counts as 0, as the
        // result must fit an unsigned number, and further down the cut is capped at CurHp so that
        // the subtraction cannot wrap round.
        ulong cut = (ulong)(Math.Max(0, percent) * vo.Hp);
        if (MapParser.Instance.NeedSyn)
        {
            SkillMode.Instance.SendHeroSkillDamageList([DamageCheck.Instance.GetSkillPDamage(vo, display, cut, 0, 0, null)]);
            return;
        }
        victim.CurHp = vo.CurHp - Math.Min(cut, vo.CurHp);
        if (victim.IsDie) victim.Death();
        victim.AddHudView(false, false, false, (long)cut, (long)vo.CurHp, ColorConst.Blood, HeadInfoItemType.HP, false, false);
    }
}

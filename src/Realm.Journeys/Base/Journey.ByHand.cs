using Realm.Engine.Devices;

namespace Realm.Journeys;

// A fight without Auto, as somebody of middling skill leads it.
public abstract partial class Journey
{
    /// <summary>Seconds from red ground to the first step off it, between two skills, from a fight's end to the next step, and for a potion to work.</summary>
    const double Reaction = 1.2, Hesitation = 2.5, Breather = 2, Answer = 1;
    /// <summary>Percent of the health below which it drinks before it goes on.</summary>
    const ulong Worried = 80;
    const float BladeReach = 1.3f, BowReach = 2.4f, Sight = 6.5f;

    static readonly Key[] skillKeys = [Key.K, Key.U, Key.I, Key.O];
    static readonly uint[] healthPotions = [1002, 1001];

    /// <summary>What a fight has cost: the least health, in percent, and potions.</summary>
    protected readonly record struct Toll(ulong Least, int Potions);

    /// <summary>
    /// Fights by the keys until something holds or the hero falls: keeps the attack pressed, uses one skill after the other, leaves red ground late,
    /// and drinks only between fights, from the bag.
    /// </summary>
    /// <param name="overlooked">One in so many warnings is not seen at all.</param>
    protected Toll FightByHand(Func<bool> holds, int overlooked = 3)
    {
        var toll = new Toll(100, 0);
        double saw = 0, fought = 0, next = 0;
        int skill = 0, warnings = 0;
        bool wasWarned = false;
        Until(() =>
        {
            ulong health = Hero.IsDie ? 0 : 100 * Me.CurHp / Me.Hp;
            toll = toll with { Least = Math.Min(toll.Least, health) };
            if (Hero.IsDie || holds()) return true;
            double now = Platform.Clocks.Game;
            var (ground, caster, foe) = (Marked(Hero.Position.X), Threat(), Nearest());
            bool isWarned = ground != null || caster != null, isCalm = foe == null || MathF.Abs(foe.Position.X - Hero.Position.X) > Sight;
            if (isWarned && !wasWarned) (saw, warnings) = (now, warnings + 1);
            if (!isCalm) fought = now;
            wasWarned = isWarned;

            if (IsKeptFromFighting()) HoldKeys();
            else if (isWarned && warnings % overlooked != 0 && now - saw > Reaction) HoldKeys(ground is { } mark ? Off(mark) : Away(caster!));
            else if (!isWarned && foe != null && IsRedAhead(MathF.Sign(foe.Position.X - Hero.Position.X))) HoldKeys();
            // Whoever is winded gets nothing out of a potion.
            else if (isCalm && health < Worried && (Me.isNouseHp || now - fought < Breather)) HoldKeys();
            else if (isCalm && health < Worried && Drink()) toll = toll with { Potions = toll.Potions + 1 };
            else if (foe == null) HoldKeys(Key.Right);
            else if (Steer(foe.Position, near: Me.job == (int)Job.Knight ? BladeReach : BowReach))
            {
                bool right = foe.Position.X > Hero.Position.X;
                if (right == Hero.IsMirror) HoldKeys(right ? Key.Right : Key.Left);
                else if (now < next) HoldKeys(Key.J);
                else
                {
                    next = now + Hesitation;
                    HoldKeys(skillKeys[skill++ % skillKeys.Length]);
                }
            }
            return false;
        }, "the fight is over", seconds: 300);
        HoldKeys();
        return toll;
    }

    /// <summary>A potion from the bag; false when it holds none, or when the hero is out of breath.</summary>
    bool Drink()
    {
        uint potion = Array.Find(healthPotions, id => Owned(id) > 0 && BaseDataMgr.instance.getGoodsVo(id)!.lvl <= Me.Level);
        if (potion == 0) return false;
        HoldKeys();
        long owned = Owned(potion);
        Open<GoodsView>("btn_beibao").Goods(potion).Tap();
        Opened<GoodsDetailView>().Named("btn_use").Tap();
        for (double end = Platform.Clocks.Game + Answer; Owned(potion) == owned && Platform.Clocks.Game < end;) Frames(1);
        while (ViewManager.Topmost() != null) Press(Key.Escape);
        return Owned(potion) < owned;
    }
}

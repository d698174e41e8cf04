/*
 * Collects the steps of one hit as text and hands them to the damage-test panel. StartTrace opens
 * the shared buffer only for a hit that the panel records, the Trace overloads called along the
 * formula add their lines, and EndTrace sends the whole and closes it. A null trace is the off
 * switch, so whoever calls Write must have tested it first. The one static buffer serves one hit
 * at a time.
 */
using System.Globalization;
using System.Text;
using P = Realm.Game.Common.Consts.PropertyConst;

namespace Realm.Game.Combat.Hits;

// How a hit of the local player came about, written out for the damage-test panel while that records. Without it nothing here
// costs more than a test: the arguments are boxed only when they are written.
public static partial class GameFormula
{
    static readonly StringBuilder text = new();
    static StringBuilder? trace;

    static void StartTrace(BaseRoleVo aer)
    {
        // Clear returns the same builder, so this empties the buffer and switches tracing on in
        // one step. A stopped panel, or an attacker other than the local player himself, such as a
        // pet, leaves trace null.
        trace = MonsterHurtView.stop || aer.Id != MeVo.instance.Id || aer is not PlayerVo ? null : text.Clear();
    }

    static void EndTrace(BaseRoleVo aer, BaseRoleVo der)
    {
        if (trace == null) return;
        MonsterHurtView.UpdateFormular($"{Word("GameFormula_1200")}{aer.AttMin}-{aer.AttMax}\n{Word("GameFormula_1300")}{der.DefMin}-{der.DefMax}\n{trace}");
        // Back to null, so that helpers called after the hit write nothing.
        trace = null;
    }

    static void Trace(string key)
    {
        if (trace != null) Write(Word(key));
    }

    static void Trace<A>(string key, A a)
    {
        if (trace != null) Write(Word(key), a);
    }

    static void Trace<A, B>(string key, A a, B b)
    {
        if (trace != null) Write(Word(key), a, b);
    }

    static void Trace<A, B, C>(string key, A a, B b, C c)
    {
        if (trace != null) Write(Word(key), a, b, c);
    }

    static void Trace<A, B, C, D>(string key, A a, B b, C c, D d)
    {
        if (trace != null) Write(Word(key), a, b, c, d);
    }

    /// <summary>
    /// The first value may itself be a format, as for the critical hit in Finish; the other four
    /// then fill it, counted from {0}.
    /// </summary>
    static void Trace<A, B, C, D, E>(string key, A a, B b, C c, D d, E e)
    {
        if (trace == null) return;
        // One line has its figures behind its words.
        if (a is string figures) Write(Word(key) + figures, b, c, d, e);
        else Write(Word(key), a, b, c, d, e);
    }

    static void Write(string format, params object?[] values)
    {
        // A slip in a text must not end a fight.
        try
        {
            trace!.AppendFormat(CultureInfo.InvariantCulture, format, values).Append('\n');
        }
        catch (FormatException)
        {
            // AppendFormat throws when a placeholder asks for a value that was not passed; the
            // bare text still shows which step ran.
            trace!.Append(format).Append('\n');
        }
    }

    /// <summary>
    /// Makes no test of its own: the caller checks trace, which also spares the attribute reads
    /// below. The force passed in is the amount before the cut, as der.CurForce has already been
    /// lowered.
    /// </summary>
    static void TraceTotal(BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skill, int aerAtt, uint derDef, double damage, float bonus, float reduction, double scaled,
        uint force, uint cut, uint revenge, uint comb, long rage, long death, long mind, double total)
    {
        MonsterHurtView.UpdateAtt((uint)aerAtt);
        float per = skill.data_per / 10000f, exempt = der.ForceExempt / 10000f, rhurt = Rate(aer, P.rhurt), ignore = aer.DefRe / 10000f, rate = aer.SkillHurtRate / 10000f;
        ulong flat = aer.GetAttrValueById(P.ahurt_g), real = aer.GetAttrValueById(P.rhurt_g);
        Write(Word("GameFormula_1400"), aerAtt, per, skill.data_fixed, flat, derDef, bonus, reduction, force, exempt, rhurt, real, aer.HurtFinal, revenge, comb);
        if (aer is PlayerVo && der is PlayerVo) Write(Word("GameFormula_1500"), aerAtt, derDef, ignore, per, rate, skill.data_fixed, flat, damage);
        else Write(Word("GameFormula_1600"), aerAtt, per, rate, skill.data_fixed, flat, derDef, ignore, damage);
        Write(Word("GameFormula_1700"), damage, bonus, GetRevengePerHurt(aer), GetCombPerHurt(aer, der), Rate(der, P.easily_hurt), reduction, scaled);
        Write(Word("GameFormula_1800"), scaled, exempt, force, cut);
        Write(Word("GameFormula_1900"), der.Force);
        Write(Word("GameFormula_2000"), scaled, cut);
        Write(Word("GameFormula_2100"), scaled - cut, aerAtt, rhurt, aer.HurtFinal, real, revenge, comb, rage, death, mind, total);
    }

    static void TraceElements(BaseRoleVo aer, BaseRoleVo der, uint strength)
    {
        if (trace == null) return;
        // The five texts are joined before they are filled, so their placeholders count through
        // one list of thirteen values, with the strength as {0}.
        Write(Word("GameFormula_100") + Word("GameFormula_200") + Word("GameFormula_300") + Word("GameFormula_400") + Word("GameFormula_500"), strength,
            aer.GetAttrValueById(P.wing_att), aer.GetAttrValueById(P.fire_att), aer.GetAttrValueById(P.thunder_att),
            aer.GetAttrValueById(P.wing_broke), aer.GetAttrValueById(P.fire_broke), aer.GetAttrValueById(P.thunder_broke),
            der.GetAttrValueById(P.wing_def), der.GetAttrValueById(P.fire_def), der.GetAttrValueById(P.thunder_def),
            aer.GetAttrValueById(P.wing_ahurt_g), aer.GetAttrValueById(P.fire_ahurt_g), aer.GetAttrValueById(P.thunder_ahurt_g));
    }
}

namespace Realm.Game.Scene.Control;

// The one condition of a skill. The first of its arguments is the number of the check, the second a threshold or a count.
public partial class PassiveSkillBaseAction
{
    const int FirstClass = 1, SecondClass = 2;

    uint CheckTimes, CheckNormalTimes;
    ulong hurt, mp;

    int Count => skillVO.spcArg is [_, var count, ..] ? count : 0;
    float Threshold => (float)Count / Whole;

    /// <summary>A check that needs a party or a record which the event does not have fails.</summary>
    public virtual bool CheckSpcArg(ActionDisplay? a, ActionDisplay? b, ulong cutHp, Damage? damage, DamageParms? parms) =>
        skillVO.spcArg is not [var check, ..] || check switch
        {
            1 => Check1(parms),
            2 => Check2(a),
            3 => Check3(a),
            4 => Check4(parms),
            5 => Check5(a),
            6 => Check6(a),
            7 => Check7(),
            8 => Check8(b, cutHp),
            9 => Check9(damage),
            10 => Check10(parms),
            11 => Check11(a),
            12 => Check12(a),
            13 => Check13(b),
            14 => Check14(b),
            15 => Check15(parms),
            16 => Check16(a, cutHp),
            17 => Check17(a),
            18 => Check18(a),
            19 => Check19(a),
            20 => Check20(a),
            21 => Check21(a),
            22 => Check22(a),
            23 => Check23(parms),
            24 => Check24(a, cutHp),
            25 => Check25(a, cutHp),
            26 => Check26(a, cutHp),
            _ => true,
        };

    // ---- the hit: with rage, deadly, critical, missed, taking force, heavy, costly

    public bool Check1(DamageParms? parms) => parms is { ahurt: true };
    public bool Check4(DamageParms? parms) => parms is { zmHurt: > 0 };
    public bool Check10(DamageParms? parms) => parms?.damageType == GameConst.DAMAGE_TYPE_CRIT;
    public bool Check15(DamageParms? parms) => parms?.damageType == GameConst.DAMAGE_TYPE_MISS;
    public bool Check23(DamageParms? parms) => parms is { cutForce: not 0 };
    public bool Check16(ActionDisplay? a, ulong cutHp) => Ratio(cutHp, a?.MaxHp) >= Threshold;
    public bool Check24(ActionDisplay? a, ulong cutMp) => Ratio(cutMp, a?.BaseRoleVo?.Mp) >= Threshold;

    /// <summary>None without a whole: then every comparison fails.</summary>
    static float? Ratio(ulong part, ulong? whole) => whole > 0 ? (float)part / whole : null;

    // ---- health above or below: of the first party, of the second, of some pet

    public bool Check2(ActionDisplay? a) => HealthOf(a) > Threshold;
    public bool Check3(ActionDisplay? a) => HealthOf(a) < Threshold;
    public bool Check13(ActionDisplay? b) => Check2(b);
    public bool Check14(ActionDisplay? b) => Check3(b);
    public bool Check5(ActionDisplay? a) => SomePet(a, above: true);
    public bool Check6(ActionDisplay? a) => SomePet(a, above: false);

    static float? HealthOf(ActionDisplay? actor) => actor is { IsDie: false } ? Ratio(actor.CurHp, actor.MaxHp) : null;

    bool SomePet(ActionDisplay? a, bool above)
    {
        if ((a as RoleDisplay ?? (a as PetDisplay)?.MasterDisplay) is not { } master) return false;
        foreach (var pet in master.PetList)
            if (Ratio(pet.CurHp, pet.MaxHp) is var health && (above ? health > Threshold : health < Threshold)) return true;
        return false;
    }

    // ---- counting: calls, kills, basic attacks, HP lost, MP used

    public bool Check7() => Reached(ref CheckTimes, 1);

    public bool Check8(ActionDisplay? b, ulong cutHp)
    {
        if (b == null || cutHp < b.CurHp || killId.Contains(b.ID)) return false;
        killId.Add(b.ID);
        return true;
    }

    public bool Check9(Damage? damage) => damage?.skillVo is { } skill && Reached(ref CheckNormalTimes, skill.is_normal_attack ? 1u : 0);
    public bool Check25(ActionDisplay? a, ulong cutHp) => Gathered(ref hurt, cutHp, a?.MaxHp);
    public bool Check26(ActionDisplay? a, ulong cutMp) => Gathered(ref mp, cutMp, a?.BaseRoleVo?.Mp);

    bool Reached(ref uint counter, uint more)
    {
        if ((counter += more) < Count) return false;
        counter = 0;
        return true;
    }

    /// <summary>It is the event after the one that fills the sum which passes.</summary>
    bool Gathered(ref ulong sum, ulong more, ulong? whole)
    {
        bool full = Ratio(sum, whole) >= Threshold;
        sum = full ? 0 : sum + more;
        return full;
    }

    // ---- buffs that it carries: of a class, or one of the listed

    public bool Check11(ActionDisplay? a) => Carries(a, FirstClass);
    public bool Check12(ActionDisplay? a) => Carries(a, SecondClass);

    public bool Check17(ActionDisplay? a)
    {
        foreach (int id in skillVO.spcArg.AsSpan(1))
            if (a?.BaseRoleVo?.GetBuffForBuffId((uint)id) != null) return true;
        return false;
    }

    static bool Carries(ActionDisplay? a, int buffClass)
    {
        for (int i = 0; a?.BaseRoleVo?.GetBuff(i) is { } buff; i++)
            if (buff.buffVo?.is_lustrate == buffClass) return true;
        return false;
    }

    // ---- company: fallen friends, enemies, standing friends, absent pets, present pets

    public bool Check18(ActionDisplay? a) =>
        a is RoleDisplay role && Mates(role, fallen: true) + (CameWithoutPets(role) ? 1 : AbsentPets(role)) >= Count;

    public bool Check19(ActionDisplay? a) => a?.GetEnemyDisplay(null, false)?.Count >= Count;
    public bool Check20(ActionDisplay? a) => a is RoleDisplay role && Mates(role, fallen: false) + role.PetList.Count >= Count;

    public bool Check21(ActionDisplay? a) => a is RoleDisplay role && (CameWithoutPets(role)
        ? Count == 1 && role.PetList.Count == 0 && PetMode.Instance.EmbattlePets.Exists(pet => pet?.petEquiptType == petEquiptType.wind)
        : AbsentPets(role) > Count);

    public bool Check22(ActionDisplay? a) => a is RoleDisplay role && role.PetList.Count > Count;

    static bool CameWithoutPets(RoleDisplay role) => role == AppMap.Instance.me && MapParser.Instance.MapVo is { with_trump: false };
    static int AbsentPets(RoleDisplay role) => (role.PlayerVo?.AllPetNum ?? 0) - role.PetList.Count;

    /// <summary>Among the standing ones the local player is left out.</summary>
    static int Mates(RoleDisplay role, bool fallen)
    {
        if (role.PlayerVo is not { TeamId: not 0 and var team }) return 0;
        int count = 0;
        foreach (var other in AppMap.Instance.playerList)
            if (other.PlayerVo?.TeamId == team && other.IsDie == fallen && (fallen || other != AppMap.Instance.me)) count++;
        return count;
    }
}

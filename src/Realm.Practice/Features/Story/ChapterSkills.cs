namespace Realm.Practice.Features;

/// <summary>The skills that chapters teach, and the two slots that they lie on. A new one takes its own slot by itself.</summary>
sealed class ChapterSkills : PracticeFeature
{
    /// <summary>The digit that the first slot has among the skills in use, less one.</summary>
    const uint SlotsBefore = 5;

    /// <summary>By slot: the skill that is meant for it, its chapter, and the level from which a player may change the slot.</summary>
    static readonly (uint Skill, byte Chapter, int Level)[] lessons = [(52004, 1, 40), (52005, 3, 50)];

    /// <summary>The skill on each slot that the player has set; 0 is empty.</summary>
    sealed class Slots : SortedDictionary<uint, uint>;

    protected override void Register()
    {
        When<Entered>(entered => Send(entered.Hero));
        On<Request_150_7>((hero, _) => SendSlots(hero));
        On<Request_150_8>((hero, wish) =>
        {
            hero.Send(Reply_150.write_150_8(Place(hero, wish.pos, wish.skillId)));
            SendSlots(hero);
        });
    }

    public static List<uint> Owned(Hero hero) =>
        [.. lessons.Where(lesson => lesson.Chapter <= Chapters.VipOf(hero)).Select(lesson => lesson.Skill)];

    /// <summary>As the other skills in use are written.</summary>
    public static IEnumerable<uint> InUse(Hero hero) => Placed(hero).Select(slot => slot.val * 10 + slot.key + SlotsBefore);

    static List<PKeyValue> Placed(Hero hero)
    {
        if (Owned(hero) is not { Count: > 0 } owned) return [];
        var set = hero.State<Slots>();
        List<PKeyValue> placed = [];
        for (uint slot = 1; slot <= lessons.Length; slot++)
        {
            uint own = lessons[slot - 1].Skill, skill = set.GetValueOrDefault(slot, set.ContainsValue(own) ? 0 : own);
            if (owned.Contains(skill)) placed.Add(new() { key = slot, val = skill });
        }
        return placed;
    }

    static ushort Place(Hero hero, uint slot, uint skill)
    {
        if (slot < 1 || slot > lessons.Length || skill != 0 && !Owned(hero).Contains(skill)) return Chapters.Refused.NoSuchSkill;
        // Clients send the locked slots, and those that wait for their chapter, as empty.
        if (hero.Level < lessons[slot - 1].Level) return skill == 0 ? ResultCodes.Done : Chapters.Refused.NoSuchSkill;
        var placed = Placed(hero);
        if (skill == 0 && !placed.Exists(one => one.key == slot)) return ResultCodes.Done;
        if (placed.Find(one => one.val == skill) is { } before) hero.State<Slots>()[before.key] = 0;
        hero.State<Slots>()[slot] = skill;
        return ResultCodes.Done;
    }

    /// <summary>The chapters above the given one have just ended.</summary>
    public void Teach(Hero hero, byte before)
    {
        if (!lessons.Any(lesson => lesson.Chapter > before && lesson.Chapter <= Chapters.VipOf(hero))) return;
        Other<Skills>().SendAnew(hero);
        Send(hero);
    }

    static void Send(Hero hero)
    {
        SendSlots(hero);
        hero.Send(Reply_150.write_150_9(Owned(hero).ConvertAll(skill => new PKeyValue { key = skill, val = 1 })));
    }

    static void SendSlots(Hero hero) => hero.Send(Reply_150.write_150_7(Placed(hero)));
}

namespace Realm.Game.Modules.Skills;

/// <summary>A skill in use is written as its id and, behind it, the digit of its slot.</summary>
public static class SkillSlots
{
    /// <summary>The digit of the first skill button; 1 is the attack.</summary>
    public const int First = 2;

    /// <summary>0 for a plain id, which lies on no slot.</summary>
    public static int DigitOf(uint entry) => PlayerConst.GetSkillId(entry) == entry ? 0 : (int)(entry % 10);

    /// <summary>The button on which one of the hero's skills lies, counted from 0; -1 for none.</summary>
    public static int ButtonOf(uint skill) =>
        MeVo.instance.skills.Where(entry => PlayerConst.GetSkillId(entry) == skill).Select(DigitOf).FirstOrDefault(First - 1) - First;
}

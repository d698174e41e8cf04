namespace Realm.Game.Modules.Pets.Growth;

/// <summary>Where a pet's skill comes from, as the skill tips number it.</summary>
public enum PetSkillKind { Awaken = 1, Devour, Star }

/// <param name="Mark">Names a step of awakening; 0 = none.</param>
public sealed record PetSkill(uint Id, PetSkillKind Kind, PetVo Pet, int Mark = 0, bool IsLocked = false);

/// <summary>The skills that a kind of pets can have, each named once, in the order in which they come.</summary>
public static class PetSkills
{
    public static List<uint> OfStars(uint petId) =>
        Firsts(BaseDataMgr.instance.GetItems<SysPetStar>(row => row.id == petId), static row => row.skill);

    public static List<uint> OfAwakening(uint petId) =>
        Firsts(BaseDataMgr.instance.GetItems<SysPetAwaken>(row => row.id == petId), static row => row.skill);

    public static List<uint> OfDevouring(uint petId) =>
        Firsts(BaseDataMgr.instance.GetItems<SysPetDevour>(row => row.id == petId), static row => row.skill);

    static List<uint> Firsts<T>(List<T> rows, Func<T, uint[]> skills) =>
        [.. rows.Select(skills).Where(static skill => skill.Length > 0).Select(static skill => skill[0]).Distinct()];
}

/// <summary>A skill that explains itself when it is tapped.</summary>
public sealed class PetSkillItem : UIEntry<PetSkill>
{
    protected override void Show() => Show(node, data);

    /// <summary>A skill without a row hides its cell.</summary>
    public static void Show(SceneObject cell, PetSkill skill)
    {
        var row = BaseDataMgr.instance.GetSysSkillBaseVo(skill.Id);
        cell.Active = row != null;
        if (row == null) return;
        var icon = cell.Find("icon")!.Get<UISprite>()!;
        icon.SetSkillIcon(row.icon);
        icon.grey = skill.IsLocked;
        icon.Owner.GetOrAdd<Button>().onClick = _ => PetSkillTipsView.Instance.OpenTheView(skill.Pet, (int)skill.Kind, skill.Id);
        if (cell.Find("lvl")?.Get<UISprite>() is not { } mark) return;
        mark.Owner.Active = skill.Mark > 0;
        if (skill.Mark == 0) return;
        mark.SetCommon($"cw_dj_{skill.Mark}");
        mark.MakePixelPerfect();
    }
}

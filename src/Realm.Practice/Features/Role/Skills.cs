namespace Realm.Practice.Features;

/// <summary>A hero knows the first level of every skill of its job that its own level allows.</summary>
sealed class Skills : PracticeFeature
{
    const int Buttons = 9;

    protected override void Register() => When<LevelChanged>(change =>
    {
        var hero = change.Hero;
        if (Known(hero, hero.Level).Count != Known(hero, change.Before).Count) hero.Send(Reply_3.write_3_1(hero.Whole()));
    });

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.skills = Known(hero, hero.Level);

    /// <summary>The number of each skill and, behind it, the button that it lies on.</summary>
    List<uint> Known(Hero hero, int level) =>
    [
        .. Rules.Rows<SysSkillBaseVo>()
            .Where(skill => skill is { position: >= 0 and < Buttons, skill_lvl: 1 })
            .Where(skill => skill.job == hero.Character.Job && skill.lvl <= level)
            .Select(skill => (uint)(skill.id * 10 + skill.position + 1)),
    ];
}

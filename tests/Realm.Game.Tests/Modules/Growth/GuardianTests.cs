/*
 * Checks how GuarderMode keeps the worn guardians by set, how their skills reach the player, and
 * how open tips change to another guardian. Worn builds one entry for a reply, and Hear passes it
 * on as if the server had sent it.
 */
namespace Realm.Game.Tests.Modules.Growth;

/// <summary>Which guardians are worn, and what they lend.</summary>
public sealed class GuardianTests : CaseTest
{
    const uint Little = 381001, Sworn = 381002;

    static GuarderMode Mode => GuarderMode.Instance;

    static PGuarder Worn(byte set, uint id, uint goods = Little, byte level = 1) =>
        new() { set = set, guarder = new() { id = id, goodsId = goods, count = 1, star = level } };

    [Fact]
    public void Answers_change_only_the_set_that_they_name()
    {
        Show(nameof(GuardTipsView), "known");
        Hear(Reply_170.write_170_1([Worn(1, 1), Worn(2, 2, Sworn)]));
        // Set 1 is replaced, set 3 is added, and set 2 stays because the reply does not name it.
        Hear(Reply_170.write_170_2([Worn(1, 1, level: 4), Worn(3, 3)]));
        Assert.Equal([(1, 1u), (2, 2u), (3, 3u)], Mode.GetGuarderList().Select(worn => ((int)worn.set, worn.guarder.id)));
        Assert.Equal(4u, Mode.GetGuardLvl(Little));
        // An accepted change puts set 1 at the end of the list; the next reply carries an error
        // code, so set 2 keeps guardian 2.
        Hear(Reply_170.write_170_3(0, Worn(1, 5)));
        Hear(Reply_170.write_170_3(57001, Worn(2, 6)));
        Assert.Equal([(2, 2u), (3, 3u), (1, 5u)], Mode.GetGuarderList().Select(worn => ((int)worn.set, worn.guarder.id)));
        // Index 0 means set 1, not the first entry of the list, which is set 2 by now.
        Assert.Equal(5u, Mode.GetGuarderOnBody(0)!.guarder.id);
    }

    [Fact]
    public void Its_skills_go_with_it()
    {
        Show(nameof(GuardTipsView), "known");
        Hear(Reply_170.write_170_3(0, Worn(1, 1)));
        Assert.NotEmpty(MeVo.instance.guarderSkillList);
        Hear(Reply_170.write_170_4(0, Worn(1, 1)));
        Assert.Empty(MeVo.instance.guarderSkillList);
    }

    [Fact]
    public void Open_tips_turn_to_the_guardian_that_is_asked_for()
    {
        Show(nameof(GuardTipsView));
        // The tips are open already, so this call has to exchange what they show.
        GuardTipsView.Instance.openViewByGoodsId(Sworn, PopupRule.B_ManualRule, 0, 0, 0, false, 0);
        Seconds(0.5f);
        Assert.Contains("Sworn Warden", Texts());
        Assert.DoesNotContain("Little Warden", Texts());
    }
}

/*
 * Checks the header that BattleView shows when players fight each other, with bars for the hero
 * and the pet. The test changes type and subtype of a map's row, enters that map and then sets hit
 * points to watch the bars follow. The row belongs to a shared table, so its old values are kept
 * first and put back in the finally block, even after a failure.
 */
namespace Realm.Game.Tests.Combat;

public sealed class PlayersFightTests : WorldTest
{
    const int Special = 3, Contest = 11, Brawl = 34;

    [Theory]
    [InlineData(Special, Contest, true)]
    [InlineData(Special, Brawl, false)]
    public void Players_who_fight_each_other_see_their_own_HP_and_their_pets(int type, int subtype, bool shown)
    {
        var map = BaseDataMgr.instance.GetDataById<SysMapVo>(20004)!;
        var usual = (map.type, map.subtype);
        (map.type, map.subtype) = (type, subtype);
        try
        {
            EnterWorld();
            // The header has a place for a pet, and Single below needs exactly one.
            Server.World.Console.Run("pet 1");
            Server.Sends(Reply_4.write_4_2(20004, 1, 13, 9));
            Until(() => MapParser.Instance.MapId == 20004 && !MapMode.Instance.IsChangingScene && BattleView.Instance.IsOpened, "the player stands in the arena", 1200);

            var header = BattleView.Instance.gameObject!.Find("PVP")!;
            Assert.Equal(shown, header.ActiveInTree);
            Assert.False(MainTopLeftView.Instance.IsOpened);
            if (!shown) return;

            // The hero recovers while the bar is still on its way.
            Until(() =>
            {
                Me.CurHp = Me.Hp / 2;
                return header.Find("touxiang/sld_hp")!.Get<UISlider>()!.value is > 0.48f and < 0.6f;
            }, "the bar falls to the half");
            Assert.Equal($"{Me.CurHp}/{Me.Hp}", header.Find("touxiang/sld_hp/hp")!.Get<UILabel>()!.text);

            var place = header.Find("touxiang/pet/0")!;
            var pet = Me.PetList.Single();
            pet.CurHp = pet.Hp / 4;
            Assert.Equal(0.25f, place.Find("hp")!.Get<UISprite>()!.fillAmount);
            Assert.False(place.Find("die")!.ActiveInTree);
            // The mark of death stays when hit points come back: rising from 0 to 100 alone does
            // not clear it.
            pet.CurHp = 0;
            pet.CurHp = 100;
            Assert.True(place.Find("die")!.ActiveInTree);
        }
        finally { (map.type, map.subtype) = usual; }
    }
}

/*
 * Plays one opening of a gate with two players: the hero, who goes through the windows on screen,
 * and Bert, who is driven by messages and orders. Both follow the gate before the activity is
 * started, because the notice to Bert and the card on screen are awaited right after. From then on
 * Gates tells who holds it: Bert first, then the hero, then Bert again. Each change of hands must
 * come within its limit, or the journey fails.
 */
namespace Realm.Journeys.Bosses;

/// <summary>Two players follow the gates and hear when they open. One holds a gate, the other strikes them down and takes it, and loses it in the same way.</summary>
public sealed class TakeTurnsAtTheGate : Journey
{
    const int Ember = 17201;
    const byte Kind = 6;

    static ZazeDoorBossMode Gates => ZazeDoorBossMode.Instance;
    static UIHand Panel => Screen["BattleView/ZazeDoorBossBattleView"];

    protected override void Play()
    {
        Begin(level: 40);
        var bert = Join("Bert");
        Level(40);
        bert.Send(Module_136.write_136_2(Kind, [Ember]));
        var window = Open<DungeonBossView>("btn_dungeonBoss");
        window.Button("The Gates").Tap();
        Wait(1);
        window["ZazeDoorView/follow"].Tap();
        Until(() => window.Shows("ZazeDoorView/follow/flag"), "the player follows the gates");
        Close<DungeonBossView>();

        Travel(Maps.Sunmeadow);
        Order("activity 498 20");
        Hears<BossNoticeMsg_136_3>(bert, news => news.type == Kind);
        var card = Opened<BossSceneResurgenceRemindView>();
        Wait(1);
        Picture("the gates open");
        bert.Travel(Ember);
        // Bert's strikes are aimed at the id that this message gives the monster on the map; Ember
        // is only its number in the tables.
        ulong keeper = Hears<MapMonEnterMsg_4_7>(bert, news => news.mons.Exists(one => one.monid == Ember)).mons[0].id;
        bert.Strike(keeper);
        Until(() => card.Shows("go_root/btn_challenge"), "no other card is in its place");
        card["go_root/btn_challenge"].Tap();
        var page = Opened<DungeonBossView>()["ZazeDoorView"];
        See("The gates are open!", page);
        Wait(1);
        Picture("the card leads to the gates");
        if (ActivityOpenHintView.Instance.IsOpened) Close<ActivityOpenHintView>();
        page.Row("Zaze").Named("btn").Tap();
        Asked("everybody may strike").Ok();
        Arrive(Ember);
        Until(() => Gates.IsOcuppier(bert.Id), "Bert holds the gate");
        Picture("Bert holds the gate");

        // Each turn waits a second, so the hero has about two minutes. The button is tapped only
        // while he lives and attacks nobody. His health is set anew each turn, Bert's is lowered
        // only while Bert holds the gate.
        for (int turn = 0; !Gates.IsOcuppier(Me.Id); turn++)
        {
            Require(turn < 120, "the gate is never the player's");
            if (Hero.AttackRoleDis == null && Panel.Shows("left/belonger/btn_fight") && !Hero.IsDie) Panel.Tap("left/belonger/btn_fight");
            Order("hp 6000");
            if (Gates.IsOcuppier(bert.Id)) bert.Order("hp 500");
            Wait(1);
        }
        Picture("the hero has taken it");
        // The condition acts as well as checks, so Bert strikes anew at each try: at the holder as
        // a player, or at the keeper as a monster when nobody holds the gate.
        Until(() =>
        {
            // Whoever has struck him down, or taken it meanwhile, does not keep it.
            bert.Send(Module_3.write_3_20(4));
            bert.Strike(Gates.ocuppier?.id ?? keeper, isPlayer: Gates.ocuppier != null);
            return Gates.IsOcuppier(bert.Id);
        }, "Bert takes it back", seconds: 90);
        Picture("and lost it");
    }
}

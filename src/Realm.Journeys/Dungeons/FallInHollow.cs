/*
 * Enters the hollow three times and leaves it by another way each time: through a button of the
 * defeat window, alive by the leave button, and by closing a defeat window that a reply has
 * opened. Each visit ends in town, where the next one starts.
 */
using Realm.Game.Combat;
using Realm.Practice.Features;

namespace Realm.Journeys.Dungeons;

/// <summary>A death stops the clock and offers the open ways to grow; who leaves alive takes along what lies about.</summary>
public sealed class FallInHollow : DungeonJourney
{
    protected override void Play()
    {
        Begin(level: 22, map: Maps.GlimmerHollow);
        Order("kill");
        var defeat = Opened<CopyFailView>();
        See("Glimmer Hollow", defeat);
        int left = BattleView.Instance.GetLeftTime();
        // The hero is dead, so the remaining time must stand still at the value just read.
        Never(() => BattleView.Instance.GetLeftTime() != left);
        Require(defeat.Shows("window/body/grid/btn_mount") == OpenLevelLimitManager.CheckOpenState(Function.MountsEntry2));
        Picture("ways to grow");
        defeat.Button("Skills").Tap();
        Until(() => Me.mapId == Maps.Town && !Hero.IsDie);
        Opened<SkillMainView>();
        Picture("the skills are open in town");
        Close<SkillMainView>();

        Travel(Maps.GlimmerHollow);
        var gold = Me.gold;
        // Far from the hero, who would pick it up in passing.
        Venue.Home.Ask(world =>
        {
            var hero = world.Heroes.Playing[0];
            var farthest = hero.Place!.Beasts.Values.MaxBy(beast => beast.X)!;
            // Gold is scattered where the farthest beast is, and the hero leaves without walking
            // there. The 77 can therefore only come from leaving.
            world.Step("a find", () => world.Feature<Loot>().Scatter(hero, farthest, hero.Place, [new(900003, 77)]));
            return farthest;
        });
        Frames(3);
        Screen.Button("Leave").Tap();
        Asked("leave").Ok();
        Arrive(Maps.Town);
        Expect(() => Me.gold, gold + 77);

        Travel(Maps.GlimmerHollow);
        Order("send reply 4/15 code:1");
        Opened<CopyFailView>();
        Close<CopyFailView>();
        Arrive(Maps.Town);
    }
}

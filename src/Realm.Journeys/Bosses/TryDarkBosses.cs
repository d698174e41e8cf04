/*
 * Enters the fight with Whisper through the Dark Bosses page, begins to fight only once the hero
 * stands on a dark boss's map, and goes on when the success view has opened.
 */
using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bosses;

/// <summary>The first dark boss has an owner already, who can be beaten.</summary>
public sealed class TryDarkBosses : BossJourney, IFirstUse
{
    public int Opens => 497;

    protected override void Play()
    {
        var window = Open<DungeonBossView>("btn_dungeonBoss");
        window.Button("Dark Bosses").Tap();
        Wait(1);
        var page = window["DarkBossView"];
        page.Row("Whisper").Tap();
        page.Button("Into the dark").Tap();
        Until(() => MapParser.Instance.IsDarkBoss && Stands(), "at the boss");
        FightOn(() => SuccessView.Instance.IsOpened);
        GoOn(() => MapParser.Instance.IsDarkBoss);
    }
}

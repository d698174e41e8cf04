using Realm.Engine.Scene;
using Realm.Game.Hud;
using Realm.Game.Modules.Wars.Battles.Star;
using Realm.Game.Scene.Entry;

namespace Realm.Bench;

/// <summary>The star battlefield with as many fighters as there are, who all fight, and with the standings open.</summary>
static class Battles
{
    const uint Battlefield = 16001;
    const int Fighters = 60, Frames = 900, Lock = 21;

    [Bench("starbattle", "a battle of 60 fighters with its standings open", Milliseconds = 4, Kilobytes = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.world.Console.Run("level 45");
        Town.world.Console.Run($"go {Battlefield}");
        Town.Until(() => StarCraftBattleView.Instance.IsOpened && MainView.Instance.IsOpened && !MapMode.Instance.IsChangingScene, "the battlefield");
        Town.world.Console.Run($"fighters {Fighters}");
        // Those who are free come; the monsters of the battlefield make up the number.
        Town.Until(() => AppMap.Instance.playerList.Count(player => player.body.Alive()) + AppMap.Instance.monsterList.Count(monster => monster.body.Alive()) >= Fighters, "the fighters");
        for (int frame = 0; frame < Lock * 30; frame++) Town.Pass();
        return Town.Time(Frames, stirs: false);
    }
}

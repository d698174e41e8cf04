/*
 * Lets a hero fight each listed boss twice in the real game, once stepping out of red ground and
 * once standing in it, and prints how both went. Measure sets the level, calls Fight for each way
 * and joins the outcomes into one verdict. Fight steers through the game's own Auto mode and reads
 * the boss from the map, while the practice world gives goods, health and travel. Both share one
 * hero, so each fight must empty the bag first and bring the hero home alive at the end.
 */
using System.Numerics;
using Realm.Game.Common.Consts;
using Realm.Game.Common.Vo;
using Realm.Game.Modules.Settings;
using Realm.Game.Scene.Control;
using Realm.Game.Scene.Display;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;
using Realm.Practice.Features;
using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>
/// How a hero of the boss's own level, in ordinary gear, does against the bosses that are meant for one: the real game against the practice
/// world. It fights on Auto and drinks. Once it also leaves red ground, as a player does, and once it stands there.
/// </summary>
static class LoneFights
{
    /// <summary>
    /// Times are counted in frames, 30 to a second, so a fight is given up after 12,000.
    /// </summary>
    const int Second = 30, Longest = 400 * Second;
    const uint Potion = 1002, Tonic = 100127, StrongTonic = 100128, Mana = 1004;
    const float Mark = 3.9f;
    /// <summary>Frames until a player has seen the red ground.</summary>
    const int Surprise = 12;
    const string Guest = "vip 6", Star = "wear 112000101 112000102 112000103";

    static readonly (int Level, uint Map, string Order)[] fights =
    [
        (32, 17301, Guest), (34, 17302, Guest), (37, 17303, Guest), (40, 17304, Guest), (44, 17305, Guest), (48, 17306, Guest), (40, 17401, Star),
        (28, 26102, "entries 1"), (36, 26103, "entries 1"), (45, 26104, "entries 1"), (32, 26109, "entries 1"),
    ];

    [Bench("bosses", "a hero who leaves red ground beats the bosses that are meant for one, and falls to great ones who stays there; add a map and a job", OnlyByName = true)]
    static bool Measure(string[] words)
    {
        // The job must be known before the town is entered. The first word is the start of a map
        // number: "173" picks 17301 to 17306.
        Town.Job = words is [_, var job, ..] ? int.Parse(job) : 1;
        Town.Enter();
        bool allWon = true;
        foreach (var (level, map, order) in fights)
        {
            if (words is [var only, ..] && !$"{map}".StartsWith(only, StringComparison.Ordinal)) continue;
            Town.Order($"level {level}");
            string moving = Fight(map, order, moves: true, out bool won), standing = Fight(map, order, moves: false, out bool stood);
            string name = Town.world.Rules.Row<SysMapVo>(map)!.name;
            Console.WriteLine($"level {level}, {name} ({map}), {Hero.HpFull} HP: who moves {moving}; who stands {standing}");
            // Whoever moves must win each fight. Whoever stands must lose where the order is Guest
            // or Star; in the "entries 1" fights either outcome is accepted.
            allWon &= won && !(stood && order is Guest or Star);
        }
        return allWon;
    }

    /// <summary>
    /// Mana is given too but not counted, so the potions reported are those for health.
    /// </summary>
    static int Flasks() => (int)(Hero.Goods.Count(Potion) + Hero.Goods.Count(Tonic) + Hero.Goods.Count(StrongTonic));

    static Hero Hero => Town.world.Heroes.Playing[0];

    static string Fight(uint map, string order, bool moves, out bool won)
    {
        // Leftovers of the last fight would spoil the count of potions. The array is a copy,
        // because Take changes the bag.
        foreach (var item in Hero.Goods.Bag.Items.ToArray()) Hero.Goods.Take(item.Some(item.Count));
        Town.world.Console.Run("day");
        // Fallen stars return within the next second.
        Rest(2);
        foreach (string each in (string[])[order, $"give {Potion} 99", $"give {Tonic} 99", $"give {StrongTonic} 99", $"give {Mana} 99", $"go {map}"]) Town.world.Console.Run(each);
        // The orders act on the world at once, but the game needs frames to load. AppMap's me is
        // read only after this wait.
        Town.Until(() => MeVo.instance.mapId == map && !MapMode.Instance.IsChangingScene && AppMap.Instance.me is { HasObject: true }, $"map {map}");
        Town.world.Step("strength", () => Health.Refresh(Hero));
        (SystemSettingMode.Instance.AutoEatHpPer, SystemSettingMode.Instance.AutoEatMpPer) = (0.7f, 0.5f);
        var me = AppMap.Instance.me!;
        int frames = 0, warned = 0, circles = 0, burnt = 0, drunk = Flasks();
        ulong least = 100;
        bool hasMet = false;
        for (; frames < Longest && !Hero.Dead && MeVo.instance.CurHp > 0; frames++)
        {
            ulong before = MeVo.instance.CurHp;
            Town.Pass();
            // A loss of more than a quarter of full HP in one frame counts as a burn: with 4,000
            // HP, a fall from 4,000 to 2,900 does. Adding on the right avoids a subtraction that
            // would wrap when HP rises.
            if (before > MeVo.instance.CurHp + MeVo.instance.Hp / 4) burnt++;
            if (Hero.Place?.Map != map || MapControl.Instance.isSceneFightOver) break;
            var boss = AppMap.Instance.monsterList.Find(one => one is { CurHp: > 0, SysMonsterVo.quality: 3 });
            hasMet |= boss != null;
            // The lowest HP counts only from the first sight of the boss, so the state on arrival
            // does not matter.
            if (hasMet) least = Math.Min(least, 100 * MeVo.instance.CurHp / MeVo.instance.Hp);
            bool isRed = boss is { ActState: ActionState.SKILL1 };
            // Counts red frames in a row and starts again at 0 when the boss ends the skill, so
            // each circle is counted once, at 1.
            warned = isRed ? warned + 1 : 0;
            if (warned == 1) circles++;
            // The hero reacts from the 13th red frame, and only within 3.9 of the boss along x. A
            // warned above 0 means that a boss was found, so boss is not null here.
            bool leaves = moves && warned > Surprise && MathF.Abs(boss!.Position.X - me.Position.X) < Mark;
            if (leaves && me.IsHalfAI) me.SetHalfAi(false);
            // The walk is ordered again every sixth frame, at 13, 19, 25 and so on, with Auto
            // already off so that it does not steer against it.
            if (leaves && warned % 6 == 1) me.MoveTo(me.Position.X + WayFrom(boss!.Position.X, me.Position), me.Position.Y, null);
            // Auto returns only when the red is over, or it could lead the hero back in.
            if (warned == 0 && !me.IsHalfAI) me.SetHalfAi(true);
        }
        // Leaving the loop by the break above, alive and in time, counts as a win.
        won = !Hero.Dead && MeVo.instance.CurHp > 0 && frames < Longest;
        string result = $"{(won ? "wins" : frames < Longest ? "falls" : "never ends")} after {frames / Second} s, least HP {least}%, "
            + $"burnt by {burnt} of {circles} circles, {drunk - Flasks()} potions";
        Rest(5);
        // Revival comes before the journey, so that the next fight starts from town with a living
        // hero.
        if (Hero.Dead) Town.world.Step("a revival", () => Town.world.Feature<Health>().Revive(Hero));
        Town.world.Step("the way home", () => Town.world.Feature<Maps>().Travel(Hero, 10001, 45, 9));
        Rest(8);
        return result;
    }

    /// <summary>Whoever has a wall behind runs past the boss.</summary>
    static float WayFrom(float boss, Vector3 me)
    {
        float away = me.X > boss ? 3 : -3;
        // With the boss at 8 and the hero at 10, the way is +3. If 13 is blocked it becomes -3,
        // which leads to 7 on the boss's other side.
        return MapParser.Instance.isCanMove(me.X + away, me.Y) ? away : -away;
    }

    static void Rest(int seconds)
    {
        for (int frame = 0; frame < seconds * Second; frame++) Town.Pass();
    }
}

/*
 * Plays a boss fight in the real game by sending the client made messages for 60 fighters, and
 * times the frames while they come in. Both benches share Measure, which travels to the map,
 * brings in the fighters and lets Brawl send its messages between the frames. At the end it checks
 * the game's own state, so that messages which had no effect can't pass for a fast result.
 */
using Realm.Engine.Scene;
using Realm.Game.Common.Vo;
using Realm.Game.Modules.Bosses.Dark;
using Realm.Game.Modules.Bosses.Fights;
using Realm.Game.Modules.Bosses.Leaders;
using Realm.Game.Scene.Entry;
using Realm.Practice.Features;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>Sixty fight for one boss: they move, lose HP, strike the player in turns, change teams, and the panel beside the fight keeps up with all of it.</summary>
static class BossBrawl
{
    const int Fighters = 60, Frames = 600, Second = 30;
    const uint Leader = 17001, Dark = 17101, PlainStroke = 10001;
    /// <summary>
    /// Fighter i has the id First + i. Brawl picks its targets by that rule, and the check at the
    /// end counts the ids of this range.
    /// </summary>
    const ulong First = 92_000_001, Full = 1_000_000;
    const byte Hp = 1, Team = 43, Player = 1;

    [Bench("bossrank", "a boss of the world, 60 fighters and their ranking", Milliseconds = 4, Kilobytes = 16)]
    public static (double Milliseconds, long Bytes) AtLeader() => Measure(Leader, () => WildBossBattleView.Instance.IsOpened);

    [Bench("darkboss", "a dark boss and 60 fighters, who strike in turns and own it in turns", Milliseconds = 4, Kilobytes = 16)]
    public static (double Milliseconds, long Bytes) AtDarkBoss() => Measure(Dark, () => DarkBossBattleView.Instance.IsOpened);

    /// <summary>
    /// The function given tells whether the panel of this boss is open; it is awaited before the
    /// fight and asked again after it.
    /// </summary>
    static (double Milliseconds, long Bytes) Measure(uint map, Func<bool> stands)
    {
        Town.Enter();
        Town.Order("level 60");
        // The first visits, among copies, lead elsewhere.
        Town.world.Step("bench", () => Town.world.Feature<Maps>().Travel(Town.world.Heroes.Playing[0], map));
        Town.Until(() => MeVo.instance.mapId == map && !MapMode.Instance.IsChangingScene && AppMap.Instance.me is { HasObject: true } && stands(), "the boss");
        Town.world.Sends(Reply_4.write_4_4([.. Enumerable.Range(0, Fighters).Select(i => new PMapRole
        {
            id = First + (ulong)i, name = $"Fighter {i}", job = (byte)(i % 3 + 1), sex = (byte)(i % 2 + 1), level = 58, x = (ushort)(40 + i), y = (ushort)(5 + i % 8),
            hp = Full, hpFull = Full, weapon = (uint)(101_100_101 + i % 3 * 100_000), hair = (uint)(40_101 + i % 7 * 100 + i % 8), pkMode = 10,
        })]));
        // More than 60, so that the sixty alone are not enough: the player stands among them.
        Town.Until(() => AppMap.Instance.playerList.Count(player => player.body.Alive()) > Fighters, "the fighters");
        // The world would tell of its own fight for it.
        Town.world.Heroes.Playing[0].Place!.Beasts.Clear();
        // Both runs share this counter, so the second goes on with new values where the first
        // stopped.
        int frame = 0;
        // The result of this first run is dropped; it only gets the fight going before the one
        // that counts.
        Town.Time(Frames, stirs: false, between: () => Brawl(map, frame++));
        var result = Town.Time(Frames, stirs: false, between: () => Brawl(map, frame++));
        // Each fighter is hit many times over and never gets back to full HP after frame 0, so one
        // at full HP has missed its messages. The leader's panel must also rank all sixty, and the
        // dark boss must belong to one of them.
        int there = AppMap.Instance.playerList.Count(player => player.ID >= First && player.ID < First + Fighters && player.CurHp < Full);
        if (there != Fighters || !stands() || map == Leader && WorldLeaderMode.Instance.battleInfo.ranks.Count != Fighters || map == Dark && DarkBossBattleModel.Instance.BelongerId < First)
            throw new InvalidOperationException($"{there} have fought, and the panel has not kept up.");
        return result;
    }

    /// <summary>
    /// Sends what one frame of the fight brings. HP is Full less frame * 997 % 900,000, so it is
    /// 999,003 at frame 1 and never below 100,001: nobody dies and leaves the count. Fighters go
    /// round by twos: frame 29 wounds 58 and 59, frame 30 starts again at 0.
    /// </summary>
    static void Brawl(uint map, int frame)
    {
        // In each frame two are wounded, so that all are in a second.
        for (int i = 0; i < 2; i++)
            Town.world.Sends(Reply_4.write_4_10(First + (ulong)((frame * 2 + i) % Fighters), [new() { key = Hp, value = [Full - (ulong)(frame * 997 % 900_000)] }]));
        // Steps of 7 reach all sixty, as 7 and 60 have no common divisor: frame 10 gives fighter
        // 7, frame 20 fighter 14, and frame 90 fighter 3.
        if (frame % 10 == 0)
            Town.world.Sends(Reply_13.write_13_13([new()
            {
                id = MeVo.instance.Id, type = Player, hurt = 1, actorId = First + (ulong)(frame / 10 * 7 % Fighters), actorType = Player, skillId = PlainStroke,
            }]));
        if (frame % Second != 0) return;
        // At frame 90 this is fighter 3, who gets team 3. On the leader's map the same fighter
        // then heads the ranking, as the list is turned by one place each second.
        ulong owner = First + (ulong)(frame / Second % Fighters);
        Town.world.Sends(Reply_4.write_4_10(owner, [new() { key = Team, value = [(ulong)(frame / Second % 5)] }]));
        if (map == Dark) Town.world.Sends(Reply_157.write_157_5(owner, "Owner", 1, 1, 0, ""));
        else
            Town.world.Sends(Reply_135.write_135_3(5, 61, [.. Enumerable.Range(0, Fighters).Select(i => new PValueRank
            {
                rank = (ushort)(i + 1), roleId = First + (ulong)((i + frame / Second) % Fighters), roleName = "Fighter", rankValue = (ulong)(90_000_000 - i * frame),
            })]));
    }
}

/*
 * Keeps the latest news of the battle royale and turns it into events or direct calls. PUBGControl
 * hands in the messages; the Update methods store them and raise a code with DataUpdate, on which
 * PUBGView and PUBGBattleView redraw themselves. UpdateRound decides how a round ends: result
 * window, way out, countdown or question. UpdateEffect places the two walls, which are created
 * once and moved afterwards.
 */
namespace Realm.Game.Modules.Wars.Battles.Royale;

/// <summary>What is known of the battle royale, the ends of its rounds, and the walls that close in.</summary>
public class PUBGMode : BaseMode<PUBGMode>
{
    public const int UPDATE_INFO = 1;
    public const int UPDATE_BATTLE_INFO = 2;
    /// <summary>Left to scripts: the standings come with the round's news.</summary>
    public const int UPDATE_ALL_RANK = 3;
    public const int UPDATE_POISON_START = 4;

    /// <summary>The round in which the fallen stay out.</summary>
    internal const int Final = 3;
    const uint MyRank = 1, MyScore = 2, RoleNum = 3;
    const uint AtSafePoint = 4;
    const uint FirstZone = 1, ClosingZone = 2;
    const string WallEffect = "91857";
    const int WallRow = 15;

    public PubgInfoMsg_130_1? info;
    /// <summary>The round that the player is in, or was in last.</summary>
    public PubgBattleInfoMsg_130_2? battleInfo;
    public SceneObject? leftEffect, rightEffect;

    /// <summary>
    /// Loaded on first use and then kept. PUBGOverView searches both lists in order, so it depends
    /// on the order of the rows.
    /// </summary>
    public List<SysPubgRankReward> RankList => field ??= BaseDataMgr.instance.GetDataListByType<SysPubgRankReward>();
    public List<SysPubgGoalReward> GoalList => field ??= BaseDataMgr.instance.GetDataListByType<SysPubgGoalReward>();

    /// <summary>
    /// False as long as no battle is known.
    /// </summary>
    public bool IsFinal => battleInfo is { round: Final };

    // ---- changes

    public void UpdateInfo(PubgInfoMsg_130_1 msg)
    {
        info = msg;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateBattleInfo(PubgBattleInfoMsg_130_2 msg)
    {
        battleInfo = msg;
        DataUpdate(UPDATE_BATTLE_INFO);
    }

    public void UpdateMyBattleInfo(PubgBattleUpdateMsg_130_3 msg)
    {
        // An empty list has to stop here, because its first entry is read below.
        if (battleInfo is not { } battle || msg.updateList.Count == 0) return;
        foreach (var news in msg.updateList)
            switch (news.key)
            {
                case MyRank: battle.myRank = (ushort)news.val; break;
                case MyScore: battle.myScore = news.val; break;
                case RoleNum: battle.roleNum = (ushort)news.val; break;
                // Any key other than the three above is taken as the number of kills.
                default: battle.killNum = (ushort)news.val; break;
            }
        // The standings come only with the player's own rank.
        if (msg.updateList[0].key == MyRank) battle.battleRanks = msg.battleRanks;
        DataUpdate(UPDATE_BATTLE_INFO);
    }

    // ---- the end of a round

    public void UpdateRound(PubgRoundResultMsg_130_4 msg)
    {
        if (battleInfo is not { } battle) return;
        (battle.myRank, battle.round) = (msg.rank, msg.round);
        // The fallen are revived before the round is wound up, and an open revival window is
        // closed so that it cannot ask as well.
        if (AppMap.Instance.me is { IsDie: true })
        {
            if (ReviveView.Instance.IsOpened) ReviveView.Instance.CloseView();
            RoleMode.Instance.ReLife(AtSafePoint);
        }
        if (msg.round == Final)
        {
            // Whoever was killed or is not first sees the result at once; only the winner gets the
            // countdown that leads out.
            if (msg.beKilled == 1 || msg.rank != 1) PUBGOverView.Instance.OpenView();
            else PUBGBattleView.Instance.Exit();
            return;
        }
        // Only a 1 admits the player to the next round; with anything else nothing more happens.
        if (msg.nextRound != 1) return;
        if (MapParser.Instance.IsPUBGMap)
        {
            // On a battle map the panel counts down, then opens PUBGOverView, which leads on.
            // Elsewhere the player is asked first.
            PUBGBattleView.Instance.Over();
            return;
        }
        int next = msg.round + 1;
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("PUBGMode_100") + VoUtils.GetChineseNum(next) + Word("PUBGMode_200"), Word("PUBGMode_300"), () => GoTo(next, true))
            .While(static () => !MapParser.Instance.IsPUBGMap);
    }

    /// <summary>To the map of a round.</summary>
    /// <param name="needCheckDie">The dead stay where they are.</param>
    internal static void GoTo(int round, bool needCheckDie)
    {
        // A round without a table row leads nowhere.
        if (BaseDataMgr.instance.GetDataById<SysPubgVo>((uint)round) is { } row) MapMode.Instance.changeScene(row.map, needCheckDie: needCheckDie);
    }

    // ---- the walls

    public void UpdateEffect(PubgSafeZoneMsg_130_6 msg)
    {
        if (msg.zoneId == FirstZone || !MapParser.Instance.IsPUBGMap) return;
        if (msg.zoneId == ClosingZone) DataUpdate(UPDATE_POISON_START);
        // The left wall takes the first number of the first entry, the right wall that of the
        // third: [[12, 0], [0, 0], [48, 0]] gives columns 12 and 48. Shorter data leaves the walls
        // where they are.
        if (BaseDataMgr.instance.GetDataById<SysPubgSafeVo>(msg.zoneId) is not { safe: [[var left, ..], _, [var right, ..], ..] }) return;
        PlaceWall(leftEffect, left, wall => leftEffect = wall);
        PlaceWall(rightEffect, right, wall =>
        {
            // Turned once on creation; later moves change only the position.
            rightEffect = wall;
            wall.LocalAngles = new(0, 180, 0);
        });
    }

    static void PlaceWall(SceneObject? wall, uint column, Action<SceneObject> made)
    {
        // Half a tile is added to reach the middle of the column, so column 12 lies at 12.5 tiles.
        var place = new Vector3((column + 0.5f) * TileConstant.TILE_SIZE, WallRow * TileConstant.TILE_SIZE, 0);
        if (wall.Alive())
        {
            wall.Position = place;
            return;
        }
        EffectMgr.Instance.CreateStorySceneEffect(WallEffect, place, null, effect =>
        {
            // The effect can be gone by the time it is reported. Nothing is stored then, and the
            // next message creates a wall again.
            if (!effect.Alive()) return;
            made(effect);
            effect.Get<EffectControler>()?.SetLoop(true);
        });
    }
}

/*
 * Keeps the stages of 169/1 and the granted duel of 169/2, and works out which stage is open,
 * current or waiting to be claimed. UpdateMsg_169_1 sorts the stages by number, and the checks
 * rely on that order, since they look at the neighbours in the list. Changes are told through
 * DataUpdate with a code that says how much has changed. SetBeChallengerInfo builds the opponent
 * from the reply that UpdateMsg_169_2 has stored, so it has to be called after it.
 */
namespace Realm.Game.Modules.Dungeons.Brave;

/// <summary>The ladder of the brave challenge: duels against copies of other players, one stage after the other.</summary>
public sealed class BraveChallengeModel : BaseMode<BraveChallengeModel>
{
    /// <summary>Stages have come while none were held; those that are held have changed; a duel has been granted.</summary>
    public const int UPDATE_INFO_INIT = 255, UPDATE_INFO_UPDATE = 254, UPDATE_BATTLE_INFO = 250;
    public const byte Unbeaten = 0, RewardWaits = 1, RewardTaken = 2;

    const uint WaysToGrow = 1102;

    BraveChallengeInfoMsg_169_1? cacheData;
    BraveChallengeChallengeMsg_169_2? cacheBattleData;
    List<PGoodsSimple>? awardList;
    uint[][]? fightVUpList;

    /// <summary>The opponent of the duel.</summary>
    public PlayerVo? VsVo { get; set; }
    /// <summary>The next stage is being entered from the last one's victory.</summary>
    public bool continuous_challenge;

    /// <summary>The rewards of the last victory. They are handed out once.</summary>
    public List<PGoodsSimple>? AwardList
    {
        get
        {
            // The copy must be made first, as Clear empties the stored list itself. A second read
            // therefore gives an empty list, not null, until a new one is set.
            var copy = awardList?.ToList();
            awardList?.Clear();
            return copy;
        }
        set => awardList = value;
    }

    /// <summary>
    /// The row is looked up once and kept; while it is missing the field stays null and the next
    /// read tries again.
    /// </summary>
    public uint[][]? FightVUpList => fightVUpList ??= BaseDataMgr.instance.GetDataById<SysMiscClient>(WaysToGrow)?.num;

    List<PBraveChallenge> Stages => cacheData?.list ?? [];

    public byte GetBattleDataStage() => cacheBattleData?.stage ?? 0;
    public PBraveChallenge? GetChallengeInfoByIndex(int index) => Stages.ElementAtOrDefault(index);
    public PBraveChallenge? GetChallengeInfoByStage(int stage) => Stages.Find(one => one.stage == stage);
    public int GetMax() => Stages.Count;
    public int GetMaxStageNum() => GetMax();

    int IndexOf(int stage) => Stages.FindIndex(one => one.stage == stage);

    /// <summary>
    /// The first stage is open, and any other once the one before it is beaten, claimed or not.
    /// With reward states 2, 1, 0, 0 the third stage is open and the fourth is not. Before any list
    /// has come every stage counts as open; afterwards an unknown one is closed.
    /// </summary>
    public bool IsOpend(int stage) =>
        cacheData == null || IndexOf(stage) is >= 0 and var place && (place == 0 || Stages[place - 1].rewardState != Unbeaten);

    public bool IsCur(int stage)
    {
        int place = IndexOf(stage);
        if (place < 0) return false;
        var own = Stages[place];
        // The last stage has no successor to look at, so being open is enough, whatever its reward
        // state; having used up its challenges is enough too.
        if (place == Stages.Count - 1) return IsOpend(stage) || own.challengeCount >= own.challengeMax;
        // Any other stage is current while it is open and unbeaten and the next one has not been
        // tried.
        return IsOpend(stage) && own.rewardState == Unbeaten && Stages[place + 1].challengeCount == 0;
    }

    /// <summary>A reward that waits comes before the next duel.</summary>
    public int GetCurIndex() => Stages.FindIndex(one => one.rewardState == RewardWaits) is >= 0 and var waiting ? waiting
        : Math.Max(0, Stages.FindIndex(one => IsCur(one.stage)));

    /// <summary>
    /// With nothing held, the next list is announced as UPDATE_INFO_INIT, which makes the view
    /// reset its scroll position.
    /// </summary>
    public void Clear169_1() => cacheData = null;

    public void UpdateMsg_169_1(BraveChallengeInfoMsg_169_1 msg)
    {
        // Has to be read before cacheData is replaced, since it decides the code sent below.
        bool held = cacheData != null;
        msg.list = [.. msg.list.OrderBy(stage => stage.stage)];
        cacheData = msg;
        DataUpdate(held ? UPDATE_INFO_UPDATE : UPDATE_INFO_INIT);
    }

    public void UpdateMsg_169_2(BraveChallengeChallengeMsg_169_2 msg)
    {
        cacheBattleData = msg;
        DataUpdate(UPDATE_BATTLE_INFO);
    }

    public void UpdateMsg_169_4(byte stage, byte state)
    {
        // An answer for a stage that is not held is dropped without telling the listeners.
        if (GetChallengeInfoByStage(stage) is not { } record) return;
        record.rewardState = state;
        DataUpdate(UPDATE_INFO_UPDATE);
    }

    public void SetBeChallengerInfo()
    {
        // Emptied first, so that a reply without an enemy does not leave the opponent of an
        // earlier duel behind.
        VsVo = null;
        if (cacheBattleData?.enemy is not [var robot, ..]) return;
        var foe = ArenaMode.FoeOf(robot)!;
        ArenaMode.Instance.baseVsPlayerAttr = VoUtils.ToPlayerVo(robot);
        (foe.Id, foe.Name, foe.custom_icon, foe.ChangeJobLevel) = (uint.MaxValue, robot.name, robot.customIcon, robot.turnLvl);
        (foe.CurHp, foe.CurMp) = (foe.Hp, foe.Mp);
        // Published last, when the foe has its name, its own id and full health and mana.
        VsVo = foe;
    }

    public override void Clear()
    {
        awardList?.Clear();
        (cacheData, cacheBattleData) = (null, null);
        base.Clear();
    }
}

namespace Realm.Game.Modules.Dungeons;

/// <summary>The ladder of the brave challenge, as far as its result windows need it.</summary>
[Unbuilt]
public class BraveChallengeModel : BaseMode<BraveChallengeModel>
{
    /// <summary>The stages have replaced those that were held, or are the first.</summary>
    public const int UPDATE_LIST = 254, FIRST_LIST = 255;

    const uint WaysToGrow = 1102;

    List<PBraveChallenge>? stages;
    int battleStage;

    public List<PGoodsSimple> AwardList = [];
    /// <summary>The next stage is being entered from the last one's victory.</summary>
    public bool continuous_challenge;

    public PlayerVo? VsVo => null;
    public uint[][] FightVUpList => BaseDataMgr.instance.GetDataById<SysMiscClient>(WaysToGrow)?.num ?? [];
    public int GetBattleDataStage() => battleStage;
    public int GetCurIndex() => Math.Max(0, stages?.FindIndex(stage => stage.rewardState == 0) ?? 0);
    public PBraveChallenge? GetChallengeInfoByIndex(int index) => stages?.ElementAtOrDefault(index);
    public PBraveChallenge? GetChallengeInfoByStage(int stage) => stages?.Find(one => one.stage == stage);

    public void SetBattleStage(int stage) => battleStage = stage;
    public void ForgetStages() => stages = null;

    public void SetStages(List<PBraveChallenge> received)
    {
        bool held = stages != null;
        stages = [.. received.OrderBy(stage => stage.stage)];
        DataUpdate(held ? UPDATE_LIST : FIRST_LIST);
    }
}

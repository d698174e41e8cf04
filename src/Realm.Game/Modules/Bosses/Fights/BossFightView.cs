namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>The panel beside a fight for a boss: its name leads back to it, and a sign says whom the hero strikes.</summary>
public abstract class BossFightView<T> : BattleNodeView<T> where T : class, new()
{
    protected const int AtBoss = 1, AtPlayer = 2;
    const float UntilItStands = 2;
    protected const string BossSign = "icon_qdz", PlayerSign = "icon_lueduo";

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsCloseCantrol => false;

    [Child("left/bossInfo")]          Button bossInfo;
    [Child("left/bossInfo/go/icon")]  UISprite bossAttackSp;
    [Child("left/bossInfo/go/lab")]   UILabel bossAttackLab;
    [Child("left/bossInfo/bossName")] UILabel bossName;

    protected int curState;

    protected static MeDisplay? Me => AppMap.Instance.me;

    /// <summary>What the sign says while the hero strikes the boss, and while it strikes a player.</summary>
    protected abstract (string Boss, string Player) SignWords { get; }

    public override void Init() => bossInfo.onClick = OnClick;

    public override void HandleAfterOpenView()
    {
        curState = 0;
        SetBossIconState(AtBoss);
        string name = MapParser.Instance.GetMonsterName();
        ShowBossName(name);
        // A map that does not name it shows it soon.
        if (name == "") Opening.After(UntilItStands, () => ShowBossName((AppMap.Instance.GetBoss()?.GetVo() as MonsterVo)?.SysMonsterVO?.name ?? ""));
    }

    protected virtual void ShowBossName(string name) => bossName.text = name;

    /// <summary>Back to the boss.</summary>
    public virtual void OnClick(SceneObject? go)
    {
        Me?.SetAttackRole(null, true);
        Me?.SetHalfAi(true);
        SetBossIconState(AtBoss);
    }

    public void SetBossIconState(int state)
    {
        if (curState == state) return;
        curState = state;
        bossAttackSp.SetCommon(state == AtBoss ? BossSign : PlayerSign);
        bossAttackLab.text = Word(state == AtBoss ? SignWords.Boss : SignWords.Player);
    }

    public override void Update()
    {
        base.Update();
        SetBossIconState(Me?.AttackRoleDis is null or MonsterDisplay ? AtBoss : AtPlayer);
    }
}

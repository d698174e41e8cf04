/*
 * Shows the state of the current tower floor beside the battle and places a light in each of its
 * doors. Model events drive it: DataUpdatedWithParam redraws the panel, the doors or the result
 * effect, and DataUpdated moves the boss notice out of the way of the main icons. The panel
 * methods read the shared BabelTowerMode and the floor's table row in info. The lights load
 * asynchronously, so drawing numbers each round and the callbacks use it to discard lights that
 * arrive too late.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Dungeons.Babel;

/// <summary>A floor of the Tower of Babel: its task, its reward, the ranking, and the lights in its three doors.</summary>
public sealed class BabelTowerBattleView : FoldingBattleView<BabelTowerBattleView>
{
    const uint Collect = 1;
    const int Passed = 1, PassedEffect = 10038, FailedEffect = 100390, Medals = 3, DoorsColumn = 30, DoorsRow = 139;
    const float TabDelay = 2, ResultSeconds = 2, FadeTime = 0.5f;
    const string RightDoor = "600571", OtherDoor = "600572", Short = "[ee7474]", Enough = "[129F31]";
    static readonly Vector3 OutOfSight = new(0, 1500, 0);

    protected override string FoldingPath => "container/panel";

    [Child("bossState")]                               SceneObject bossState;
    [Child("bossState/root")]                          SceneObject bossRoot;
    [Child("bossState/root/icon")]                     UISprite bossIcon;
    [Child("result/effect")]                           EffectSlot obj;
    [Child("container/panel/btnTask")]                 UIToggle btnTask;
    [Child("container/panel/btn_go")]                  Button btn_go;
    [Child("container/panel/task/name")]               UILabel mapName;
    [Child("container/panel/task/desc")]               UILabel desc;
    [Child("container/panel/task/tips")]               UILabel tips;
    [Child("container/panel/task/bossReward")]         SceneObject bossReward;
    [Child("container/panel/task/hav")]                SceneObject received;
    [Child("container/panel/task/ScrollView/Grid")]    UIGrid rewards;
    [Child("container/panel/rank/ScrollView/members")] UIGrid members;

    /// <summary>Where the doors stand on every floor.</summary>
    readonly List<Vector3> pos = [new(2.65f, 30, 0), new(9.48f, 30, 0), new(16.15f, 30, 0)];
    /// <summary>
    /// The lights of the current drawing. The view owns them and must destroy them itself, which
    /// RemoveDoorEffects does.
    /// </summary>
    readonly List<SceneObject> effectList = [];
    SysBabelTower? info;
    /// <summary>Counts the drawings of the doors: a light that was loaded for an earlier one is dropped.</summary>
    int drawing;

    static BabelTowerMode Tower => BabelTowerMode.Instance;

    public override void Init()
    {
        base.Init();
        bossIcon.SetMonsterIcon(BaseDataMgr.instance.getSysMonsterVo(Tower.bossId)?.icon ?? 0, isCircle: true);
        btn_go.onClick = OnGoClick;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Tower, DataUpdatedWithParam);
        Listen(GoodsMode.Instance, DataUpdatedWithParam);
        Listen(CMessageModel.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        Opening.After(TabDelay, () => btnTask.value = true);
        mapName.text = MapParser.Instance.MapVo?.name ?? "";
        // Null on a map without a row in the tower table; UpdateTask then shows no task and hides
        // the button.
        info = BaseDataMgr.instance.GetDataById<SysBabelTower>(MapParser.Instance.MapId);
        ShowState();
        // The known right doors may belong to another floor, so they are drawn at opening only if
        // they were meant for this map. Otherwise the doors wait for UPDATE_RIGHT_DOOR.
        if (Tower.floorOfDoors == MapParser.Instance.MapId) CreateDoorEffect();
    }

    public void DataUpdatedWithParam(object sender, int code)
    {
        // The sender is tested before the codes, since the codes compared below are those of the
        // tower model. Any goods event redraws the task, because the held count may have changed.
        if (sender is GoodsMode) UpdateTask();
        else if (code == BabelTowerMode.UPDATE_RIGHT_DOOR) CreateDoorEffect();
        else if (code != BabelTowerMode.Update_Result) ShowState();
        else CreateEffect(Tower.msg128_3?.result == Passed ? PassedEffect : FailedEffect, gameObject, Vector3.Zero, true);
    }

    public override void DataUpdated(object sender, int code)
    {
        // The notice is hidden by moving its root, not by switching it off: bossState.Active says
        // whether the boss is dead and belongs to UpdateBossState.
        if (sender is not CMessageModel || !bossState.Active) return;
        if (code == CMessageModel.UPDATE_MAINICON_OUT) bossRoot.LocalPosition = OutOfSight;
        else if (code == CMessageModel.UPDATE_MAINICON_IN) bossRoot.LocalPosition = Vector3.Zero;
    }

    // ---- the panel

    void ShowState()
    {
        UpdateBossState();
        UpdateTask();
        UpdateRank();
        received.Active = Tower.info.rewardedLayers.Exists(floor => floor == MapParser.Instance.MapId);
    }

    public void UpdateBossState() => bossState.Active = Tower.IsBossDead;

    /// <summary>
    /// The first number of the task selects the kind. [1, 500, 10] means collect 10 of goods 500
    /// and shows the go button; [2, 900] means kill monster 900 and shows the boss reward. A
    /// missing task, or a collect task with fewer than three numbers, leaves the texts empty and
    /// hides both.
    /// </summary>
    public void UpdateTask()
    {
        GoodsCells.Fill(rewards, null, GoodsCells.Of(info?.reward));
        (desc.text, tips.text, bossReward.Active, btn_go.Owner.Active) = info?.task switch
        {
            [Collect, var goods, var need, ..] => (CollectTask(goods, need), Word("BabelTowerBattleView_100"), false, true),
            [not Collect, var monster, ..] => (KillTask(monster), Word("BabelTowerBattleView_200"), true, false),
            _ => ("", "", false, false),
        };
    }

    static string CollectTask(uint goods, uint need)
    {
        long held = GoodsMode.Instance.getGoodsCountInBag(goods);
        return Task(Word("BabelTowerView_100"), BaseDataMgr.instance.getGoodsVo(goods)?.name, held, need);
    }

    /// <summary>
    /// A kill has no running count, so any nonzero killBoss shows as 1 of 1.
    /// </summary>
    static string KillTask(uint monster) =>
        Task(Word("BabelTowerView_200"), BaseDataMgr.instance.getSysMonsterVo(monster)?.name, Tower.info.killBoss != 0 ? 1 : 0, 1);

    /// <summary>
    /// With 3 held and 10 needed the end reads "[ee7474]3[-]/10"; from 10 on the count takes the
    /// colour of Enough.
    /// </summary>
    static string Task(string verb, string? name, long have, uint need) =>
        $"{verb}[ffde6b]{name}[-]: {(have < need ? Short : Enough)}{have}[-]/{need}";

    public void UpdateRank()
    {
        // The sorted list is stored back in the shared model. RankLine takes the place from its
        // index, so the lines must be in ascending order of key before they are filled in.
        Tower.info.ranks = [.. Tower.info.ranks.OrderBy(rank => rank.key)];
        members.Fill<RankLine, PKeyString>(Tower.info.ranks);
    }

    void OnGoClick(SceneObject go)
    {
        if (AppMap.Instance.me is not { } me) return;
        me.SetHalfAi(false);
        // The target is given as a tile, column 30 and row 139, and converted to pixels for the
        // walk.
        AutoRoad.intance.MoveDislayToTarget(me, new(TileConstant.ToPiexls(DoorsColumn), TileConstant.ToPiexls(DoorsRow), 0),
            0, null, false);
    }

    public void FunctionMenuSwitch(SceneObject? go) => OnClickFold(go);

    public void Hide() => Offer(false);
    public void Show() => Offer(true);

    public override void SetActive(bool active)
    {
        base.SetActive(active);
        // Before initialisation there is no container to fade. Setting from after Begin makes each
        // fade start at the opposite end, whatever the current alpha is.
        if (isInited) TweenAlpha.Begin(mainContainer, FadeTime, active ? 1 : 0).from = active ? 0 : 1;
    }

    // ---- the doors

    public void CreateDoorEffect()
    {
        // This must come before wanted is read, because it raises drawing; the other way round,
        // every new light would count as outdated.
        RemoveDoorEffects();
        int wanted = drawing;
        // Doors are numbered from 1 on the server and from 0 in pos. If rightDoor holds 2, the
        // light at x = 9.48 is the one for a right door.
        foreach (var (door, place) in pos.Index())
            EffectMgr.Instance.CreateMainEffect(Tower.rightDoor.Contains((byte)(door + 1)) ? RightDoor : OtherDoor, place, needCache: false,
                createdCallback: light =>
                {
                    // The callback can run after a newer drawing or after the view has closed. A
                    // light that is already gone is ignored, a current one is kept for later
                    // removal, and an outdated one is destroyed here because no list holds it.
                    if (!light.Alive()) return;
                    if (wanted == drawing) effectList.Add(Looping(light));
                    else light.Destroy();
                });
    }

    void RemoveDoorEffects()
    {
        // Raised even when the list is empty, since lights may still be loading; this is what
        // makes their callbacks drop them.
        drawing++;
        foreach (var light in effectList) light.Destroy();
        effectList.Clear();
    }

    /// <summary>Answers a door in the middle of the screen, unless the last answer is still shown.</summary>
    public void CreateEffect(int id, SceneObject? effectParent, Vector3 rotation, bool autoDestory)
    {
        if (!obj.IsPlaying) obj.Play($"{id}", ResultSeconds);
    }

    static SceneObject Looping(SceneObject effect)
    {
        effect.Get<EffectControler>()?.SetLoop(true);
        effect.Get<EffectControler>()?.SetCanPlay(true);
        return effect;
    }

    public override void HandleBeforeCloseView()
    {
        // Undoes a shift by the main icons, so that the next opening does not start with the
        // notice out of sight.
        bossRoot.LocalPosition = Vector3.Zero;
        base.HandleBeforeCloseView();
        RemoveDoorEffects();
    }

    sealed class RankLine : UIEntry<PKeyString>
    {
        [Child("medal")] UISprite medal;
        [Child("lvl")]   UILabel lvl;
        [Child("name")]  UILabel name;

        protected override void Show()
        {
            // Indexes 0 to 2 show the medals for places 1 to 3 and no number; from the fourth line
            // on the medal is blank and the key is shown.
            medal.spriteName = index < Medals ? UIUtils.GetRankSpriteName((byte)(index + 1)) : "";
            lvl.text = index < Medals ? "" : $"{data.key}";
            name.SetLiteral(data.val);
        }
    }
}

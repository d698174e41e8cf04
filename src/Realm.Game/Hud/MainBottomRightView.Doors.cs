/*
 * Gives the buttons of the corner their taps and the function numbers they wait for. Init in the
 * class calls InitDoors, which goes through the Doors table, subscribes each handler and fills
 * banshuClosed and buttonDic. CalculateOpenedButton then reads both to decide which doors show. A
 * handler opens its view at once, or asks Allows first where the tap has a check of its own.
 */
namespace Realm.Game.Hud;

// The doors of the lower right corner: the function that each waits for, and where it leads.
public sealed partial class MainBottomRightView
{
    const int Ungated = 0, Skills = 162, Wings = 65, Settings = 9, Wedding = 165, Atlas = 510, Elf = 593, Wardrobe = 654;
    const int MonsterCards = 437, BossBook = 438;

    /// <summary>
    /// SetButtonPosition turns the dot of each door off; Update sets these three again from their
    /// modes, about once a second.
    /// </summary>
    [Child("container/btn_jineng/hhhd")]       SceneObject skillDot;
    [Child("container/btn_monsterAtlas/hhhd")] SceneObject atlasDot;
    [Child("container/btn_achieve/hhhd")]      SceneObject achievementDot;

    (string Name, int Gate, UIWidgetContainer.VoidDelegate Click)[] Doors =>
    [
        ("btn_jineng", Skills, OnClickSkills),
        ("btn_lianbaolu", Ungated, OnClickAlchemy),
        ("btn_mount", Ungated, OnClickMount),
        ("btn_fabao", Ungated, OnClickPet),
        ("btn_bossBook", BossBook, OnClickBossBook),
        ("btn_wing", Wings, OnClickWing),
        ("btn_setting", Settings, OnClickSettings),
        ("btn_achieve", Ungated, OnClickAchievements),
        ("btn_marry", Wedding, OnClickWedding),
        ("btn_monsterAtlas", Atlas, OnClickAtlas),
        ("btn_fightElf", Elf, OnClickElf),
        ("btn_roleDecorate", Wardrobe, OnClickWardrobe),
    ];

    /// <summary>
    /// Doors may name only children of the container that carry a Button: a missing one throws
    /// during Init.
    /// </summary>
    Button Door(string name) => container.Find(name)!.Get<Button>()!;

    /// <summary>Whether a function is kept from the player whatever its state.</summary>
    static bool ShieldingList(int function) => function == BossBook;

    static bool Allows(int function) => OpenLevelLimitManager.CheckOpenState(function, isShowTips: true);

    void InitDoors()
    {
        foreach (var (name, _, click) in Doors) Door(name).onClick += click;
        banshuClosed.Clear();
        banshuClosed.AddRange(Door("btn_mount"), Door("btn_fabao"));
        AddButtonOpenLimit();
    }

    /// <summary>
    /// CalculateOpenedButton removes a gate once it finds it open, so the table is refilled from
    /// Doors when OpenView meets the first entry into a scene. Ungated doors get no entry and skip
    /// the level check.
    /// </summary>
    void AddButtonOpenLimit()
    {
        buttonDic.Clear();
        foreach (var (name, gate, _) in Doors)
            if (gate != Ungated) buttonDic[Door(name)] = gate;
    }

    void OnClickSkills(SceneObject go) => SkillMainView.Instance.OpenView(Skills);
    void OnClickAchievements(SceneObject go) => AchievementView.Instance.OpenView();
    void OnClickWedding(SceneObject go) => MarryView.Instance.OpenTheView(MarryView.OpenType.Info);
    void OnClickAtlas(SceneObject go) => MonsterAtlasView.Instance.OpenView();
    void OnClickWardrobe(SceneObject go) => RoleDecorateView.Instance.OpenView();

    void OnClickAlchemy(SceneObject go)
    {
        ViewManager.CloseAllView();
        // Asked after CloseAllView, so this handles an equipment view that is still open then.
        if (EquipPutOnView.Instance.IsOpened)
        {
            EquipPutOnMode.Instance.tipsEquipList.Clear();
            EquipPutOnView.Instance.CloseViewAndClearData();
        }
        AlchemyView.Instance.InitOpenView(AlchemyType.Alchemy, 0);
    }

    void OnClickMount(SceneObject go)
    {
        ViewManager.CloseAllView();
        MountView.Instance.OpenFirst();
    }

    void OnClickPet(SceneObject go)
    {
        ViewManager.CloseAllView();
        PetView.Instance.OpenView(PetView.OpenType.Advance, 0, false);
    }

    void OnClickBossBook(SceneObject go)
    {
        if (Allows(MonsterCards)) YuLingView.Instance.InitOpenView(MonsterCards);
    }

    /// <summary>
    /// The tap is judged by the panelID of WingView; Wings only decides whether the door shows.
    /// </summary>
    void OnClickWing(SceneObject go)
    {
        if (Allows(WingView.Instance.panelID)) WingView.Instance.OpenView(WingViewType.Wing, 1);
    }

    void OnClickSettings(SceneObject go)
    {
        if (Allows(Settings)) SystemSettingNewView.Instance.OpenView();
    }

    void OnClickElf(SceneObject go)
    {
        // Checked before CloseAllView, so a refused tap leaves the open views as they are.
        if (!Allows(Elf)) return;
        ViewManager.CloseAllView();
        FightElfView.Instance.OpenView();
    }
}

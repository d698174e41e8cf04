/*
 * Holds the templates for everything shown over actors, and loads them. Init makes the component
 * reachable through Instance; StartLoadAsset is called from outside and requests the package along
 * with two word lists for ChatMode. When the package arrives, LoadHudViewCallBack takes it apart
 * by child name and gives each child to a callback that stores it, in some cases after preparing
 * it for all later copies. Until then the template fields are null and IsLoaded is false. Each
 * step also arranges the head plates to the zoom of the scene camera.
 */
namespace Realm.Game.Scene.Display;

/// <summary>
/// Names, bars and bubbles over the actors of the scene: copies of templates that one package brings. Whoever asks for one owns it.
/// </summary>
public partial class HudView : Component
{
    public const string HudViewUrl = "UI/Hud/Widget/HudView.assetbundle";
    public const string FilterZhUrl = "Xml/filters_zh.assetbundle";
    public const string FilterNameUrl = "Xml/filters_name.assetbundle";

    public enum Type
    {
        Me, Player, Npc, Monster, Pet, MapPoint, Text, DropItem, Elf, Dancer, HeadTips, TransPowerItem, AutoRoad, NpcTalk,
    }

    const float ScreenHeight = 810;

    /// <summary>Where an item waits until it has been placed.</summary>
    static readonly Vector3 offScreen = new(-1000, 0, 0);
    static readonly Color32 yellow = new(255, 235, 4, 255);

    /// <summary>
    /// Says that loading was requested, not that it has finished; IsLoaded tells the latter.
    /// </summary>
    [OwnState] bool loaded;

    /// <summary>
    /// Null until Init has run, although its type does not say so.
    /// </summary>
    public static HudView Instance { get; private set; } = null!;

    // ---- templates

    public SceneObject? BloodGo, BossMsgGo, BossNameGo, SceneTalkGo, HealthGo, NpcHeadInfoGo;
    public SceneObject? MonsterNicknameGo, PetNicknameGo, InfoGo, TitleGo, PetDeathGo, Fb_NPCNumGo, LifeTimeGo, darkDropGo;
    public SceneObject? MinerInfoGo, PetAttrAddGo, HeadInfoGo, npcAutoTalkGo, NicknameGo, PlayerNicknameGo, TransPowerItemGo, AutoRoadGo;

    /// <summary>Parent of every item.</summary>
    public SceneObject? MountPoint { get; set; }
    /// <summary>The templates are there.</summary>
    public bool IsLoaded { get; private set; }

    protected override void Created() => Init();

    /// <summary>
    /// May run more than once: the latest component becomes Instance, and a panel is added only
    /// where none exists.
    /// </summary>
    public void Init()
    {
        Instance = this;
        // Under all windows.
        if (Owner.Get<UIPanel>() == null) Owner.Add(new UIPanel { depth = -100 });
    }

    protected override void Step()
    {
        // Size is half the height of the view, so this gives interface units for one unit of the
        // world: at Size 4.05 it is 810 / 8.1 = 100. It is computed anew each step, so a change of
        // zoom takes effect at once.
        if (MyCamera.Instance is { MainCamera: { } scene } && scene.Alive()) HeadPlate.Arrange(ScreenHeight / (2 * scene.Size));
    }

    /// <summary>Loads the templates, once, and with them the words that chat and names may not have.</summary>
    public void StartLoadAsset()
    {
        if (loaded) return;
        // Set before the requests, so that a second call while they are still under way does not
        // load again.
        loaded = true;
        // The templates are copied again and again, so the package is put on this list before it
        // is requested.
        AssetManager.Instance.AddUnDestoryList(HudViewUrl, true);
        // The three requests have callbacks of their own and must not count on each other's order.
        // IsLoaded speaks for this one alone, not for the word lists.
        AssetManager.Instance.LoadAsset<SceneObject>(HudViewUrl, LoadHudViewCallBack, Priority.res);
        AssetManager.Instance.LoadAsset<FileData>(FilterZhUrl, LoadFilterZhCallback, Priority.res);
        AssetManager.Instance.LoadAsset<FileData>(FilterNameUrl, LoadFilterNameCallback, Priority.res);
    }

    /// <summary>
    /// Replaces the whole list; a file that did not come leaves it empty, not null.
    /// </summary>
    public void LoadFilterZhCallback(FileData? text) => ChatMode.FilterString = Words(text);
    public void LoadFilterNameCallback(FileData? text) => ChatMode.FilterStringName = Words(text);
    /// <summary>
    /// Words are split at '、' alone and are not trimmed, so spaces or line breaks in the file
    /// become part of a word.
    /// </summary>
    static string[] Words(FileData? text) => text == null ? [] : text.Text.Split('、');

    public void LoadHudViewCallBack(SceneObject? go)
    {
        // Without the package IsLoaded stays false and no template field is touched.
        if (go == null) return;
        IsLoaded = true;
        // The child names are an agreement with the package. A child that is missing or renamed
        // gives null, and its template field then stays empty without an error.
        LoadNickNameCallback(go.Find("Nickname"));
        LoadMinerInfoCallBack(go.Find("MinerInfo"));
        LoadPetAttrCallBack(go.Find("PetAttrAdd"));
        LoadPlayerNickNameCallback(go.Find("PlayerNickname"));
        LoadHealthCallback(go.Find("Health"));
        LoadNpcHeadInfoCallBack(go.Find("NpcHeadInfo"));
        LoadMonsterNicknameCallBack(go.Find("MonsterNickname"));
        LoadPetNicknameCallBack(go.Find("PetNickname"));
        LoadBloodCallback(go.Find("Blood"));
        LoadDarkDropCallback(go.Find("DarkTips"));
        // Mind the names: "HeadInfo" goes to InfoGo, while "HeadInfoItem" further down goes to
        // HeadInfoGo.
        LoadHeadInfoCallback(go.Find("HeadInfo"));
        LoadBossMsgCallback(go.Find("BossMsg"));
        LoadBossNameCallback(go.Find("BossName"));
        LoadSceneTalkCallback(go.Find("SceneTalk"));
        LoadLifeTimeCallback(go.Find("LifeTime"));
        LoadTitleInfoCallback(go.Find("TitleInfo"));
        LoadHeadInfoItemCallback(go.Find("HeadInfoItem"));
        LoadPetDeathCallback(go.Find("PetDeath"));
        LoadTransPowerItemCallback(go.Find("TransPowerItem"));
        LoadAutoRoadCallback(go.Find("AutoRoad"));
        LoadNpcAutoTalkCallback(go.Find("NpcAutoTalk"));
    }

    public void LoadMinerInfoCallBack(SceneObject? go) => MinerInfoGo = go;
    public void LoadPetAttrCallBack(SceneObject? go) => PetAttrAddGo = go;
    public void LoadPlayerNickNameCallback(SceneObject? go) => PlayerNicknameGo = go;
    public void LoadHealthCallback(SceneObject? go) => HealthGo = go;
    public void LoadNpcHeadInfoCallBack(SceneObject? go) => NpcHeadInfoGo = go;
    public void LoadMonsterNicknameCallBack(SceneObject? go) => MonsterNicknameGo = go;
    public void LoadPetNicknameCallBack(SceneObject? go) => PetNicknameGo = go;
    public void LoadBloodCallback(SceneObject? go) => BloodGo = go;
    public void LoadDarkDropCallback(SceneObject? go) => darkDropGo = go;
    public void LoadHeadInfoCallback(SceneObject? go) => InfoGo = go;
    public void LoadBossNameCallback(SceneObject? go) => BossNameGo = go;
    public void LoadSceneTalkCallback(SceneObject? go) => SceneTalkGo = go;
    public void LoadLifeTimeCallback(SceneObject? go) => LifeTimeGo = go;
    public void LoadPetDeathCallback(SceneObject? go) => PetDeathGo = go;
    public void LoadTransPowerItemCallback(SceneObject? go) => TransPowerItemGo = go;
    public void LoadAutoRoadCallback(SceneObject? go) => AutoRoadGo = go;
    public void LoadNpcAutoTalkCallback(SceneObject? go) => npcAutoTalkGo = go;

    public void LoadNickNameCallback(SceneObject? go)
    {
        NicknameGo = go;
        // Cleared on the template, so that copies start without a time; HeadStoneDisplay writes it
        // on its own copy.
        if (go?.Find("go_cross/lab_timer")?.Get<UILabel>() is { } timer) timer.text = "";
    }

    public void LoadBossMsgCallback(SceneObject? go)
    {
        BossMsgGo = go;
        // The atlas is set once on the template instead of on each copy.
        if (go?.Find("emoji")?.Get<UISprite>() is { } face) face.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.Chat);
    }

    public void LoadTitleInfoCallback(SceneObject? go)
    {
        TitleGo = go;
        // Inactive sprites are included, because a copy may show them later. One that already has
        // an atlas keeps it, and a missing template gives an empty loop.
        foreach (var sprite in go?.AllBelow<UISprite>(includeInactive: true) ?? [])
            sprite.atlas ??= AtlasManager.Instance.GetAtlas(AtlasManager.TitleIcon);
    }

    public void LoadHeadInfoItemCallback(SceneObject? go)
    {
        HeadInfoGo = go;
        // The pool makes its own use of this template and is only started when there is one.
        if (go != null) HeadInfoItemPool.Instance.Init(go);
    }
}

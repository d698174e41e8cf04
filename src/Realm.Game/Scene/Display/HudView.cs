namespace Realm.Game.Scene.Display;

/// <summary>Names, bars and bubbles over the actors of the scene: copies of templates that one package brings.</summary>
public class HudView : Component
{
    public const string HudViewUrl = "UI/Hud/Widget/HudView.assetbundle";
    public const string FilterZhUrl = "Xml/filters_zh.assetbundle";
    public const string FilterNameUrl = "Xml/filters_name.assetbundle";

    public enum Type
    {
        Me, Player, Npc, Monster, Pet, MapPoint, Text, DropItem, Elf, Dancer, HeadTips, TransPowerItem, AutoRoad, NpcTalk,
    }

    public static HudView Instance { get; private set; } = null!;

    public SceneObject? BloodGo, BossMsgGo, BossNameGo, SceneTalkGo, ExclamationGo, HealthGo, NpcHeadInfoGo, NpcHeadInfoGo_1;
    public SceneObject? MonsterNicknameGo, PetNicknameGo, InfoGo, TitleGo, PetDeathGo, Fb_NPCNumGo, LifeTimeGo, darkDropGo;
    public SceneObject? MinerInfoGo, PetAttrAddGo, HeadInfoGo, npcAutoTalkGo, NicknameGo, PlayerNicknameGo, TransPowerItemGo, AutoRoadGo;

    /// <summary>Parent of every item.</summary>
    public SceneObject? MountPoint { get; set; }
    public bool IsLoaded { get; private set; }

    protected override void Created() => Init();
    public void Init() => Instance = this;
    public void StartLoadAsset() { } // TODO

    public SceneObject? AddItem(string itemName, SceneObject? target, Type type, int fontSize, Vector3 itemPos = default) => null; // TODO
    public SceneObject? AddItem(SceneObject? target) => null; // TODO
    public SceneObject? AddHeadInfo(SceneObject? target) => null; // TODO
    public SceneObject? AddTitleHead(SceneObject? target) => null; // TODO
    public SceneObject? AddTitleUI(SceneObject parent) => null; // TODO
    public SceneObject? AddPetDeathHead(SceneObject? target) => null; // TODO
    public SceneObject? ShowSceneTalkUI(string words, string? bg, int scale, string? headId, byte job, byte sex, byte trunLv) => null; // TODO
    public SceneObject? ShowNameInScene(string words) => null; // TODO
    public void UpdateHealthBar(SceneObject? go, float hp, float curHp) { } // TODO
    public void UpdateHealthBar(UISlider? slider, int hp, int curHp) { } // TODO
}

namespace Realm.Game.Scene.Display;

/// <summary>Makes the display of every kind of actor from its record.</summary>
public static partial class DisplayCreater
{
    public static void CreateMe(MeVo? vo, OnFinish? callBack, bool isScene) { } // TODO
    public static RoleDisplay? CreatePlayer(PlayerVo? vo, bool isScene, OnFinish? callBack) => null; // TODO
    public static RoleDisplay? CreatePlayer(PlayerVo? vo, uint fashionId, bool isScene) => null; // TODO
    public static RoleDisplay? CreatePlayer(PlayerVo? vo, uint fashionId, uint modelId, bool isScene) => null; // TODO
    public static RoleDisplay CloneMe(SceneObject parent, Vector3 pos, SceneObject? spin = null, float scale = 200, float angle = 125,
        int layer = -1, float XRotation = 345, OnFinish? callBack = null, UIWidget? widget = null) => null!; // TODO
    public static RoleDisplay CloneMe(uint fashionId, SceneObject parent, Vector3 pos, bool clearOldFash = false, SceneObject? spin = null,
        float scale = 200, float angle = 90, int layer = -1, float XRotation = 345, float ZRotation = 0, UIWidget? widget = null) => null!; // TODO
    public static void SetMeVoChange(PlayerVo vo, uint changeId, OnFinish? callback) { } // TODO
    public static void SetPetChangeVo(PlayerVo vo, uint trumpId) { } // TODO
    public static void ChangeFashion(RoleDisplay? display, List<uint>? fashionIds) { } // TODO
    public static void ResetFashion(RoleDisplay? display, List<uint>? fashionIds) { } // TODO
    public static GuarderDisplay CreateGuarder(GuarderVo vo, bool isScene, OnFinish? callBack) => null!; // TODO
    public static GuarderDisplay CreateGuarder(uint id, bool isScene, OnFinish? callBack, bool isMe) => null!; // TODO
    public static PetDisplay CreatePet(PetVo vo, bool addScene, PetDisplay? petDisplay, OnFinish? callback) => null!; // TODO
    public static PetDisplay CreatePet(uint petModel, bool addScene, PetDisplay? petDisplay, OnFinish? callback) => null!; // TODO
    public static SoulDisplay? CreateSoul(uint soulId, bool addScene, OnFinish? callback) => null; // TODO
    public static UnitDisplay CreatWing(uint id, OnFinish? callback) => null!; // TODO
    public static UnitDisplay CreatMount(uint id, OnFinish? callback) => null!; // TODO
    public static UnitDisplay CreatMountByModelId(uint id, OnFinish? callback) => null!; // TODO
    public static UnitDisplay CreatMount(string ClothUrl, OnFinish? callback) => null!; // TODO
    public static UnitDisplay CreatDeedSprite(uint id, OnFinish? callback) => null!; // TODO
    public static MonsterDisplay? CreateMonster(DisplayVo? vo, bool isScene, OnFinish? call) => null; // TODO
    public static MonsterDisplay CreateUIMonster(uint id, SceneObject parent, float size, float angleY, SceneObject? spin, UIWidget? wid,
        OnFinish? call) => null!; // TODO
    public static MonsterDisplay? CreateMiningMonster(DisplayVo? vo, OnFinish? call) => null; // TODO
    public static MonsterDisplay? CreateNpcToMonster(DisplayVo? vo, OnFinish? callback, bool fast, bool isSence) => null; // TODO
    public static NpcDisplay? CreateNpc(PlayerVo? vo, OnFinish? callback) => null; // TODO
    public static ServerNpcDisplay? CreateServerNpc(NpcVo? vo, OnFinish? callback) => null; // TODO
    public static ServerNpcDisplay? CreateInvasionNpc(NpcVo? vo) => null; // TODO
    public static void UpdateInvasionNpc(NpcVo vo) { } // TODO
    public static TrapDisplay? CreateTrap(TrapVo? vo, bool isScene, OnFinish? call, bool fast) => null; // TODO
    public static MapPointDisplay? CreateMapPoint(DisplayVo? vo, MapTransferVo transferVo, OnFinish? callBack) => null; // TODO
    public static HeadStoneDisplay CreateHeadStone(uint monsterId, Vector3 pos, uint endTime, string desc, OnFinish? callback) => null!; // TODO
    public static BaseDisplay? CreateDrop(DropVo? vo, Vector3 pos, bool autoPick) => null; // TODO
    public static BalloonDisplay? CreateBalloon(DisplayVo? vo, Vector3 pos, uint color, ushort id, uint goodsid, uint time, uint speed, uint tod,
        bool autoPick) => null; // TODO
    public static FollowDisplay? CreateFollow(PlayerVo? vo) => null; // TODO
    public static MonumentDisplay? CreateMonumentDisplay(PMonument monument, float x, float y, string title) => null; // TODO
}

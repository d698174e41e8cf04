namespace Realm.Game.Scene.Display;

/// <summary>
/// Makes the display of every kind of actor from its record: says what kind it is, where its model lies, and hands what stands on
/// the map to the registry.
/// </summary>
public static partial class DisplayCreater
{
    // Where robots stand as they are told, even at 0, 0.

    static string RoleModel(string? id) => $"Model/Role/{id}/Model/{id}.assetbundle";
    static string MonsterModel(uint id) => $"Model/Monster/{id}/Model/{id}.assetbundle";
    static string MonsterTexture(uint id, uint print) => $"Model/Monster/{id}/FBX/Materials/{print}.assetbundle";

    // Players

    /// <summary>The one display that outlives its maps.</summary>
    public static void CreateMe(MeVo? vo, OnFinish? callBack, bool isScene)
    {
        if (vo == null) return;
        vo.Type = DisplayType.ROLE;
        var me = new MeDisplay();
        AppMap.Instance.me = me;
        WearJob(vo, vo.fashionId);
        me.Create(vo, callBack, false, true);
        me.IsShowFootTrace = true;
        if (isScene) AppMap.Instance.AddDisplay(me);
        me.gameObject!.SurvivesSceneChange = true;
    }

    public static RoleDisplay? CreatePlayer(PlayerVo? vo, bool isScene = false, OnFinish? callBack = null)
    {
        if (vo == null) return null;
        var display = new RoleDisplay { IsShowFootTrace = isScene };
        PrepareRole(vo);
        WearJob(vo, vo.fashionId);
        if (vo is { isMachine: true, X: 0, Y: 0 } && MeVo.instance.mapId is not (MapTypeConst.ARENA_MAP or MapTypeConst.ChallengeLootScore or MapTypeConst.KINGWAR_MAP) && MapParser.Instance.MapId != MapTypeConst.MiningWarBattleMap)
            (vo.X, vo.Y) = (MeVo.instance.X, MeVo.instance.Y);
        display.Create(vo, callBack, true, isScene);
        if (!isScene) return display;
        AppMap.Instance.AddDisplay(display);
        display.InitPassiveSkill();
        return display;
    }

    public static RoleDisplay? CreatePlayer(PlayerVo? vo, uint fashionId, bool isScene) => CreatePlayer(vo, fashionId, 0, isScene);

    /// <summary>With a body other than the job's; model 0 = the job's.</summary>
    public static RoleDisplay? CreatePlayer(PlayerVo? vo, uint fashionId, uint modelId, bool isScene)
    {
        if (vo == null) return null;
        PrepareRole(vo);
        WearJob(vo, fashionId, modelId);
        if (vo.isMachine) (vo.X, vo.Y) = (MathF.Truncate(MeVo.instance.X), MathF.Truncate(MeVo.instance.Y));
        var display = new RoleDisplay();
        display.Create(vo, null, true, isScene);
        if (isScene) AppMap.Instance.AddDisplay(display);
        return display;
    }

    static void PrepareRole(PlayerVo vo) => vo.Type = vo.isMachine ? DisplayType.ROBOT : DisplayType.ROLE;

    static void WearJob(PlayerVo vo, uint fashionId, uint modelId = 0)
    {
        vo.ModelID = modelId != 0 ? modelId.ToString() : vo.SysRoleBaseInfo?.Model;
        vo.ClothUrl = RoleModel(vo.ModelID);
        // Clothes that are worn take the place of the job's body.
        vo.fashionId = fashionId;
    }

    /// <summary>A copy of the local player in a window.</summary>
    public static RoleDisplay CloneMe(SceneObject parent, Vector3 pos, UIDragRotate? spin = null, float scale = 200, int angle = 125,
        int layer = -1, int XRotation = 345, OnFinish? callBack = null, UIWidget? widget = null) =>
        ShowCopy(MeVo.instance.Clone(false), parent, pos, spin, scale, angle, layer, XRotation, 0, callBack, widget);

    /// <summary>The local player trying on a piece of the wardrobe.</summary>
    public static RoleDisplay CloneMe(uint fashionId, SceneObject parent, Vector3 pos, bool clearOldFash = false, UIDragRotate? spin = null,
        float scale = 200, int angle = 90, int layer = -1, int XRotation = 345, int ZRotation = 0, UIWidget? widget = null)
    {
        var copy = MeVo.instance.Clone(clearOldFash);
        switch (BaseDataMgr.instance.GetDataById<SysWardrobe>(fashionId)?.type)
        {
            case 1: copy.HeadId = fashionId; break;
            case 2: copy.fashionId = fashionId; break;
            case 3: copy.WeaponId = fashionId; break;
        }
        return ShowCopy(copy, parent, pos, spin, scale, angle, layer, XRotation, ZRotation, null, widget);
    }

    static RoleDisplay ShowCopy(PlayerVo copy, SceneObject parent, Vector3 pos, UIDragRotate? spin, float scale, int angle, int layer,
        int XRotation, int ZRotation, OnFinish? callBack, UIWidget? widget)
    {
        var display = CreatePlayer(copy, callBack: callBack)!;
        display.AddToUINode(parent, pos, scale, angle, layer, spin, XRotation, ZRotation, widget);
        return display;
    }

    // Transformations

    /// <summary>Makes a player look like an NPC; the caller reloads the display.</summary>
    public static void SetMeVoChange(PlayerVo vo, uint changeId, OnFinish? callback)
    {
        vo.ChangeId = changeId;
        vo.ChangeAttackRadio = 1;
        if (BaseDataMgr.instance.GetNpcVoById(changeId) is not { } npc) return;
        if (npc.is_job && npc.change is [var fashion, var wing, var weapon, var mount, ..])
        {
            vo.fashionId = fashion == 0 ? vo.OrgFashionId : ForMyJob(fashion);
            vo.WingId = wing == 0 ? vo.OrgWingId : ForMyJob(wing);
            if (weapon != 0) vo.WeaponId = (uint)weapon;
            vo.MountId = (uint)mount;
        }
        else
        {
            vo.ClothUrl = UrlUtils.npcModeUrl(vo.ModelID ?? "", npc.model_url);
            vo.Mapping = UrlUtils.npcMappingUrl(vo.ModelID ?? "", npc.print, npc.model_url);
            vo.MountId = vo.WingId = 0;
        }
        vo.ChangedTargetType = npc.model_url == 2 ? 0 : 2;
    }

    /// <summary>Three pieces in a row, one for each job.</summary>
    static uint ForMyJob(int first) => first < 1 ? 0 : (uint)first + MeVo.instance.job - 1;

    public static void SetPetChangeVo(PlayerVo vo, uint trumpId)
    {
        vo.ChangedTargetType = 1;
        vo.ChangeId = trumpId;
        if (BaseDataMgr.instance.GetSysPet(trumpId) is not { } pet) return;
        vo.ClothUrl = MonsterModel((uint)pet.model);
        vo.Mapping = MonsterTexture((uint)pet.model, (uint)pet.print);
    }

    public static void ChangeFashion(RoleDisplay? display, List<uint>? fashionIds)
    {
        if (display == null || fashionIds == null) return;
        foreach (uint id in fashionIds)
            switch (BaseDataMgr.instance.GetDataById<SysWardrobe>(id)?.type)
            {
                case 1: display.ChangeHead(id, false); break;
                case 2: display.ChangeBody(null, id, false); break;
                case 3: display.ChangeWeapon(id, false, false); break;
                case 4: display.ChangeHair(id, false); break;
                case 5: display.ChangeGlasses(id, false); break;
                case 6: display.ChangeFacepiece(id, false); break;
            }
    }

    /// <summary>Back to what the player wears; the head stays.</summary>
    public static void ResetFashion(RoleDisplay? display, List<uint>? fashionIds)
    {
        if (display == null) return;
        display.ChangeBody(null, 0, false);
        display.ChangeFacepiece(0, false);
        display.ChangeGlasses(0, false);
        display.ChangeHair(MeVo.instance.HairId, false);
        display.ChangeWeapon(RoleMode.Instance.GetWeaponId(), false, false);
    }

    // Companions

    public static GuarderDisplay CreateGuarder(GuarderVo vo, bool isScene, OnFinish? callBack)
    {
        vo.ClothUrl = $"Model/maid/{vo.ModelID}/Model/{vo.ModelID}.assetbundle";
        var display = new GuarderDisplay();
        display.Create(vo, callBack, true, isScene);
        display.ScaleN = isScene ? vo.SceneRadio : vo.UIRadio;
        if (!isScene) return display;
        display.gameObject!.LocalAngles = new(10, 0, 0);
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    public static GuarderDisplay CreateGuarder(uint id, bool isScene, OnFinish? callBack, bool isMe)
    {
        var vo = new GuarderVo { IsMeGuarder = isMe };
        vo.SetGuarderId(id);
        return CreateGuarder(vo, isScene, callBack);
    }

    public static PetDisplay CreatePet(PetVo vo, bool addScene = false, PetDisplay? petDisplay = null, OnFinish? callback = null)
    {
        var display = petDisplay ?? new PetDisplay();
        vo.Type = DisplayType.PET;
        if (vo.SysPet is { } pet)
        {
            vo.ModelID = pet.model.ToString();
            vo.ClothUrl = MonsterModel((uint)pet.model);
            vo.Mapping = MonsterTexture((uint)pet.model, (uint)pet.print);
        }
        display.Create(vo, callback, true, addScene);
        if (addScene) AppMap.Instance.AddDisplay(display);
        vo.job = PetJob;
        if (MapParser.Instance.IsPvpSoloMap && display.MasterDisplay is { } master && master != AppMap.Instance.me) display.ChangeDirect(Directions.Left);
        return display;
    }

    const byte PetJob = 20;

    /// <summary>A bare model, for a window.</summary>
    public static PetDisplay CreatePet(uint petModel, bool addScene = false, PetDisplay? petDisplay = null, OnFinish? callback = null)
    {
        var vo = new PetVo { Type = DisplayType.PET, ModelID = petModel.ToString(), ClothUrl = MonsterModel(petModel) };
        var display = new PetDisplay();
        display.Create(vo, callback, true, addScene);
        if (addScene) AppMap.Instance.AddDisplay(display);
        vo.job = PetJob;
        return display;
    }

    public static SoulDisplay? CreateSoul(uint soulId, bool addScene = false, OnFinish? callback = null) =>
        soulId == 0 ? null : Float(new SoulDisplay(), new SoulVo(), soulId, addScene, callback);

    public static DeedSpriteDisplay? CreateDeedSpriteDisplay(ulong deedId, bool addScene, OnFinish? callback) =>
        deedId == 0 ? null : Float(new DeedSpriteDisplay(), new DeedSpriteVo(), deedId, addScene, callback);

    static T Float<T>(T display, SoulVo vo, ulong id, bool addScene, OnFinish? callback) where T : SoulDisplay
    {
        vo.SetSoulId(id);
        display.Create(vo, callback, false, addScene);
        if (addScene) AppMap.Instance.AddDisplay(display);
        return display;
    }

    // Single models for windows

    public static UnitDisplay CreatWing(uint id, OnFinish? callback) => Unit(getWingModelUrl(id), getWingMappingUrl(id), callback);
    public static UnitDisplay CreatMountByModelId(uint id, OnFinish? callback) => Unit(MonsterModel(id), null, callback);
    public static UnitDisplay CreatMount(string ClothUrl, OnFinish? callback) => Unit(ClothUrl, null, callback);

    public static UnitDisplay CreatMount(uint id, OnFinish? callback) =>
        BaseDataMgr.instance.GetDataById<SysMount>(id) is { } row ? Unit(MonsterModel((uint)row.model), MonsterTexture((uint)row.model, (uint)row.print), callback) : Unit("", null, callback);

    public static UnitDisplay CreatDeedSprite(uint id, OnFinish? callback) =>
        BaseDataMgr.instance.GetDataById<SysWardrobe>(id) is { } row ? Unit(MonsterModel(row.model), MonsterTexture(row.model, row.print), callback) : Unit("", null, callback);

    static UnitDisplay Unit(string modelUrl, string? textureUrl, OnFinish? callback)
    {
        var display = new UnitDisplay();
        display.Create(modelUrl, textureUrl, callback, false);
        return display;
    }

    // Monsters

    public static MonsterDisplay? CreateMonster(DisplayVo? vo, bool isScene = false, OnFinish? call = null)
    {
        if (MakeMonster(vo, isScene, call) is not { } display) return null;
        if (isScene) AppMap.Instance.AddDisplay(display);
        uint id = ((MonsterVo)vo!).monsterId;
        display.CrossBossCfg = MapParser.Instance.IsCrossBoss ? BaseDataMgr.instance.GetItem<SysCrossBoss>(row => row.id == id) : null;
        return display;
    }

    /// <summary>One that left the scene is woken for the new record; its body stands already.</summary>
    static MonsterDisplay? MakeMonster(DisplayVo? vo, bool isScene, OnFinish? call)
    {
        if (vo == null) return null;
        vo.Type = DisplayType.MONSTER;
        if (vo is not MonsterVo monster) return null;
        var row = monster.SysMonsterVO;
        // A window would get its shadow, bars and mind along with it.
        if (isScene && row != null && !monster.isRobot && monster.figure == 0 && MonsterMgr.Instance.TryGetMonCache(row) is { } known)
        {
            SetLook(monster, row);
            known.Reset(vo);
            call?.Invoke(known);
            return known;
        }
        if (row != null && !monster.isRobot) SetLook(monster, row);
        var display = new MonsterDisplay();
        display.Create(vo, call, false, isScene);
        return display;
    }

    static void SetLook(MonsterVo monster, SysMonsterVo row)
    {
        monster.ModelID = monster.figure != 0 ? monster.figure.ToString() : row.res.ToString();
        monster.ClothUrl = UrlUtils.monsterModeUrl(monster.ModelID, row.model_url);
        monster.Mapping = UrlUtils.monsterMappingUrl(monster.ModelID, (int)row.print, row.model_url);
        if (row.weapon != 0) monster.WeaponId = (uint)row.weapon;
    }

    /// <summary>A monster in a window.</summary>
    public static MonsterDisplay CreateUIMonster(uint id, SceneObject parent, float size, int angleY, UIDragRotate? spin, UIWidget? wid, OnFinish? call)
    {
        var vo = new MonsterVo { monsterId = id, Type = DisplayType.MONSTER, Name = "monster", CurHp = 100000 };
        var display = CreateMonster(vo, call: call)!;
        display.AddToUINode(parent, Vector3.Zero, size, angleY, -1, spin, 345, 0, wid);
        return display;
    }

    public static MonsterDisplay? CreateMiningMonster(DisplayVo? vo, OnFinish? call)
    {
        if (MakeMonster(vo, true, call) is not { } display) return null;
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    /// <summary>An NPC who is fought as a monster; its record names its model.</summary>
    public static MonsterDisplay? CreateNpcToMonster(DisplayVo? vo, OnFinish? callback, bool fast, bool isSence)
    {
        if (vo is not MonsterVo) return null;
        vo.Type = DisplayType.MONSTER;
        var display = new MonsterDisplay();
        display.Create(vo, callback, fast, isSence);
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    // NPCs

    public static NpcDisplay? CreateNpc(PlayerVo? vo, OnFinish? callback)
    {
        if (vo == null) return null;
        vo.Type = DisplayType.NPC;
        if (BaseDataMgr.instance.GetNpcVoById(vo.Id) is not { } row) return null;
        var display = new NpcDisplay();
        Stand(display, vo, row, callback);
        display.ScaleN = row.model_ratio * 0.01f;
        return display;
    }

    public static ServerNpcDisplay? CreateServerNpc(NpcVo? vo, OnFinish? callback)
    {
        if (vo == null || BaseDataMgr.instance.GetNpcVoById(vo.NpcId) is not { } row) return null;
        var display = new ServerNpcDisplay();
        Stand(display, vo, row, callback);
        return display;
    }

    static void Stand(NpcDisplay display, PlayerVo vo, SysNpcVo row, OnFinish? callback)
    {
        vo.ModelID = row.model.ToString();
        if (row.is_job && row.change is [var fashion, var wing, var weapon, var mount, ..])
        {
            vo.fashionId = ForMyJob(fashion);
            vo.WingId = ForMyJob(wing);
            vo.WeaponId = (uint)weapon;
            vo.MountId = (uint)mount;
        }
        else
        {
            vo.ClothUrl = UrlUtils.npcModeUrl(vo.ModelID, row.model_url);
            vo.Mapping = UrlUtils.npcMappingUrl(vo.ModelID, (int)row.print, row.model_url);
        }
        vo.NpcUseRoleMode = row.model_url == 2;
        vo.Name = row.name;
        display.Create(vo, callback, false, true);
        AppMap.Instance.AddDisplay(display);
    }

    public static ServerNpcDisplay? CreateInvasionNpc(NpcVo? vo)
    {
        if (vo == null) return null;
        vo.Type = DisplayType.SERVER_NPC;
        var display = new ServerNpcDisplay { isBoss = vo.isBoss, isInvasionNpc = true, cdEndTime = vo.endTime };
        display.Create(vo, _ => UpdateInvasionNpc(vo), false, true);
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    public static void UpdateInvasionNpc(NpcVo vo)
    {
        if (vo.Invasionstate == 2 || AppMap.Instance.GetServerNpc(vo.Id.ToString()) is not { } display) return;
        display.UpdateInvasionNpc();
        bool challenged = vo.Invasionstate != 0;
        display.SetChallengeEffectVisible(challenged);
        display.Invasionstate = (byte)(challenged ? 1 : 0);
    }

    // Things of the map

    public static TrapDisplay? CreateTrap(TrapVo? vo, bool isScene, OnFinish? call, bool fast)
    {
        if (vo == null) return null;
        var display = new TrapDisplay();
        display.Create(vo, call, fast, isScene);
        if (isScene) AppMap.Instance.AddDisplay(display);
        return display;
    }

    public static MapPointDisplay? CreateMapPoint(DisplayVo? vo, MapTransferVo transferVo, OnFinish? callBack)
    {
        if (vo == null) return null;
        vo.Type = DisplayType.MAP_POINT;
        var display = new MapPointDisplay(transferVo);
        display.Create(vo, callBack, false, true);
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    /// <summary>Stands where a boss fell until it comes back.</summary>
    public static HeadStoneDisplay CreateHeadStone(uint monsterId, Vector3 pos, uint endTime, string desc, OnFinish? callback)
    {
        var vo = new HeadStoneVo { Type = DisplayType.HEADSTONE, monsterId = monsterId, endTime = endTime, desc = desc };
        vo.SetModelAndTex();
        var display = new HeadStoneDisplay();
        display.Create(vo, callback, false, true);
        display.SetPos(pos.X, pos.Y);
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    /// <summary>A partner or a copy who walks behind a player.</summary>
    public static FollowDisplay? CreateFollow(PlayerVo? vo)
    {
        if (vo == null) return null;
        vo.Type = DisplayType.FOLLOW;
        WearJob(vo, vo.fashionId);
        var display = new FollowDisplay();
        display.Create(vo, null, true, true);
        AppMap.Instance.AddDisplay(display);
        return display;
    }
}

using System.Globalization;

namespace Realm.Game.Scene.Entry;

// The player on a new map, and what the client itself puts there.
public partial class MapControl
{
    /// <summary>A first payment is offered at the next change of maps.</summary>
    public bool showPay { get; set; }
    public bool showingPay { get; set; }

    /// <summary>Puts the player onto the map, made on the first one and placed anew on later ones.</summary>
    public void CreateMe(Action? callback)
    {
        var vo = MeVo.instance;
        if (AppMap.Instance.me is not { } me)
        {
            MapSteps.Run("where the player enters", () =>
            {
                if (BaseDataMgr.instance.GetMapVo(vo.mapId)?.type == MapTypeConst.COPY_MAP && vo.monWave == 0)
                {
                    var parser = MapParser.Instance;
                    // A map without such a point leaves the player where the server said.
                    if ((parser.comeInPhaseType == 1 ? parser.bronPointVo : parser.startPointVo) is { } point) (vo.X, vo.Y) = (point.x, point.z);
                }
                vo.IsUnbeatable = false;
            });
            DisplayCreater.CreateMe(vo, display =>
            {
                LoadMeCallBack(display);
                callback?.Invoke();
            }, true);
            return;
        }
        MapSteps.Run("the player on the next map", () =>
        {
            InitMePos();
            me.Reset(null);
            me.ChangeDirect(Directions.Right);
            me.SetVisible(true);
            me.Idel();
            me.NoBeFind = false;
            if (!me.GoName.Alive()) PlayerMgr.InitPlayerHud(me);
            me.InitHealthView();
            me.SetFootShowdowVisible(true);
            TestLog("8");
        });
        callback?.Invoke();
    }

    public void LoadMeCallBack(BaseDisplay display) => MapSteps.Run("the player's display", () =>
    {
        PlayerMgr.InitPlayerHud(display as RoleDisplay);
        InitMePos();
        AppMap.Instance.me?.SetAIStateByMapId(MeVo.instance.mapId, true);
    });

    public void InitMePos()
    {
        if (AppMap.Instance.me is not { } me) return;
        me.SetPos(MeVo.instance.X, MeVo.instance.Y);
        me.transform?.SetDown();
        if (MapParser.Instance.NeedSyn) RoleMode.Instance.SendStatuChange();
        InitMeDir();
    }

    /// <summary>Towards the nearest monster, or else the middle of the map.</summary>
    public void InitMeDir()
    {
        if (AppMap.Instance.me is not { } me || MapParser.Instance.mapDataVo is not { } data) return;
        var monster = data.GetNearestMonsterPosition(me.Position);
        me.LookAt(monster != Vector3.Zero ? monster : new(TileConstant.ToPiexls(data.tileCol / 2), TileConstant.ToPiexls(data.tileRow / 2), 0));
    }

    /// <summary>Once for the whole run of the program; later maps only place it anew.</summary>
    public void InitMyCamera()
    {
        if (MyCamera.Alive()) return;
        var eye = Platform.Scene.FindAnywhere("Main Camera") ?? MakeCamera();
        MyCamera = eye.GetOrAdd<MyCamera>();
        MyCamera.CreateInit(new(MeVo.instance.X, MeVo.instance.Y, 0), true);
        MyCamera.Init();
    }

    static SceneObject MakeCamera()
    {
        // The parent is what trembles.
        var eye = new SceneObject("Main Camera", new SceneObject("MainCameraRoot") { SurvivesSceneChange = true });
        eye.LookAt(Map.MyCamera.MainCameraForward);
        eye.Add(new Camera
        {
            Size = Map.MyCamera.STANDARD_SIZE, Near = 0, Far = 1000, LayerMask = Layers.Mask(Layers.Default, Layers.Transparent),
            Background = Color32.Rgb(0x8CC8F0),
        });
        return eye;
    }

    /// <summary>Also asked for when a stage is over: those that stand already are shown, not made twice.</summary>
    public void CreateMapPoint(uint mapId)
    {
        foreach (var transfer in MapParser.Instance.mapDataVo?.transfers ?? [])
        {
            if (AppMap.Instance.MapPointList.Find(point => point.MapTransferVo == transfer) is { } standing)
            {
                standing.SetVisible(true);
                continue;
            }
            var vo = new DisplayVo { Id = (ulong)transfer.id, X = transfer.x, Y = transfer.y, Type = DisplayType.MAP_POINT };
            DisplayCreater.CreateMapPoint(vo, transfer, null)?.jumpMapId = (uint)transfer.tar_Map;
        }
    }

    // ---- opponents and companions that the client plays

    static void Add(PlayerVo? vo, bool isMachine = true)
    {
        if (vo == null) return;
        if (isMachine) vo.isMachine = true;
        PlayerMgr.Instance.addPlayer(vo);
    }

    public void CreateRoleChallenger(PlayerVo? challenger, uint mapid, bool resetPos)
    {
        if (challenger == null) return;
        if (challenger.Id == MeVo.instance.Id) challenger.Id = 10000;
        if (resetPos) (challenger.X, challenger.Y) = (TileConstant.ToPiexls(94), TileConstant.ToPiexls(9));
        challenger.mapId = mapid;
        Add(challenger);
    }

    public void CreateChallenger(PlayerVo? vsPlayerAttr) => AddAt(vsPlayerAttr, 19, 2.5f);
    public void CreateMiningPlayer(PlayerVo? vsPlayerAttr) => AddAt(vsPlayerAttr, 20, 3.1f);

    static void AddAt(PlayerVo? vo, float x, float y)
    {
        if (vo == null) return;
        (vo.X, vo.Y, vo.mapId) = (x, y, MapTypeConst.ChallengeLootScore);
        Add(vo);
    }

    public void CreateGuildSecretAreaPlayerVo() => Add(GuildSecretAreaNewMode.Instance.Companion);

    public void createTeammateRobot()
    {
        foreach (var teammate in TeamCopyMode.Instance.ListTeammate)
        {
            teammate.fightCamp = MeVo.instance.fightCamp;
            Add(teammate, false);
        }
    }

    // Nothing stands here; scripts put something in their place.
    public void CreatePVPDuelEnemy() { }
    public void CreateAdventurer() { }
    public void SetMeFootEffect() { }

    /// <summary>Offers the first payment once for each character and occasion.</summary>
    public void ShowPay(string str)
    {
        if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) is { type: MapTypeConst.CROSS, subtype: MapTypeConst.CROSS_TEAMCOPY }) return;
        string key = MeVo.instance.Id.ToString(CultureInfo.InvariantCulture) + str;
        if (Platform.Preferences.GetInt(key) != 0) return;
        showingPay = showPay = true;
        Platform.Preferences.Set(key, 1);
    }
}

/*
 * Ties the numbers of server messages to their handlers and holds the state that the handlers
 * share. NetListener registers one Fun_ method for each command; the handlers themselves are
 * spread over the partial declarations of this class. From then on the network layer calls them as
 * messages arrive. Clear ends what belongs to the player who leaves, and the static MapType tells
 * the handlers what kind of map they are working for.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>The messages about maps and who is on them. What belongs together has a file of its own.</summary>
public partial class MapControl : BaseControl<MapControl>
{
    public const int AUTO_CHANGE_MAP_RANGE = 3;
    public const int TYPE_CONST_4_41_ADD_HP = 1;
    public const string Name = nameof(MapControl);

    /// <summary>The story of losing HP may still be played, once for each dungeon.</summary>
    public static bool CanPlayHeroHpChangeStory, CanPlayMonsterHpChangeStory;
    /// <summary>The type of the map that the server named last.</summary>
    public static int MapType;

    /// <summary>
    /// The scene is set up with the control, thus before NetListener can let any message in.
    /// </summary>
    public MapControl() => GameScene.Instance.Init();

    /// <summary>
    /// A new message needs both a Fun_ method and a line here; a handler without its line is never
    /// reached from the network. Command and method carry the same number, which makes a wrong pair
    /// easy to spot.
    /// </summary>
    public override void NetListener()
    {
        var main = AppNet.main;
        main.addCMD(CMD.CMD_4_1, Fun_4_1);
        main.addCMD(CMD.CMD_4_2, Fun_4_2);
        main.addCMD(CMD.CMD_4_4, Fun_4_4);
        main.addCMD(CMD.CMD_4_5, Fun_4_5);
        main.addCMD(CMD.CMD_4_7, Fun_4_7);
        main.addCMD(CMD.CMD_4_8, Fun_4_8);
        main.addCMD(CMD.CMD_4_9, Fun_4_9);
        main.addCMD(CMD.CMD_4_10, Fun_4_10);
        main.addCMD(CMD.CMD_4_11, Fun_4_11);
        main.addCMD(CMD.CMD_4_41, Fun_4_41);
        main.addCMD(CMD.CMD_4_12, Fun_4_12);
        main.addCMD(CMD.CMD_4_13, Fun_4_13);
        main.addCMD(CMD.CMD_4_66, Fun_4_66);
        main.addCMD(CMD.CMD_4_67, Fun_4_67);
        main.addCMD(CMD.CMD_4_15, Fun_4_15);
        main.addCMD(CMD.CMD_4_16, Fun_4_16);
        main.addCMD(CMD.CMD_4_17, Fun_4_17);
        main.addCMD(CMD.CMD_4_18, Fun_4_18);
        main.addCMD(CMD.CMD_4_19, Fun_4_19);
        main.addCMD(CMD.CMD_4_20, Fun_4_20);
        main.addCMD(CMD.CMD_4_21, Fun_4_21);
        main.addCMD(CMD.CMD_4_22, Fun_4_22);
        main.addCMD(CMD.CMD_4_23, Fun_4_23);
        main.addCMD(CMD.CMD_4_24, Fun_4_24);
        main.addCMD(CMD.CMD_4_25, Fun_4_25);
        main.addCMD(CMD.CMD_4_26, Fun_4_26);
        main.addCMD(CMD.CMD_4_27, Fun_4_27);
        main.addCMD(CMD.CMD_4_28, Fun_4_28);
        main.addCMD(CMD.CMD_4_30, Fun_4_30);
        main.addCMD(CMD.CMD_4_31, Fun_4_31);
        main.addCMD(CMD.CMD_4_35, Fun_4_35);
        main.addCMD(CMD.CMD_4_36, Fun_4_36);
        main.addCMD(CMD.CMD_4_37, Fun_4_37);
        main.addCMD(CMD.CMD_4_38, Fun_4_38);
        main.addCMD(CMD.CMD_4_39, Fun_4_39);
        main.addCMD(CMD.CMD_4_40, Fun_4_40);
        main.addCMD(CMD.CMD_4_43, Fun_4_43);
        main.addCMD(CMD.CMD_4_44, Fun_4_44);
        main.addCMD(CMD.CMD_4_46, Fun_4_46);
        main.addCMD(CMD.CMD_4_47, Fun_4_47);
        main.addCMD(CMD.CMD_4_52, Fun_4_52);
        main.addCMD(CMD.CMD_8_58, Fun_8_58);
        main.addCMD(CMD.CMD_8_59, Fun_8_59);
        main.addCMD(CMD.CMD_4_48, Fun_4_48);
        main.addCMD(CMD.CMD_4_49, Fun_4_49);
        main.addCMD(CMD.CMD_4_50, Fun_4_50);
        main.addCMD(CMD.CMD_4_51, Fun_4_51);
        main.addCMD(CMD.CMD_4_53, Fun_4_53);
        main.addCMD(CMD.CMD_4_54, Fun_4_54);
        main.addCMD(CMD.CMD_4_55, Fun_4_55);
        main.addCMD(CMD.CMD_4_56, Fun_4_56);
        main.addCMD(CMD.CMD_4_57, Fun_4_57);
        main.addCMD(CMD.CMD_4_59, Fun_4_59);
        main.addCMD(CMD.CMD_4_60, Fun_4_60);
        main.addCMD(CMD.CMD_4_61, Fun_4_61);
        main.addCMD(CMD.CMD_4_62, Fun_4_62);
        main.addCMD(CMD.CMD_4_65, Fun_4_65);
        main.addCMD(CMD.CMD_4_68, Fun_4_68);
        main.addCMD(CMD.CMD_4_69, Fun_4_69);
        main.addCMD(CMD.CMD_4_70, Fun_4_70);
        main.addCMD(CMD.CMD_13_38, Fun_13_38);
        main.addCMD(CMD.CMD_136_5, Fun_136_5);
        // Adds a handler to MapMode.dataUpdated on each call, so a second run of NetListener would
        // have it notified twice.
        MapEffectMgr.Instance.init();
    }

    /// <summary>The player leaves the world. Who waited to be shown and where the player was going mean nothing to the next one.</summary>
    public override void Clear()
    {
        // Ends the running phase before the data and the players it may refer to are cleared.
        EndPhaseTask();
        ResetDataBeforeChangeScene();
        PlayerMgr.instance.stop();
        PlayerMgr.instance.Clear();
        AutoRoad.intance.ClearRoadPath();
        // Both targets go, not just the path cleared above, so that no old goal is left to walk
        // to.
        AutoRoad.intance.targetPoint = AutoRoad.intance.LastTargetPoint = null;
        base.Clear();
    }

    /// <summary>
    /// Worked out from MapType on each read, so there is no second flag to keep in step. Fun_4_18
    /// uses it to pass over paths, and AddPlayerInMap to limit the crowd.
    /// </summary>
    public static bool isCityMap => MapType == MapTypeConst.CITY_MAP;
}

/*
 * Drives the actors of the scene in each frame and applies the display settings to them. Render
 * steps the lists one after another through UpdateAll; about every two seconds PopSort decides
 * which players are shown and BattleMode gets the bosses. CheckNpcDistance works on its own and
 * answers with the seconds until the next look. RegistEvent subscribes the handlers below it,
 * which react to one code each, set the hidden state of the displays concerned and spare the
 * player's own.
 */
namespace Realm.Game.Scene.Entry;

// What happens every frame, and every other second.
public partial class AppMap
{
    // A copy to walk along: actors that die or blow up in their own step leave the lists meanwhile.
    readonly List<BaseDisplay> walked = [];

    /// <summary>
    /// Game clock at the last sorting. Starting from 5, the first one comes when the clock has
    /// passed 7.
    /// </summary>
    public double timer = 5;

    public void Render(float deltatime)
    {
        // While a scene is being entered or changed nothing steps, and timer stands still too.
        if (MapMode.Instance.IsFirstInToScene || MapMode.Instance.IsChangingScene) return;
        UpdateAll(playerList, deltatime);
        UpdateAll(monsterList, deltatime);
        // They notice by themselves that the player has come to gather them.
        UpdateAll(_collectionMonsterList, deltatime);
        UpdateAll(trapList, deltatime);
        UpdateAll(petList, deltatime);
        UpdateAll(soulList, deltatime);
        UpdateAll(guarderList, deltatime);
        UpdateAll(balloonList, deltatime);
        UpdateAll(NpcDisplayList, deltatime);
        UpdateAll(headStoneList, deltatime);

        if (Platform.Clocks.Game - timer <= updateOSD_delta) return;
        PopSort();
        timer = Platform.Clocks.Game;
        BattleMode.Instance.UpdateMapBoss(_bossList);
    }

    /// <summary>
    /// All lists share walked, so a display must not call Render from its own step: clearing walked
    /// would break the loop over it. CanUpdate is asked right before the step, as an earlier actor
    /// may have changed it, and an exception ends just that actor's step.
    /// </summary>
    void UpdateAll<T>(List<T> list, float deltatime) where T : BaseDisplay
    {
        walked.Clear();
        foreach (var display in list) walked.Add(display);
        foreach (var display in walked)
        {
            if (!display.CanUpdate) continue;
            try { display.Update(deltatime); }
            catch (Exception error) { Log.Exception(error, $"step of {display.Key}"); }
        }
    }

    /// <summary>Shows as many players as the settings allow, the nearest ones.</summary>
    public void PopSort()
    {
        uint max = SystemSettingMode.Instance.sysMaxPlayerNumInScene;
        // After sorting the index is the rank: with max 10 and 12 players, the last two are hidden
        // unless one is me, who takes up a place but stays shown. Up to the limit no order is
        // needed.
        if (playerList.Count > max) playerList.Sort();
        for (int i = 0; i < playerList.Count; i++)
        {
            var player = playerList[i];
            bool inTheWay = StoryMode.Instance.IsOffStage(player.ID);
            player.UpdateGameObjsScreenState((i >= max || inTheWay) && player != me);
            foreach (var pet in player.PetList)
                if (player != me) pet.SetVisible(!inTheWay && !pet.screenGameObjState);
        }
    }

    /// <summary>Looks for somebody to talk to and answers after how many seconds to look again.</summary>
    public float CheckNpcDistance()
    {
        const float reach = 1.3f, longest = 2;
        // On other maps the look is skipped and NearestNpc stays as it was.
        if (me == null || MapParser.Instance is { MapId: not (43001 or MapTypeConst.ChangeJob2MainMap or MapTypeConst.Guild_MAP), IsTown: false, IsMiningWarMap: false }) return longest;
        NearestNpc = null;
        float nearest = float.MaxValue;
        if (Near(NpcDisplayList) || Near(serverNpcList))
        {
            MainView.Instance.ChangeAttackBtnState(false);
            return 0.5f;
        }
        MainView.Instance.ChangeAttackBtnState(true);
        // The farther the nearest one, the later the next look: 6.3 away gives (6.3 - 1.3) * 0.1 +
        // 0.5 = 1 second, and from 16.3 on, or with nobody there, it is 2.
        return MathF.Min((nearest - reach) * 0.1f + 0.5f, longest);

        bool Near<T>(List<T> list) where T : NpcDisplay
        {
            var at = me.Position;
            foreach (var npc in list)
            {
                var there = npc.Position;
                nearest = MathF.Min(nearest, VectorUtils.Distance(at.X, at.Y, there.X, there.Y));
                // The first one within reach in list order is taken, and the rest are not searched
                // then.
                if (nearest >= reach) continue;
                NearestNpc = npc;
                return true;
            }
            return false;
        }
    }

    // ---- what the settings hide. The player's own things always stay.

    public void RegistEvent(SystemSettingMode mode)
    {
        // Each handler hears all codes and picks out its own. A second call would subscribe all of
        // them twice.
        mode.dataUpdated += OnTitleSettingUpate;
        mode.dataUpdated += OnWingSettingUpdate;
        mode.dataUpdated += OnMonsterSettingUpdate;
        mode.dataUpdated += OnPetSettingUpdate;
        mode.dataUpdated += OnMapEffecSettingUpdate;
        mode.dataUpdated += OnMountSettingUpdate;
        mode.dataUpdated += OnRoleFashionSettingUpdate;
        mode.dataUpdated += OnGuarderSettingUpdate;
    }

    /// <summary>
    /// Compares ids with the player's record, so it works without me being set.
    /// </summary>
    static bool IsMe(BaseDisplay display) => display.ID == MeVo.instance.Id;

    void OnTitleSettingUpate(object sender, int code)
    {
        if (code != SystemSettingMode.UPDATE_SCREEN_TITLE) return;
        for (int i = playerList.Count - 1; i >= 0; i--)
            playerList[i].UpdateTitleScreenState(!IsMe(playerList[i]) && SystemSettingMode.Instance.sysScreenTitle);
    }

    void OnWingSettingUpdate(object sender, int code)
    {
        if (code != SystemSettingMode.UPDATE_SCREEN_WING) return;
        for (int i = playerList.Count - 1; i >= 0; i--)
            if (IsMe(playerList[i])) playerList[i].UpdateWingScreenState(false);
            else if (playerList[i].TransWingBack.Alive()) playerList[i].UpdateWingScreenState(SystemSettingMode.Instance.sysScreenWing);
    }

    /// <summary>Those of a story are its cast, down to its people.</summary>
    public static bool HidesMonsters => SystemSettingMode.Instance.sysScreenMonster && !MapMode.InStory;

    void OnMonsterSettingUpdate(object sender, int code)
    {
        if (code == SystemSettingMode.UPDATE_SCREEN_MONSTER) ScreenMonsters();
    }

    /// <summary>
    /// Reads HidesMonsters anew, so MapMode.InStory must have changed before StoryChanged is
    /// called.
    /// </summary>
    void ScreenMonsters()
    {
        for (int i = monsterList.Count - 1; i >= 0; i--) monsterList[i].UpdateGameObjsScreenState(HidesMonsters);
    }

    /// <summary>A story begins or ends: monsters that the settings hide are seen in it. All others are as it leaves them.</summary>
    public void StoryChanged()
    {
        if (SystemSettingMode.Instance.sysScreenMonster) ScreenMonsters();
    }

    void OnPetSettingUpdate(object sender, int code)
    {
        if (code != SystemSettingMode.UPDATE_SCREEN_PET) return;
        for (int i = petList.Count - 1; i >= 0; i--)
        {
            // A pet without a master record stays shown whatever the setting.
            var master = petList[i].petVo?.MasterVo;
            petList[i].UpdateGameObjsScreenState(master != null && master.Id != MeVo.instance.Id && SystemSettingMode.Instance.sysScreenPet);
        }
    }

    void OnMapEffecSettingUpdate(object sender, int code)
    {
        if (code == SystemSettingMode.UPDATE_SCREEN_SCENE_EFFECT) MapParser.Instance.UpdateMapEffectScreen();
    }

    void OnMountSettingUpdate(object sender, int code)
    {
        if (code != SystemSettingMode.UPDATE_SCREEN_MOUNT) return;
        for (int i = playerList.Count - 1; i >= 0; i--)
            playerList[i].UpdateMountScreenState(!IsMe(playerList[i]) && SystemSettingMode.Instance.sysScreenRide);
    }

    void OnRoleFashionSettingUpdate(object sender, int code)
    {
        if (code != SystemSettingMode.UPDATE_SCREEN_FISHION) return;
        for (int i = playerList.Count - 1; i >= 0; i--)
            playerList[i].UpdateFashionState(!IsMe(playerList[i]) && SystemSettingMode.Instance.sysScreenDress);
    }

    void OnGuarderSettingUpdate(object sender, int code)
    {
        if (code != SystemSettingMode.UPDATE_SCREEN_GUARDER) return;
        for (int i = guarderList.Count - 1; i >= 0; i--)
            guarderList[i].UpdateGameObjsScreenState(!guarderList[i].IsMyGuarder && SystemSettingMode.Instance.sysScreenGuarder);
    }
}

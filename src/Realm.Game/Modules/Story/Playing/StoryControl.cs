/*
 * Turns game events into running stories. A play method fills a probe entry, StoryMode finds the
 * table row that equals it and loads its actions, LoadDataCallback joins the callbacks for the
 * end, and ReadyStartStory waits until the screen and the hero are ready before StoryActionMgr
 * starts. MapMode.InStory is shared with the rest of the game and is given back when loading fails
 * or the story lets the player go on. Message 3_59 asks the server for a story id or stores one
 * there.
 */
using System.Collections;
using System.Globalization;

namespace Realm.Game.Modules.Story.Playing;

/// <summary>
/// Starts the story of an event. A play answers whether there is one; only then is its callback run, once, when the story is over.
/// While another story loads, every play answers false.
/// </summary>
[MadeAtFirstUse]
public sealed class StoryControl : BaseControl<StoryControl>
{
    /// <summary>
    /// Operation types of message 3_59. Only a reply that carries Query starts a story; one to
    /// Record is ignored.
    /// </summary>
    const byte Query = 0, Record = 1;

    // These events come again and again.
    readonly ScriptHeroArriveAreaEntry shEntry = new();
    /// <summary>
    /// Both fields must be written before each lookup, because the values of the last event stay in
    /// it. Loading receives the row of the table, not this probe, so reuse cannot disturb a story
    /// under way.
    /// </summary>
    readonly ScriptHpChangeEntry hpEntry = new();
    /// <summary>The start of a loaded story, while it waits.</summary>
    CoroutineTask? starting;

    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_3_59, Fun_3_59);

    // ---- the story that the server keeps

    public void QueryStory() => Send(Module_3.write_3_59(Query, 0));
    public void SaveStory(uint storyId) => Send(Module_3.write_3_59(Record, storyId));

    void Fun_3_59(INetData data)
    {
        var reply = data.Read<RoleStoryInfoMsg_3_59>();
        if (reply.opType == Query) PlayStoryById(reply.info);
    }

    /// <summary>
    /// Id 0 means that no story is kept. An id is looked up together with the current map, and if
    /// no row fits both, 0 is stored in its place.
    /// </summary>
    public void PlayStoryById(uint storyId)
    {
        if (storyId == 0) return;
        if (StoryMode.Instance.GetStoryNameById(storyId) is { } name) CoroutineManager.StartCoroutine(WaitPlayStory(name));
        else SaveStory(0);
    }

    /// <summary>Asks for a story every second until it has begun, or the map is left.</summary>
    public IEnumerator WaitPlayStory(string name)
    {
        var runner = StoryActionMgr.Instance;
        uint map = MapParser.Instance.MapId;
        // Only one that still plays will end the story state again.
        if (runner.HavePlayedScript(name) && runner.CurAction != null) MapMode.InStory = true;
        // A true answer from PlayStory only means that loading was asked for, so the loop goes by
        // the record that ReadyStartStory makes. Asking again stops a start that still waits and
        // loads the story anew.
        while (!runner.HavePlayedScript(name) && MapParser.Instance.MapId == map)
        {
            PlayStory(name);
            yield return new WaitSeconds(1);
        }
        yield return null;
    }

    // ---- events

    public bool PlayEnterSceneStory(uint sceneId, Action? callBack) => Play(new ScriptEnterSceneEntry { SceneId = Id(sceneId) }, callBack);
    public bool PlayExitSceneStory(uint sceneId, Action? callBack) => Play(new ScriptExitSceneEntry { SceneId = Id(sceneId) }, callBack);

    public bool PlayStartStageStory(uint mapId, uint mapResouceId, Action? callBack) =>
        Play(new ScriptStartStageEntry { SceneId = Id(mapId), StageId = Id(mapResouceId) }, callBack);

    public bool PlayFightStageStory(uint mapId, uint mapResouceId, uint monsterId, Action? callBack) =>
        Play(new ScriptFightStageEntry { SceneId = Id(mapId), StageId = Id(mapResouceId), MonsterId = Id(monsterId) }, callBack);

    public bool PlayEndStageStory(uint mapId, uint mapResouceId, Action? callBack) =>
        Play(new ScriptEndStageEntry { SceneId = Id(mapId), StageId = Id(mapResouceId) }, callBack);

    public bool PlayReceiveTaskStory(uint taskId, Action? callBack) =>
        Play(new ScriptReveiveTaskEntry { TaskId = Id(taskId) }, callBack, _ => MyDebug.Log($"PlayReceiveTaskStory {taskId}"));

    public bool PlayFinishTaskStory(uint taskId, Action? callBack) => Play(new ScriptFinishTaskEntry { TaskId = Id(taskId) }, callBack);
    public bool PlayLevelUpStory(Action? callBack) => Play(new ScriptLevelUpEntry(), callBack);

    /// <summary>
    /// The empty role type counts as "role" and SELF_ID as no roleId, so this probe fits conditions
    /// on the local player.
    /// </summary>
    public bool PlayHeroHpChangeStory(Action? callBack)
    {
        (hpEntry.RoleType, hpEntry.Id) = ("", StoryConst.SELF_ID);
        return Play(hpEntry, callBack);
    }

    /// <summary>
    /// The id is that of the monster's kind, since the condition looks the monster up by its config
    /// id.
    /// </summary>
    public bool PlayMonsterHpChangeStory(string monsterId, Action? callBack)
    {
        (hpEntry.RoleType, hpEntry.Id) = (StoryConst.MONSTER, monsterId);
        return Play(hpEntry, callBack);
    }

    /// <summary>
    /// The main view is hidden only once a row has been found, and before its actions are loaded.
    /// </summary>
    public bool PlayMonsterBornStory(uint sceneId, int monsterId, Action? callBack) =>
        Play(new ScriptBorn { SceneId = Id(sceneId), monsterId = Id(monsterId) }, callBack, static entry =>
        {
            MainView.Instance.HideView();
            MyDebug.Log(entry.ScriptName + "=====");
        });

    /// <summary>
    /// Goes past Play, so the story state is not set here but by StoryMode when it loads the
    /// actions.
    /// </summary>
    public bool PlayMonsterDeadStory(uint sceneId, int monsterId, Action? callBack) =>
        Load(Find(new ScriptDead { SceneId = Id(sceneId), monsterId = Id(monsterId) }), callBack);

    /// <summary>An area has its story once for each character, whatever its row says.</summary>
    public bool PlayHeroArriveStory(uint sceneId, float x, float y, float z, Action? callBack)
    {
        (shEntry.SceneId, shEntry.Position) = (Id(sceneId), new(x, y, z));
        // The mark is written when loading is asked for, not when the story ends, so the next
        // arrival finds it set and gets false.
        if (Find(shEntry) is not { ScriptName: { } name } entry || LocalVarManager.GetBool(name)) return false;
        LocalVarManager.SetBool(name, true);
        return Load(entry, callBack);
    }

    public bool MarryStart(Action? callBack) =>
        Load(Find(StoryFactory.GetEntry(StoryConst.TRIG_MARRIAGE_START + MarryMode.Instance.MarryWeddingStateMsg.orderType)), callBack);

    public bool PlayFirstPetStory() => Play(new ScriptFirstPet(), static () =>
    {
        MapMode.InStory = false;
        MainView.Instance.OpenView();
    }, static _ => ViewManager.CloseAllView());

    /// <summary>
    /// Looks up by name alone, so neither the row's repeat flag nor the mark of a story already
    /// seen keeps it from playing.
    /// </summary>
    public bool PlayStory(string? seName) =>
        !StoryMode.Instance.IsLoadingStory && Load(StoryMode.Instance.StoryExits(seName), static () => MainView.Instance.OpenView());

    /// <summary>A new character has seen nothing.</summary>
    public void ClearPlayerPrefs()
    {
        foreach (var entry in StoryMode.Instance.ScriptEntryList)
            if (entry.ScriptName is { } name && LocalVarManager.GetBool(name)) LocalVarManager.SetBool(name, false);
    }

    // ---- from an event to the first action

    static string Id(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Null stands both for no fitting row and for a story still loading. That is how the plays
    /// built on it answer false in either case.
    /// </summary>
    static ScriptBaseEntry? Find(ScriptBaseEntry? probe) => StoryMode.Instance.IsLoadingStory ? null : StoryMode.Instance.StoryExits(probe);

    bool Play(ScriptBaseEntry probe, Action? closed, Action<ScriptBaseEntry>? prepare = null)
    {
        if (Find(probe) is not { } entry) return false;
        // Set within the caller's own call, because the actions arrive some frames later and the
        // world must already count as being in a story.
        MapMode.InStory = true;
        prepare?.Invoke(entry);
        return Load(entry, closed);
    }

    /// <summary>
    /// True means that loading was requested; should it fail, the callback still runs. Check
    /// IsLoadingStory before calling, since StoryMode drops a request made during another load. A
    /// start that is stopped here loses its story but not its callback, which StoryMode already
    /// holds.
    /// </summary>
    bool Load(ScriptBaseEntry? entry, Action? closed)
    {
        if (entry == null) return false;
        if (starting != null) CoroutineManager.StopCoroutine(starting);
        starting = null;
        StoryMode.Instance.LoadActionData(entry, (asyn, stopMove) => LoadDataCallback(entry, closed, asyn, stopMove));
        return true;
    }

    /// <summary>
    /// Without a loaded entry the callback runs at once instead of being stored. Otherwise it is
    /// appended: if A is pending and B arrives, A and then B run at the end of the story.
    /// </summary>
    public void LoadDataCallback(ScriptBaseEntry entry, Action? closedCallback, bool asyn, bool stopMove)
    {
        var mode = StoryMode.Instance;
        if (!mode.LoadedOk)
        {
            MapMode.InStory = false;
            closedCallback?.Invoke();
            return;
        }
        // Who waited for a story that this one cuts short now waits for this one.
        mode.SetCloseStoryCallback(mode.closeStoryCallBack + closedCallback);
        // With asyn the player goes on during the story, so the state is released, and
        // ReadyStartStory does not take it again.
        if (asyn) MapMode.InStory = false;
        // The caller has gone on at once, and may have asked for the next story.
        if (!mode.IsLoadingStory) starting = CoroutineManager.StartCoroutine(ReadyStartStory(entry, asyn, stopMove));
    }

    public IEnumerator ReadyStartStory(ScriptBaseEntry entry, bool asyn, bool stopMove)
    {
        while (WarningView.Instance.IsOpened)
        {
            WarningView.Instance.DontShowMainView = true;
            yield return null;
        }
        while (AppMap.Instance.me == null) yield return null;
        // The wait is over, and no yield follows: the rest runs in one step, and a later Load has
        // nothing left to stop.
        starting = null;
        var (me, runner) = (AppMap.Instance.me, StoryActionMgr.Instance);
        runner.ResetTalkIndex();
        ViewManager.CloseAllView();
        StoryMode.Instance.StoryStopMove = false;
        if (!asyn)
        {
            me.SetHalfAi(false);
            if (stopMove)
            {
                MainBottomLeftView.Instance.ResetJoystick();
                me.StopMove();
            }
            StoryMode.StoryCanOperate = false;
            MapMode.InStory = true;
        }
        runner.Start();
        // This record is what WaitPlayStory looks for before it stops asking.
        runner.SavePlayedScripts(entry.ScriptName ?? "");
        StatisLog.PlayStory();
    }
}

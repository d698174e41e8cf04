using System.Collections;
using System.Xml;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Playing;

/// <summary>The trigger table, and the actions of the story that was loaded last.</summary>
public sealed partial class StoryMode : BaseMode<StoryMode>
{
    /// <summary>Whatever a story shows is to go.</summary>
    public const int FORCE_STOP_STORY = 1;

    const string TriggerTable = "script_t";

    /// <summary>Runs once, when the map next leaves its story.</summary>
    public Action? closeStoryCallBack;
    Action<bool, bool>? loadActionDataCallback;
    /// <summary>It stays when its story has ended.</summary>
    public ScriptBaseEntry? curScriptEntry;
    bool loadingData;
    readonly List<ScriptBaseEntry> scriptEntryList = [];
    readonly List<BaseAction> actionOrderList = [];
    /// <summary>Those whose actors outlive the story.</summary>
    readonly List<BaseAction> globalActions = [];
    /// <summary>All actions of the story, also those within groups.</summary>
    readonly List<BaseAction> actionObjList = [];
    readonly Dictionary<string, ulong> specialRoles = [];
    readonly string[] skipName = ["pet2", "Wedding-NPC"];

    public List<ScriptBaseEntry> ScriptEntryList => scriptEntryList;
    public List<BaseAction> ActionList => actionOrderList;
    public bool LoadedOk => curScriptEntry != null;
    public bool IsLoadingStory => loadingData;

    // ---- the trigger table

    public void Init() =>
        AssetManager.Instance.LoadAsset<FileData>(UrlUtils.GetStoryScriptUrl(TriggerTable), ScriptTemplateLoaded, Priority.res);

    public void ScriptTemplateLoaded(FileData? text)
    {
        if (text == null) return;
        Read(TriggerTable, () =>
        {
            if (First(text, "triggerTable")?.Elements("trigger").ToArray() is not { Length: > 0 } triggers) return;
            scriptEntryList.Clear();
            foreach (var trigger in triggers)
            {
                if (StoryFactory.GetEntry((string?)trigger.Attribute("type")) is not { } entry) continue;
                entry.ParseNode(trigger);
                scriptEntryList.Add(entry);
            }
        });
    }

    static XElement? First(FileData text, string name) => XDocument.Load(new MemoryStream(text.Bytes)).Descendants(name).FirstOrDefault();

    /// <summary>A bad value ends the reading of its file.</summary>
    static void Read(string? file, Action read)
    {
        try { read(); }
        catch (Exception error) when (error is XmlException or FormatException or OverflowException)
        {
            MyDebug.LogError($"the story file {file} is broken: {error.Message}");
        }
    }

    /// <summary>The row that plays for an event: the last that fits and may still play.</summary>
    public ScriptBaseEntry? StoryExits(ScriptBaseEntry? probe)
    {
        for (int i = scriptEntryList.Count - 1; i >= 0; i--)
            if (scriptEntryList[i] is var entry && entry.Equals(probe)
                && (entry.repeat || !LocalVarManager.GetBool(entry.ScriptName ?? "")))
                return entry;
        return null;
    }

    public ScriptBaseEntry? StoryExits(string? storyName) => scriptEntryList.Find(entry => entry.ScriptName == storyName);

    public string? GetStoryNameById(uint storyId) =>
        storyId == 0 ? null
        : scriptEntryList.Find(entry => entry.scriptId == storyId && entry.mapId == MapParser.Instance.MapId)?.ScriptName;

    // ---- loading a story

    /// <param name="callback">Hears whether the player goes on meanwhile, and whether the hero is to stop.</param>
    public void LoadActionData(ScriptBaseEntry? entry, Action<bool, bool>? callback) =>
        CoroutineManager.StartCoroutine(_LoadActionData(entry, callback));

    public IEnumerator _LoadActionData(ScriptBaseEntry? entry, Action<bool, bool>? callback)
    {
        if (loadingData) yield break;
        loadingData = true;
        while (AppMap.Instance.me == null || MapMode.Instance.IsChangingScene) yield return null;
        curScriptEntry = entry;
        if (entry == null)
        {
            loadingData = false;
            yield break;
        }
        actionOrderList.Clear();
        actionObjList.Clear();
        StoryActionMgr.Instance.ResetTalkIndex();
        MapMode.InStory = true;
        loadActionDataCallback = callback;

        (FileData? script, bool answered) = (null, false);
        AssetManager.Instance.LoadAsset<FileData>(UrlUtils.GetStoryScriptUrl(entry.ScriptName ?? ""),
            text => (script, answered) = (text, true));
        // Never within the caller's own call, which prepares for the story after asking for it. A change of maps drops waiting loads.
        do yield return null;
        while (!answered && !MapMode.Instance.IsChangingScene);
        ScriptLoaded(MapMode.Instance.IsChangingScene ? null : script);
    }

    public void ScriptLoaded(FileData? text)
    {
        bool asyn = false, stopMove = true;
        try
        {
            if (text == null) MapMode.InStory = false;
            else
                Read(curScriptEntry?.ScriptName, () =>
                {
                    var actions = GetActionListByXmlNode(First(text, "root"), "d");
                    if (actions is [GlobalParamAction start, ..])
                    {
                        (asyn, stopMove) = (start.asyn, start.stopMove);
                        actions.RemoveAt(0);
                    }
                    actionOrderList.AddRange(actions);
                });
        }
        finally
        {
            loadingData = false;
            loadActionDataCallback?.Invoke(asyn, stopMove);
        }
    }

    public string? GetString(XElement? node) => node?.Value;

    public List<BaseAction> GetActionListByXmlNode(XElement? rootNode, string actionName)
    {
        List<BaseAction> actions = [];
        foreach (var node in rootNode?.Elements(actionName) ?? [])
        {
            if (StoryFactory.GetAction(GetString(node.Element("act"))) is not { } action) continue;
            action.ParseNode(node);
            if (action is CreateAction { isRepeatCreate: true }) continue;
            if (action is CreateAction { isGlobal: true } global)
            {
                globalActions.Add(global);
                if (!global.delayCreate) continue;
            }
            actions.Add(action);
            actionObjList.Add(action);
        }
        return actions;
    }

    // ---- who plays

    public CreateAction? GetCreateAction(string? createId) => Creating(actionObjList, createId) ?? Creating(globalActions, createId);

    static CreateAction? Creating(List<BaseAction> actions, string? createId) =>
        actions.OfType<CreateAction>().FirstOrDefault(action => action.CreateId == createId);

    public IEnumerable<MoveAction> Moves => actionObjList.OfType<MoveAction>();
    public MoveAction? GetMoveAction(string? createId) => Moves.FirstOrDefault(move => move.createId == createId);
    public NormalMoveAction? GetNormalMoveAction(string? id) =>
        actionObjList.OfType<NormalMoveAction>().FirstOrDefault(move => move.selfId == id);

    /// <summary>Lets a real player take a part, as the partners of a wedding do.</summary>
    public void SetSpecialRole(string createId, ulong id) => specialRoles[createId] = id;
    public ulong GetSpecialRole(string? createId) => createId == null ? 0 : specialRoles.GetValueOrDefault(createId);

    public bool isSkip() => curScriptEntry != null && skipName.Contains(curScriptEntry.ScriptName);
    public string GetNPCAtlasUrl(string atlasName) => $"Atlas/Npc/{atlasName}.assetbundle";
    public string GetBgAtlasUrl(string atlasName) => $"Atlas/StoryGround/{atlasName}.assetbundle";

    // ---- the end

    public void SetCloseStoryCallback(Action? fun) => closeStoryCallBack = fun;

    public void CallCloseStoryFun()
    {
        // Forgotten first: it may end the story once more, or begin the next.
        var closed = closeStoryCallBack;
        closeStoryCallBack = null;
        closed?.Invoke();
    }

    public void ClearActions()
    {
        foreach (var action in actionOrderList.ToArray())
            if (action is not CreateAction { isGlobal: true }) action.Clear();
        actionOrderList.Clear();
        actionObjList.Clear();
        specialRoles.Clear();
    }

    public void ClearActionFromGlobal(BaseAction action) => globalActions.Remove(action);

    public void ClearGlobalActions()
    {
        foreach (var action in globalActions.ToArray()) action.Clear();
        globalActions.Clear();
    }

    /// <summary>A new map: nothing of the last one's stories holds.</summary>
    public void ClearData()
    {
        ClearGlobalActions();
        ClearHideMonster();
        IsStopAI = false;
        Platform.Clocks.Scale = 1;
    }
}

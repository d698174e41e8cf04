/*
 * Keeps two fixed tables that turn action numbers into clip names and back, and the table of
 * models read from the action file. initActData must run before GetARole or ContainARole can find
 * a model; the name and number lookups work without it. Reading goes in two steps: ReadState takes
 * an action off the stream as it was written, and ToState turns it into the form that
 * ActionEventController plays, with function names in place of indexes. The Is… tests below sort
 * action numbers into groups and depend on how those numbers are ordered.
 */
using System.Collections.Frozen;

namespace Realm.Game.Scene.Control;

/// <summary>What the models can do: names and numbers of all actions, and for each model what happens in them.</summary>
public static class ActionMgr
{
    /// <summary>The one name of each action.</summary>
    static readonly FrozenDictionary<int, string> StateClip = new Dictionary<int, string>
    {
        [ActionState.IDLE] = ActionState.NAME_IDLE,
        [ActionState.RUN] = ActionState.NAME_RUN,
        [ActionState.ROLL] = ActionState.NAME_ROLL,
        [ActionState.ATTACK1] = ActionState.NAME_ATTACK1,
        [ActionState.ATTACK2] = ActionState.NAME_ATTACK2,
        [ActionState.ATTACK3] = ActionState.NAME_ATTACK3,
        [ActionState.ATTACK4] = ActionState.NAME_ATTACK4,
        [ActionState.SKILL1] = ActionState.NAME_SKILL1,
        [ActionState.SKILL2] = ActionState.NAME_SKILL2,
        [ActionState.SKILL3] = ActionState.NAME_SKILL3,
        [ActionState.HURT1] = ActionState.NAME_HURT1,
        [ActionState.DEATH] = ActionState.NAME_DEATH,
        [ActionState.HITFLY] = ActionState.NAME_HITFLY,
        [ActionState.SKILL4] = ActionState.NAME_SKILL4,
        [ActionState.Win] = ActionState.NAME_Win,
        [ActionState.FLOAT] = ActionState.NAME_FLOAT,
        [ActionState.ARDER1] = ActionState.NAME_ARDER1,
        [ActionState.WEDDING] = ActionState.NAME_WEDDING,
        [ActionState.SHOW] = ActionState.NAME_SHOW,
        [ActionState.REST1] = ActionState.NAME_REST1,
        [ActionState.REST2] = ActionState.NAME_REST2,
        [ActionState.UISHOW] = ActionState.NAME_UISHOW,
        [ActionState.JUMP] = ActionState.NAME_JUMP,
        [ActionState.FALL] = ActionState.NAME_FALL,
        [ActionState.CLIMB] = ActionState.NAME_CLIMB,
        [ActionState.FALLING] = ActionState.NAME_FALLING,
        [ActionState.FISH_IDEL] = ActionState.NAME_FISH_IDEL,
        [ActionState.FISH_ROD] = ActionState.NAME_FISH_ROD,
        [ActionState.FISHING] = ActionState.NAME_FISHING,
        [ActionState.FISH_DRAG] = ActionState.NAME_FISH_DRAG,
        [ActionState.POWER] = ActionState.NAME_POWER,
        [ActionState.SHOW_IDEL1] = ActionState.NAME_SHOW_IDEL1,
        [ActionState.SHOW_IDEL2] = ActionState.NAME_SHOW_IDEL2,
        [ActionState.CATCH] = ActionState.NAME_CATCH,
        [ActionState.SPRINT] = ActionState.NAME_SPRINT,
        [ActionState.IDLECITY] = ActionState.NAME_IDLECITY,
        [ActionState.STORY_JUMP] = ActionState.NAME_STORY_JUMP,
        [ActionState.SHOW_CITY] = ActionState.NAME_SHOW_CITY,
        [ActionState.IDLECITY1] = ActionState.NAME_IDLECITY1,
        [ActionState.ATTACK12] = ActionState.NAME_ATTACK12,
        [ActionState.SKILL22] = ActionState.NAME_SKILL22,
    }.ToFrozenDictionary();

    /// <summary>
    /// Built by turning StateClip round, so it has to stand below it: static fields are set in the
    /// order of the text. Two numbers sharing one name in StateClip would throw here, at the first
    /// use of the class. The added names are variants that count as a plain action. The way back
    /// loses the variant: NAME_RIDE_RUN1 gives RUN, and RUN gives NAME_RUN, from which
    /// AdjustMountAction picks the riding clip again.
    /// </summary>
    static readonly FrozenDictionary<string, int> ClipState = StateClip.ToDictionary(pair => pair.Value, pair => pair.Key)
        .Concat(new Dictionary<string, int>
        {
            [ActionState.NAME_RUNCITY] = ActionState.RUN,
            [ActionState.NAME_RIDE_IDLE] = ActionState.IDLE,
            [ActionState.NAME_RIDE_IDLE1] = ActionState.IDLE,
            [ActionState.NAME_RIDE_IDLE2] = ActionState.IDLE,
            [ActionState.NAME_RIDE_RUN] = ActionState.RUN,
            [ActionState.NAME_RIDE_RUN1] = ActionState.RUN,
            [ActionState.NAME_RIDE_RUN2] = ActionState.RUN,
            [ActionState.NAME_RIDE_JUMP] = ActionState.JUMP,
            [ActionState.NAME_RIDE_JUMP1] = ActionState.JUMP,
            [ActionState.NAME_RIDE_JUMP2] = ActionState.JUMP,
            [ActionState.NAME_RIDE_FALL] = ActionState.FALL,
            [ActionState.NAME_RIDE_FALL1] = ActionState.FALL,
            [ActionState.NAME_RIDE_FALL2] = ActionState.FALL,
            [ActionState.NAME_RIDE_FALLING] = ActionState.FALLING,
            [ActionState.NAME_RIDE_FALLING1] = ActionState.FALLING,
            [ActionState.NAME_RIDE_FALLING2] = ActionState.FALLING,
            [ActionState.NAME_BIKE_IDLE] = ActionState.IDLE,
            [ActionState.NAME_BIKE_RUN] = ActionState.RUN,
            [ActionState.NAME_RIDE_MARRY_IDLE] = ActionState.IDLE,
            [ActionState.NAME_RIDE_MARRY_RUN] = ActionState.RUN,
        }).ToFrozenDictionary();

    /// <summary>
    /// Replaced as a whole by initActData, not changed in place, so an ARole that somebody fetched
    /// earlier remains the old object after a new load.
    /// </summary>
    static Dictionary<string, ARole> roleList = [];

    /// <summary>Takes over the whole action file. A broken one ends in an error and leaves the actions that were known.</summary>
    public static void initActData(byte[] data)
    {
        var from = new ByteStream(data);
        // The function names come first in the file, since the events further on refer to them by
        // index.
        var functions = new string[proto_util.readUShort(from)];
        for (int i = 0; i < functions.Length; i++) functions[i] = proto_util.readString(from);
        // Filled apart from roleList, which is exchanged in the last step. An exception on the way
        // therefore leaves the former table untouched.
        var read = new Dictionary<string, ARole>();
        for (int models = proto_util.readUShort(from); models > 0; models--)
        {
            var role = new ARole { id = proto_util.readString(from) };
            // Add throws on a repeated model id, as it does below for an action name repeated
            // within a model, so duplicates end the load instead of replacing one another.
            read.Add(role.id, role);
            for (int states = proto_util.readUShort(from); states > 0; states--)
            {
                var state = ToState(ReadState(from), functions);
                role.Astates.Add(state.name, state);
            }
        }
        roleList = read;
    }

    /// <summary>
    /// The stream has no field marks, so the order of the reads is the format: name, events, then
    /// rules. Initializers run in the order they are written, which means that moving a property in
    /// the event below would shift whatever is read after it. A time of 45900 becomes 45.
    /// </summary>
    static AStateVo ReadState(ByteStream from)
    {
        var state = new AStateVo { name = proto_util.readString(from) };
        for (int events = proto_util.readUShort(from); events > 0; events--)
            state.AEvents.Add(new()
            {
                // Thousandths of a per cent; whole ones count, in a byte.
                time = (byte)(int)(proto_util.readInt(from) * 0.001f),
                functionIndex = proto_util.readInt(from), intParameter = proto_util.readInt(from), stringParameter = proto_util.readString(from),
                aEventChange = proto_util.readBool(from) ? ReadRule(from) : null,
            });
        for (int rules = proto_util.readUShort(from); rules > 0; rules--) state.AEventChanges.Add(ReadRule(from));
        return state;
    }

    /// <summary>
    /// Changes the raw events to what a clip can call: the time becomes a fraction of the clip, 45
    /// giving 0.45 and 120 being cut to 1, and an empty string parameter becomes null.
    /// </summary>
    static AState ToState(AStateVo read, string[] functions)
    {
        var state = new AState { name = read.name };
        foreach (var vo in read.AEvents)
        {
            var told = new AEvent
            {
                time = Math.Min(vo.time / 100f, 1), intParameter = vo.intParameter, stringParameter = vo.stringParameter.Length == 0 ? null : vo.stringParameter,
            };
            // An event with a rule of its own calls CheckStateString, whatever its function index
            // says; the index is not even checked then.
            if (vo.aEventChange is { } rule)
            {
                told.functionName = nameof(ActionEventController.CheckStateString);
                // CheckStateString takes this text apart again at the commas, as in
                // "Equals,4,attack2", and uses the third piece as the action. The order must match
                // the parser there, and an action id must hold no comma.
                told.stringParameter = $"{rule.eqType},{rule.value},{rule.actionId}";
            }
            else if ((uint)vo.functionIndex < (uint)functions.Length) told.functionName = functions[vo.functionIndex];
            else throw new WireException($"The action data names function {vo.functionIndex} in {state.name}, but has only {functions.Length}");
            state.AEvents.Add(told);
        }
        // The order of the file is kept, because the controller takes the first rule that passes.
        state.AEventChanges.AddRange(read.AEventChanges);
        return state;
    }

    /// <summary>
    /// Serves both the rules of an action and the rule inside an event. Kind, value and action id
    /// are read in this order, the kind as a single byte.
    /// </summary>
    static AEventStateCheckVo ReadRule(ByteStream from) => new()
    {
        eqType = (EqualsType)proto_util.readUByte(from), value = proto_util.readInt(from), actionId = proto_util.readString(from),
    };

    /// <summary>
    /// Null for a model that the loaded file does not have, and for every model before the first
    /// load.
    /// </summary>
    public static ARole? GetARole(string key) => roleList.GetValueOrDefault(key);
    public static bool ContainARole(string key) => roleList.ContainsKey(key);

    /// <summary>−1 for a name that is no action.</summary>
    public static int GetState(string? actionName) => actionName == null ? ActionState.NONE : ClipState.GetValueOrDefault(actionName, ActionState.NONE);
    /// <summary>
    /// Null for a number without an entry. Callers get the plain name, not the variant that may be
    /// playing.
    /// </summary>
    public static string? GetAction(int state) => StateClip.GetValueOrDefault(state);

    /// <summary>
    /// Both ends of the range belong to it, and numbers above 2000 count as well. A new action
    /// numbered between ATTACK1 and SKILL4 becomes a fighting one without further change here.
    /// </summary>
    public static bool IsFightState(int state) => state is >= ActionState.ATTACK1 and <= ActionState.SKILL4 or > 2000;
    /// <summary>
    /// ATTACK12 is named apart from the range of the four attacks.
    /// </summary>
    public static bool IsCommonAttack(int state) => state is >= ActionState.ATTACK1 and <= ActionState.ATTACK4 or ActionState.ATTACK12;
    public static bool IsBeAttackState(int state) => state is ActionState.HURT1 or ActionState.HITFLY or ActionState.FLOAT;
    /// <summary>
    /// Climbing counts as running.
    /// </summary>
    public static bool IsRunState(int state) => state is ActionState.RUN or ActionState.CLIMB;
    /// <summary>
    /// Holds as long as the fishing actions have numbers between these two and nothing else does.
    /// </summary>
    public static bool IsFishState(int state) => state is >= ActionState.FISH_IDEL and <= ActionState.FISH_DRAG;
}

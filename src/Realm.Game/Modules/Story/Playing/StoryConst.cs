/*
 * Holds the words by which story files and code recognise each other, plus a helper that fills
 * names into talk text. StoryFactory receives the trigger and action words that the files contain,
 * and HPChangeCondition compares the role words and the own id with what a trigger row says. A
 * value changed here therefore no longer fits the files that still spell it the old way.
 */
namespace Realm.Game.Modules.Story.Playing;

/// <summary>The words of the story files.</summary>
public static class StoryConst
{
    /// <summary>
    /// StoryMode hands the type attribute of each trigger row to StoryFactory.GetEntry and leaves
    /// out a row for which that returns null. MarryStart builds its kind from a prefix: an order
    /// type that prints as 1 gives "marriage_start1".
    /// </summary>
    public const string TRIG_ENTER_SCENE = "enter_scene", TRIG_EXIT_SCENE = "exit_scene", TRIG_START_STAGE = "start_stage",
        TRIG_FIGHT_STAGE = "fight_stage", TRIG_END_STAGE = "end_stage", TRIG_TASK_ADD = "quest_add",
        TRIG_TASK_FINISHED = "quest_finished", TRIG_LEVEL_UP = "level_up", TRIG_HP_CHANGE = "hp_change", TRIG_BORN = "born",
        TRIG_DEAD = "dead", TRIG_HERO_ARRIVE_AREA = "hero_arrive_area", TRIG_MARRIAGE_START1 = "marriage_start1",
        TRIG_MARRIAGE_START2 = "marriage_start2", TRIG_MARRIAGE_START3 = "marriage_start3", TRIG_FIRST_PET = "first_pet",
        TRIG_QUERY = "query";
    /// <summary>No kind by itself: the order type of the wedding follows it.</summary>
    public const string TRIG_MARRIAGE_START = "marriage_start";
    public const string CONDITION_NAME = "condition";

    /// <summary>
    /// These are matched against the act element of a story node. A node whose word yields no
    /// action is skipped, and the rest of the story still loads. The mixed spelling, such as
    /// talk_head beside effectOn, belongs to the file format.
    /// </summary>
    public const string ACTION_TALK = "talk", ACTION_SLOW = "slow", ACTION_SHOW_UI = "showui", ACTION_HIDE_UI = "hideui",
        ACTION_TALK_HEAD = "talk_head", ACTION_EFFECT_ON = "effectOn", ACTION_BLACK_SIDE = "blackside", ACTION_CGEND = "cgend",
        ACTION_EFFECT = "effect", ACTION_UI = "UI", ACTION_FREEZE = "freeze", ACTION_FULL_EFFECT = "full_effect",
        ACTION_CREATE = "create", ACTION_FINDMONSTER = "find_monster", ACTION_NPC = "find_npc", ACTION_MOVE = "move",
        ACTION_JUMP = "jump", ACTION_VISIBLE = "visible", ACTION_REMOVE = "remove", ACTION_GUIDE = "guide",
        ACTION_DIRECTION = "direction", ACTION_LOOKAT = "lookat", ACTION_POSE = "pose", ACTION_SPELL = "spell", ACTION_SLEEP = "sleep",
        ACTION_HORSE = "horse", ACTION_MOVIE = "movie", ACTION_ASIDE = "aside", ACTION_SUBTITLE = "subtitle",
        ACTION_CAMERA_MOVE = "cam_move", ACTION_CAMERA_RESET = "cam_reset", ACTION_CAMERA_SHOCK = "cam_shock",
        ACTION_CAMERA_ZOOM = "cam_zoom", ACTION_EMOTION = "emotion", ACTION_SHOWPIC = "showpic", ACTION_MAP_CHANGE = "mapChange",
        ACTION_LEAVE_DUNGEON = "leaveDungeon", ACTION_PLAY_AUDIO = "sound", ACTION_BTN_AUDIO = "soundbtn", ACTION_GROUP = "group",
        ACTION_BORN_MONSTER = "born_monster", ACTION_MODEL_ZOOM = "model_zoom", ACTION_SYN_STORY = "synStory",
        ACTION_CHANGE_PARENT = "changeParent", ACTION_CHANGE_TILE = "changeTile", ACTION_CHANGE_BLOCK = "changeBlock",
        ACTION_LEARN_SKILL = "learnSkill", ACTION_FUN_ACTION = "funAction", ACTION_TASK_ACTION = "task", ACTION_DROP_ACTION = "drop",
        ACTION_LIME_MOVE = "lineMove", ACTION_HIDE_MONSTER = "hideMonster", ACTION_NORMAL_MOVE = "normalMove",
        ACTION_GLOBAL_PARAM = "globalParam", ACTION_JUMP_MOVE = "jumpMove", ACTION_STOP_AI = "stopAI", ACTION_START_AI = "startAI";
    /// <summary>Names no action.</summary>
    public const string ACTION_CHANGE = "change";

    /// <summary>
    /// In a probe for a change of HP, "-1" is the local player: HPChangeCondition turns it into
    /// null, which equals a condition without a roleId.
    /// </summary>
    public const string SELF_ID = "-1", SELF_PET_ID = "-2", NOBODY = "null";
    public const string MONSTER = "monster", ROLE = "role";
    public const string LEFT = "1", RIGHT = "2", UP = "3", DOWN = "4";

    /// <summary>Puts the names of player and NPC into a text, each in its colour.</summary>
    public static string ConvertTalkString(string? src, string? npcName)
    {
        // The player's name comes last: it may spell a placeholder.
        string text = src ?? "";
        // Without an NPC name the placeholder stays in the text as it was written.
        if (!string.IsNullOrEmpty(npcName)) text = text.Replace("[npcname]", ColorConst.YellowText(npcName));
        return text.Replace("[playername]", ColorConst.GreenHighText(UILabel.Literal(MeVo.instance.Name ?? "")));
    }
}

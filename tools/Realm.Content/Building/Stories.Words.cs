/*
 * Lists what each trigger, action and callable function may carry, for CheckTrigger and
 * CheckAction to look up. The strings go to CheckValues, which splits them at spaces and colons
 * and hands each kind to Wrong. A keyword missing here is reported as unknown, and a name missing
 * from its string as not read. Made and Sounds give the kind of a value that depends on another,
 * and Ends pairs a beginning with the keyword that must follow. CheckPlaces and Begun read some of
 * the same names, so a change here may need one there.
 */
namespace Realm.Content.Building;

// What triggers and actions read, as "name:kind". A kind is a shape, a table, a folder of packages, words parted by bars, or one of:
// text, words (the key of a text), id (gives an actor its name), actor, story, pet, hidden. "[]" makes a list of it, "!" a must.
sealed partial class Stories
{
    /// <summary>
    /// Without a "!", comparator and value may both be left out, while sceneId must be given. The
    /// space ends the list of comparators, so a kind cannot hold a space itself.
    /// </summary>
    const string Gate = "comparator:>|<|>=|<=|= value:count", Scene = "sceneId:count! " + Gate;
    /// <summary>
    /// Stage takes in Scene, and so asks for both stageId and sceneId. The space at the end of
    /// Block counts: without it "block:flag" and "a1:actor" would run together, and a1 would be
    /// reported as not read.
    /// </summary>
    const string Stage = "stageId:count! " + Scene, Block = "block:flag ";
    /// <summary>
    /// What is joined to these needs a space in front and names that they do not have yet, as
    /// CheckValues throws on a name listed twice. The a4 of Talk is optional here, but CheckAction
    /// faults a talk that has neither block nor a4.
    /// </summary>
    const string Talk = Block + "a1:actor a2:text a3:words! a4:time a5:Music/Speech/[]", Spell = Block + "a1:actor! a2:text!";

    /// <summary>
    /// The values describe the condition elements; the trigger's own attributes are listed in
    /// CheckTrigger. A "!" in one makes at least one condition necessary: "level_up" can do
    /// without, "quest_add" cannot. For a type that LayoutsOf does not name, sceneId is taken as
    /// the layout.
    /// </summary>
    static readonly Dictionary<string, string> Triggers = new()
    {
        ["enter_scene"] = Scene, ["exit_scene"] = Scene,
        ["start_stage"] = Stage, ["end_stage"] = Stage, ["fight_stage"] = "monsterId:SysMonsterVo! " + Stage,
        ["quest_add"] = "value:SysTask!", ["quest_finished"] = "value:SysTask!",
        ["level_up"] = Gate, ["first_pet"] = "", ["query"] = Gate,
        ["hp_change"] = "type:text roleType:role|monster! roleId:text comparator:>|<|>=|<=|=! value:count",
        ["born"] = "monsterId:SysMonsterVo! " + Scene, ["dead"] = "monsterId:SysMonsterVo! " + Scene,
        ["hero_arrive_area"] = "sceneId:count! value:area!",
        ["marriage_start1"] = Scene, ["marriage_start2"] = Scene, ["marriage_start3"] = Scene,
    };

    /// <summary>
    /// The a3 of "create" and the a2 of "sound" are missing because their kinds hang on a1;
    /// CheckAction adds them, as it does act. In "commit|!" the "!" is cut off first, and "commit|"
    /// then splits into "commit" and nothing, so operate must be there but may be empty.
    /// </summary>
    static readonly Dictionary<string, string> Actions = new()
    {
        ["globalParam"] = "a1:flag a2:flag",
        ["group"] = "",
        ["sleep"] = Block + "a1:time!",
        ["slow"] = Block + "a1:time! a2:time!",
        ["synStory"] = "a1:count",
        ["guide"] = Block + "a1:count!",
        ["stopAI"] = Block,
        ["startAI"] = Block,

        ["create"] =
            "a1:npc|monster|monsterAI|trap|skill|myPet! a2:id! a5:point! a6:2|4 a7:flag a8:flag a9:time a10:actor a11:text a12:number",
        ["find_monster"] = "a1:id! a2:SysMonsterVo!",
        ["find_npc"] = "id:id! npcId:SysNpcVo! played:flag",
        ["remove"] = "a1:actor! a2:number",
        ["visible"] = "id:actor! visible:flag",
        ["hideMonster"] = "a1:hidden a2:actor[]",
        ["changeParent"] = "a1:actor a2:actor a3:text",
        ["direction"] = "a1:actor a2:1|2|3|4!",
        ["lookat"] = "a1:actor! a2:actor",
        ["spell"] = Spell,
        ["pose"] = Spell + " a3:text a4:SysTrapVo",
        ["freeze"] = Block + "a1:actor a2:number a3:words a4:point",
        ["model_zoom"] = Block + "value:number duration:number id:actor",
        ["horse"] = "state:up|down!",

        ["move"] = Block + "a1:actor a3:tile! a4:flag a5:number a6:number a7:whole",
        ["jump"] = Block + "a1:actor a2:leap",
        ["jumpMove"] = Block + "a1:actor a2:number a3:time! a4:tile!",
        ["lineMove"] = "id:actor a:number speed:number targetX:whole! targetY:whole!",
        ["drop"] = Block + "a1:actor a2:number a3:whole!",
        ["normalMove"] =
            Block + "a1:actor a2:id a3:number a4:number a5:number a6:number a7:time! a8:number a9:whole a10:actor a11:flag a12:number[]",

        ["talk"] = Talk,
        ["emotion"] = Talk + " key:face!",
        ["talk_head"] = Block + "a1:actor! a2:words! a3:time",
        ["aside"] = Block + "text:words! duration:number",
        ["subtitle"] = Block + "text:words! duration:number",
        ["showui"] = "a1:id! a2:words! a3:text a4:point! a5:text a6:1|-1 a7:number",
        ["hideui"] = "a1:actor",

        ["cam_move"] = Block + "a1:actor a2:point a3:whole",
        ["cam_reset"] = Block,
        ["cam_shock"] = Block + "a1:whole a3:time!",
        ["cam_zoom"] = Block + "a1:number! a2:number",

        ["blackside"] = "a1:number a2:number",
        ["cgend"] = Block,
        ["effect"] = Block + "a1:Effect/Main/! a2:point! a3:number a4:byte",
        ["effectOn"] = "key:Effect/Main/! targetId:actor time:number delay:number offsetx:number offsety:number offsetz:number",
        ["full_effect"] = Block + "key:black|white! duration:number fadeIn:number fadeOut:number fadeInTo:number fadeOutTo:number",
        ["movie"] = Block + "key:Effect/Story/Movie/!",
        ["showpic"] = Block + "a1:UI/Story/texture/! a2:time! a3:words a4:number",
        ["UI"] = "a1:id! a2:text a3:flag",
        ["sound"] = Block + "a1:1|2|3|4|5! a3:number",
        ["soundbtn"] = "a1:byte a2:1|2!",

        ["born_monster"] = Block,
        ["changeTile"] = "a1:count! a2:count! a3:byte!",
        ["changeBlock"] = "a1:range! a2:flag",
        ["mapChange"] = "a1:SysMapVo! a2:tile",
        ["leaveDungeon"] = "",
        ["task"] = "id:SysTask! operate:commit|!",
        ["learnSkill"] = Block + "a1:SysSkillBaseVo[]! a2:byte",
    };

    /// <summary>What "funAction" may call.</summary>
    static readonly Dictionary<string, string> Functions = new()
    {
        ["ShowMainHideStory"] = "", ["ShowStoryHideMain"] = "", ["ShowBattleHideMain"] = "", ["ShowMain"] = "", ["ShowMainUI"] = "a2:flag",
        ["pick"] = "", ["ShowGetMount"] = "", ["DoTask"] = "", ["CountDown"] = "", ["hang"] = "a2:flag", ["StoryCanOperateMe"] = "a2:flag",
        ["playStory"] = "a2:story! a3:count a4:range", ["RefreshMonster"] = "a2:count!",
        ["AddMonsterHPTrigger"] = "a2:SysMonsterVo! a3:SysMapVo! a4:number! a5:story!",
    };

    /// <summary>What "create" names for each kind of actor, and where "sound" finds each kind of sound.</summary>
    static readonly Dictionary<string, string> Made = new()
    {
        ["npc"] = "SysNpcVo[]", ["monster"] = "SysMonsterVo[]", ["monsterAI"] = "SysMonsterVo[]", ["trap"] = "SysTrapVo[]",
        ["skill"] = "SysSkillBaseVo[]", ["myPet"] = "pet",
    }, Sounds = new() { ["2"] = "Skill", ["3"] = "UI", ["4"] = "Cg" };

    /// <summary>What a story must end once it has begun it.</summary>
    static readonly Dictionary<string, string> Ends = new()
    {
        ["blackside"] = "cgend", ["ShowStoryHideMain"] = "ShowMainHideStory", ["stopAI"] = "startAI", ["ShowBattleHideMain"] = "ShowMain",
    };
}

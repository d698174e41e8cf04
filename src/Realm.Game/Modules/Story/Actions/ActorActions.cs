/*
 * Story steps that work on actors: they turn, pose, freeze, hide, carry or mount them, or switch
 * their AI. ParseNode must fill the fields before Run uses them. Run looks the actors up by id at
 * that moment, through GetDisplay, GetCast or StoryMode, and mostly does nothing for one that is
 * absent. Steps built on LastingAction hold the story until Finish is called, at once or by a
 * timer, unless the script sets block. Where a step has changed the player, Clear uses a flag
 * remembered by Run to undo it.
 */
using System.Xml.Linq;
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Actions;

public sealed class DirectionAction : BaseAction
{
    public string? createId;
    public int dir;

    public override void ParseNode(XElement node) => (createId, dir) = (Text(node, "a1"), Number<int>(node, "a2"));
    public override void Run() => GetDisplay(createId)?.ChangeDirect(dir);
}

/// <summary>Turns an actor to another. The player and the pet are turned by "direction" only.</summary>
public sealed class LookAtAction : BaseAction
{
    public string? createId, target;

    public override void ParseNode(XElement node) => (createId, target) = (Text(node, "a1"), Text(node, "a2"));

    public override void Run()
    {
        // A missing id counts as the player too, so such a step turns nobody.
        if (IsSelf(createId) || createId == StoryConst.SELF_PET_ID) return;
        // A target left out means the player; an empty one finds nobody, and the actor keeps its
        // direction.
        if (GetCast(target ?? StoryConst.SELF_ID) is { } other) GetCast(createId)?.LookAt(other.Position);
    }
}

/// <summary>Lets an actor make a movement: as its skill where it has one with that movement.</summary>
public class SpellAction : LastingAction
{
    public string? createId, action;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (createId, action) = (Text(node, "a1"), Text(node, "a2"));
    }

    public override void Run()
    {
        if (GetCast(createId) is { } actor && action != null)
        {
            // Find gives 0 when no learned skill has this movement, and an actor may have no skill
            // list at all; both lead to the plain animation.
            if (actor.LearnedSkills?.Find(MovesSo) is > 0 and var skill)
            {
                // The skill is used at the actor's own position, so it is turned to the player
                // first; the player is not turned to itself.
                if (AppMap.Instance.me is { } me && actor != me) actor.LookAt(me.Position);
                actor.SynUseSkill(skill, actor.Position);
            }
            else actor.PlayActionNoCheck(action);
        }
        // Reached also without an actor or a movement, as the story would otherwise wait for this
        // step.
        Finish();
    }

    /// <summary>
    /// Follows the skill to its group's action row and compares that row's movement name with the
    /// script's; a missing row means no match.
    /// </summary>
    bool MovesSo(uint skillId) => BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is { } skill
        && BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group) is { } row && ActionMgr.GetAction(row.action_id) == action;
}

/// <summary>The same, also for a trap of the scene.</summary>
public sealed class PoseAction : SpellAction
{
    public string? resType;
    public int resId;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (resType, resId) = (Text(node, "a3"), Number<int>(node, "a4"));
    }

    public override void Run()
    {
        if (resType != CreateAction.RESOURCE_TRAP)
        {
            base.Run();
            return;
        }
        // A trap is found by resId among those on the map, and createId plays no part.
        if (action != null) AppMap.Instance.trapList.Find(trap => trap.TrapVo?.SysTrapVo?.id == resId)?.PlayActionNoCheck(action);
        Finish();
    }
}

/// <summary>Holds an actor in mid-movement, while a word leaps at the player.</summary>
public sealed class FreezeAction : LastingAction
{
    const float FadeIn = 0.2f, Leap = 0.4f, Stay = 1, FadeOut = 0.5f, LeapsFrom = 3;

    public string? createId, words;
    public float time, tx, ty;
    SceneObject? go;
    UILabel? msg;
    TweenAlpha? ta;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (createId, time, words) = (Text(node, "a1"), Number<float>(node, "a2"), Words(node, "a3"));
        (tx, ty) = Pair<float>(Text(node, "a4"));
    }

    public override void Run()
    {
        // The thaw has its own timer of the scripted time, so it comes even when the step has
        // finished or been skipped before.
        if (GetDisplay(createId) is ActionDisplay actor)
        {
            actor.FrozenAction();
            After(time, actor.ContinueAction);
        }
        // Without a word the step lasts the scripted time. With one it lasts about 0.2 + 1 + 0.5 =
        // 1.7 seconds, whatever that time is, so an actor frozen for 3 seconds stays frozen after
        // the step ends.
        if (words == null || (go = HudView.Instance?.ShowNameInScene(words)) == null)
        {
            After(time, Finish);
            return;
        }
        go.GetOrAdd<UIPanel>().alpha = 0;
        msg = go.Find("msg")?.Get<UILabel>();
        // Hidden until the panel has faded in, so that the leap starts from nothing.
        msg?.Owner.Active = false;
        ta = TweenAlpha.Begin(go, FadeIn, 1);
        ta.onFinished.AddOnce(OnShowEnd);
        // Only the place on the screen is taken from the scene; the word keeps its own depth.
        if (SceneCamera is { } camera) go.Position = camera.TransPosSceneToUI(Corner(tx, ty)) with { Z = go.Position.Z };
    }

    public void OnShowEnd()
    {
        // The word may have been destroyed by a skip before the fade ended.
        if (ta.Alive()) OnShowEffect();
    }

    public void OnShowEffect()
    {
        if (msg.Alive())
        {
            (msg.Owner.LocalScale, msg.Owner.Active) = (new(LeapsFrom), true);
            TweenScale.Begin(msg.Owner, Leap, Vector3.One).method = Ease.BackInOut;
        }
        Hide();
    }

    public void Hide()
    {
        // By the clock: a tween that is out of sight stands still.
        After(Stay, () => ta = go.Alive() ? TweenAlpha.Begin(go, FadeOut, 0) : null);
        // Timed apart from the fade, so the step also finishes when the word is already gone.
        After(Stay + FadeOut, Finish);
    }

    public override void Finish()
    {
        base.Finish();
        Clear();
    }

    public override void skip()
    {
        base.skip();
        Clear();
    }

    public override void Clear()
    {
        // Finish, skip and giving up the story all lead here, and the finishing timer can still
        // fire after a skip, so a second call must find nothing to destroy.
        if (go.Alive()) go.Destroy();
    }
}

/// <summary>Takes its time, and changes nothing.</summary>
public sealed class ModelZoomAction : LastingAction
{
    public float value, duration;
    public string? id;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (value, duration, id) = (Number<float>(node, "value"), Number<float>(node, "duration"), Text(node, "id"));
    }

    public override void Run() => After(duration, Finish);
}

public sealed class VisibleAction : BaseAction
{
    public string? createId;
    public bool visible;
    bool hidesPlayer;

    public override void ParseNode(XElement node) => (createId, visible) = (Text(node, "id"), Flag(node, "visible"));

    public override void Run()
    {
        // Only hiding the player or the pet is remembered, for Clear to undo. Monsters of the
        // story are not shown again by it.
        hidesPlayer = !visible && createId is StoryConst.SELF_ID or StoryConst.SELF_PET_ID;
        Show(visible);
    }

    void Show(bool shown)
    {
        if (createId == StoryConst.SELF_ID) ShowMe(shown);
        else if (createId == StoryConst.SELF_PET_ID) ShowMePet(shown);
        else StoryMode.Instance.GetCreateAction(createId)?.Monster?.SetVisible(shown);
    }

    public void ShowMe(bool shown) => AppMap.Instance.me?.SetVisible(shown);
    public void ShowMePet(bool shown) => AppMap.Instance.me?.StroyPetDisplay?.SetVisible(shown);

    public override void Clear()
    {
        if (hidesPlayer) Show(true);
    }
}

public sealed class HideMonsterAction : BaseAction
{
    /// <summary>0 shows all again.</summary>
    public uint monsterId;
    public string[] exclude = [];

    public override void ParseNode(XElement node) =>
        (monsterId, exclude) = (Number<uint>(node, "a1"), Text(node, "a2")?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? []);

    /// <summary>
    /// Excluded ids that lead to no actor, or to one that is not a monster, are dropped.
    /// </summary>
    public override void Run() => StoryMode.Instance.AddHideMonster(monsterId,
        [.. exclude.Select(id => StoryMode.Instance.GetCreateAction(id)?.Actor).OfType<MonsterDisplay>()]);
}

/// <summary>Lets one actor carry another; without a carrier it stands by itself again.</summary>
public sealed class ChangeParentAction : BaseAction
{
    public string? createId, targetId, attachPos;
    bool carriesPlayer;

    public override void ParseNode(XElement node) =>
        (createId, targetId, attachPos) = (Text(node, "a1"), Text(node, "a2"), Text(node, "a3"));

    public override void Run()
    {
        if (GetDisplay(createId) is not { } actor) return;
        // A targetId left out means the player, not nobody; to set an actor free the script must
        // name NOBODY or an id without an actor.
        var carrier = GetDisplay(targetId);
        HangUpright(actor, carrier?.transform);
        // The bone may exist only once the carrier's model has loaded, so the actor hangs on the
        // carrier's root until then.
        if (!string.IsNullOrEmpty(attachPos)) carrier?.AddRealLoadCallBack(OnRealLoad);
        carriesPlayer = carrier != null && actor == AppMap.Instance.me;
    }

    public void OnRealLoad(BaseDisplay display)
    {
        // Looked up again, as the actor may have gone while the model loaded.
        if (GetDisplay(createId) is { } actor) HangUpright(actor, Bone(display, attachPos));
    }

    /// <summary>The hero must not go with the map.</summary>
    public override void Clear()
    {
        if (carriesPlayer && AppMap.Instance.me is { } me) HangUpright(me, null);
    }

    /// <summary>
    /// Searches the carrier's transform, then its body, and falls back to the transform when the
    /// name is empty or not found.
    /// </summary>
    public static SceneObject? Bone(BaseDisplay carrier, string? name) =>
        (string.IsNullOrEmpty(name) ? null : carrier.transform?.Find(name) ?? carrier.body?.Find(name)) ?? carrier.transform;

    public static void Hang(BaseDisplay actor, SceneObject? parent)
    {
        if (actor.transform is not { } body || !body.Alive() || body == parent) return;
        body.SetParent(parent);
        // Marked after the change of parent, so that the player's body outlives a change of scene.
        if (actor == AppMap.Instance.me) body.SurvivesSceneChange = true;
    }

    static void HangUpright(BaseDisplay actor, SceneObject? parent)
    {
        if (actor.transform is not { } body || !body.Alive()) return;
        // Read before the parent changes, then restored as the only angle: a body at (10, 90, 5)
        // ends at (0, 90, 0) under its new parent.
        float turn = body.LocalAngles.Y;
        Hang(actor, parent);
        body.LocalAngles = new(0, turn, 0);
    }
}

/// <summary>Puts the player into the saddle, or out of it. One who has no mount is lent the first.</summary>
public sealed class HorseAction : BaseAction
{
    const uint LentMount = 1;

    public string? state;
    bool lent;

    public override void ParseNode(XElement node) => state = Text(node, "state");

    public override void Run()
    {
        if (state == "down") Dismount();
        else if (state == "up")
        {
            uint own = MountMode.Instance.CurUsedMount();
            // Remembered so that Clear takes back only a lent mount; a player who rides their own
            // stays in the saddle.
            lent = own == 0;
            if (!lent) MountMode.Instance.MountRide(false);
            AppMap.Instance.me?.ChangeMount(lent ? LentMount : own, 1, false);
        }
    }

    static void Dismount()
    {
        if (MeVo.instance.MountId == 0) return;
        MountMode.Instance.MountDown();
        AppMap.Instance.me?.ChangeMount(0, 0, false);
    }

    public override void Clear()
    {
        if (lent) Dismount();
    }
}

/// <summary>It holds also when it is skipped, so that the story leaves the world as its script means to.</summary>
public abstract class SwitchAIAction(bool stops) : BaseAction
{
    public override void Run() => StoryMode.IsStopAI = stops;

    /// <summary>
    /// Running it a second time does no harm, since it sets the same value.
    /// </summary>
    public override void skip()
    {
        base.skip();
        Run();
    }
}

public sealed class StopAIAction() : SwitchAIAction(true);

public sealed class StartAIAction() : SwitchAIAction(false);

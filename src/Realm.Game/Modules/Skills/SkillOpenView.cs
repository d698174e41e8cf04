/*
 * Shows a newly gained skill in a window, then lets its icon fly to the matching button of the
 * main view. OpenTheView keeps the request and starts a short wait; Appear then opens the window.
 * A click and the timeout both run through OnClickClose, which either ends at once in Finish and
 * ResumeQuests or reaches them through Land after the flight. Opening stops the hero and her
 * automatic fight, and CarryOn, run just after the window closes, decides whether the fight or a
 * quest goes on.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Skills;

/// <summary>Announces the skill of a button that has just opened, and flies its icon there.</summary>
public sealed class SkillOpenView : BaseView<SkillOpenView>
{
    public enum Skill { Skill1, Skill2, Skill3, Skill4, Jump, Skill5, Skill6 }

    const string Buttons = "skillbtns/container/jineng/", skillEffectId = "100044", boomId = "10008";
    const float Delay = 0.6f, Stay = 5, Flight = 0.5f, Burst = 1, Retry = 0.04f;
    const int IconOnButton = 82;

    public override string url => "UI/Role/SkillOpenView.assetbundle";
    /// <summary>What a new job teaches comes after its name, also when both had to wait.</summary>
    public override Kind Kind => RoleSkillModel.Row(skillId) is { transfer: > 0 } ? Kind.Title : Kind.Skill;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("skill")]          SceneObject skill;
    [Child("skill/mask")]     Button mask;
    [Child("skill/effect")]   EffectSlot model;
    [Child("skill/name")]     UILabel skillName;
    [Child("show")]           SceneObject show;
    [Child("show/skillIcon")] UISprite skillIcon;
    [Child("show/boom")]      EffectSlot boom;

    Skill type;
    bool isSkill, needMove, checkRepeat, isInMove;
    /// <summary>It has interrupted an automatic fight that no quest would take up again.</summary>
    bool fightsOn;
    uint skillId;
    Action? ChapterCallBack;
    double timer;
    /// <summary>
    /// Timer handles. opening returns to 0 when the wait ends or is called off, because IsDue reads
    /// it.
    /// </summary>
    int opening, closing;

    /// <summary>It is open, or about to be.</summary>
    public bool IsDue => IsOpened || opening != 0;

    public void OpenTheView(Skill type, bool isSkill, bool showMove, uint skillId, Action? CloseViewCallBack)
    {
        (this.type, this.isSkill, needMove, this.skillId, ChapterCallBack) = (type, isSkill, showMove, skillId, CloseViewCallBack);
        // A wait that is still running is cancelled first, so two quick requests lead to one
        // window, with the data of the later one.
        Withdraw();
        opening = Main.Session.After(Delay, Appear);
    }

    /// <summary>An announcement that has not appeared yet stays away.</summary>
    public void Withdraw()
    {
        Platform.Timers.Cancel(opening);
        opening = 0;
        if (IsOpened && !IsStanding) CloseView();
    }

    void Appear()
    {
        opening = 0;
        OpenView();
    }

    public static MainActiveThingView.Type Conversion(Skill type) => (MainActiveThingView.Type)(type - 1);

    public override void Init() => mask.onClick = OnClickClose;
    public override void OnEscape() => mask.PressByKey();
    public override void OnReturn() => mask.PressByKey();

    public override void HandleAfterOpenView()
    {
        SoundMgr.Instance.PlayUIAudio(SoundId.SKILL);
        var opened = ChapterCallBack;
        // Cleared before the call: a callback that asks for another announcement stores a new one
        // here, and clearing afterwards would lose it.
        ChapterCallBack = null;
        opened?.Invoke();
        // Has to be read before SetHalfAi(false) switches the automatic fight off. The |= keeps an
        // interruption noted earlier if the window opens again before CarryOn has run.
        fightsOn |= AppMap.Instance.me is { IsHalfAI: true, Defends: false } && (IsInDungeon || TaskUtil.Errand == null);
        AppMap.Instance.me?.StopMove();
        AppMap.Instance.me?.SetHalfAi(false);
        if (MainBottomRightView.Instance.isInited) MainBottomRightView.Instance.reset();
        model.Play(skillEffectId);
        if (isInMove) return;
        Platform.Timers.Cancel(closing);
        closing = Main.Session.After(Stay, () => OnClickClose(null));
        SetSkillInfo();
    }

    // The skill may come later than the level that brings it.
    public override void Update()
    {
        if (checkRepeat && Platform.Clocks.Game - timer > Retry) SetSkillInfo();
    }

    void SetSkillInfo()
    {
        timer = Platform.Clocks.Game;
        // Only the first four skills are looked up by slot digit: Skill1 (0) looks for digit 2,
        // Skill4 (3) for digit 5. Without a match, and for the other kinds, the id given to
        // OpenTheView stays.
        foreach (uint entry in MeVo.instance.skills)
            if (type <= Skill.Skill4 && SkillSlots.DigitOf(entry) == SkillSlots.First + (int)type) skillId = PlayerConst.GetSkillId(entry);
        var row = RoleSkillModel.Row(skillId);
        // Only an id of 0 makes Update try again, once more than Retry seconds have passed. An id
        // without a row just hides the icon.
        checkRepeat = skillId == 0;
        skillIcon.Owner.Active = row != null;
        if (row == null) return;
        skillName.text = row.name;
        skillIcon.SetSkillIcon(row.icon);
    }

    public override void OnClickClose(object? go)
    {
        // Stops a second click during the flight, which would otherwise start another one and run
        // Land twice.
        if (isInMove || !IsOpened) return;
        isInMove = true;
        Platform.Timers.Cancel(closing);
        // Jump takes the value 4 but has a button name of its own, so the skills before it add 1
        // and those after it do not: Skill4 (3) gives btn_jineng4, Skill5 (5) gives btn_jineng5.
        string button = type == Skill.Jump ? "btn_jump" : $"btn_jineng{(type < Skill.Jump ? (int)type + 1 : (int)type)}";
        if (!needMove || MainView.Instance.FindChild(Buttons + button) is not { Parent: { } container } target)
        {
            Finish();
            ResumeQuests();
            return;
        }
        TweenUtils.AddTweenAlphaComponent(skill, 1, 0, Flight);
        // The icon moves under the button's container before the tween starts, because
        // target.LocalPosition is measured there. It also has to leave the window, which Land
        // closes before the burst plays on it.
        show.SetParent(container);
        show.SetLayer(container.Layer);
        skillIcon.width = skillIcon.height = IconOnButton;
        TweenPosition.Begin(show, Flight, target.LocalPosition);
        Main.Session.After(Flight, Land);
    }

    [OutlivesWindow]
    void Land()
    {
        Finish();
        if (show.Alive()) boom.Play(boomId);
        Main.Session.After(Burst, ResumeQuests);
    }

    void Finish()
    {
        CloseView();
        if (!isSkill) MainActiveThingView.Instance.OpenView(Conversion(type), true);
        if (MainTopRightView.Instance.isInited) MainTopRightView.Instance.UpdateButtonByOpenState();
    }

    [OutlivesWindow]
    void ResumeQuests()
    {
        if (show.Alive()) show.Destroy();
        TaskModel.Instance.AutoFindTask(false);
    }

    public override void HandleBeforeCloseView()
    {
        checkRepeat = false;
        Platform.Timers.Cancel(closing);
        // Quests take no click while this window is open.
        Main.Session.After(0, CarryOn);
    }

    static bool IsInDungeon => MapParser.Instance.MapVo is { } map && MapMode.Instance.IsAutoAIMap((uint)map.type);

    [OutlivesWindow]
    void CarryOn()
    {
        // The fight resumes only in a dungeon with automatic fighting or on a wild map; elsewhere
        // the note is dropped.
        if (fightsOn && (IsInDungeon || MapParser.Instance.IsWildMap)) AppMap.Instance.me?.SetHalfAi(true);
        fightsOn = false;
        // It comes again, and the quest after it.
        if (IsOpened) return;
        // Whoever was steered elsewhere stays there, and a quest would lead out of a dungeon. What she was out for may have been handed in meanwhile.
        var quest = IsInDungeon || TaskUtil.Errand is not { } errand ? null : TaskModel.Instance.GetTaskVoByType(errand.type);
        if (quest != null && !TaskModel.Instance.IsLost(quest)) TaskUtil.DoTask(quest);
        EquipPutOnView.Instance.OpenTheView();
    }
}

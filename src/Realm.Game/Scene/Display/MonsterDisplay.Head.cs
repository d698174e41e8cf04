/*
 * Runs what hangs over a monster's head: name, HP bar, alert mark, remaining life, miner and
 * cross-boss plates, and the speech bubble. Plates are made when first needed and reused while
 * alive, until DisposeHudview destroys them. A monster below boss rank keeps name and bar hidden
 * until ShowInfo shows them for InfoTime, while a boss has its name shown and gets no bar from
 * ShowInfo. Speech is chosen by SpeakWordByState and paced by one time per monster and two times
 * shared by all. Timers take away both the info and the words, and their ids are kept so that a
 * newer call can cancel them.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Scene.Display;

// What a monster shows above its head, and what it says.
public partial class MonsterDisplay
{
    const int Boss = 3;
    const float InfoTime = 5;
    const float WordTime = 2;
    /// <summary>
    /// Added to the shared time once somebody speaks: idle words at 100 keep other monsters' idle
    /// words back until 102.5, fight words at 100 other fight words until 102.1.
    /// </summary>
    const float IdleGap = 2.5f, FightGap = 2.1f;
    const int VigourIcon = 900042, MiningIcon = 100001;
    /// <summary>
    /// Stands for silence, either as the whole text or as one phrase among several.
    /// </summary>
    const string NoWords = "0";
    /// <summary>
    /// The colour comes first, then the vigour: a need of 20 that is met gives "[5cd85c]x20".
    /// </summary>
    const string vigStr = "[{0}]x{1}";
    /// <summary>Over the boss's name and its target.</summary>
    const float CrossBossTitleHeight = 36;

    // Monsters do not all speak at once.
    public static double publicIdelSpeakTime, publicFightSpeakTime;

    SceneObject? gth, GoLifeTime, go_miner, crossBossTitleGo;
    UILabel? LifeTimeLabel, lab_vig;
    MyUIFollowTarget? _healthFollowTarget;
    /// <summary>
    /// Shared by idle and fight words of this monster; 0 means that it has not had a turn yet.
    /// </summary>
    double nextSpeakTime;
    bool _hasSpeakDeathWord;
    int hideHealthTimerId, SpeakTimer;

    /// <summary>
    /// Without a table row the rank is 0, so the monster is treated as an ordinary one.
    /// </summary>
    int Quality => SysMonsterVo?.quality ?? 0;

    // Name plate

    public override void InitGoName()
    {
        if (!GoName.Alive()) GoName = AddToPlate("monsterNickname", HudView.Type.Monster);
    }

    public void InitMonsterNickname()
    {
        InitGoName();
        if (!GoName.Alive()) return;
        // The names of ordinary monsters show after a hit.
        SetNicknameVisible(IsVisible && Quality == Boss);
        SetNickname();
    }

    public void SetNickname()
    {
        if (!GoName.Alive()) return;
        // The plate may have belonged to a monster of another rank.
        Write("obj/bossName", vo?.Name, Quality == Boss);
        Write("obj/name", vo?.Name, Quality != Boss);
        Write("obj/target", Monster?.target, Quality == Boss);
        Follow(GoName);

        void Write(string path, string? text, bool shown)
        {
            if (GoName.Find(path)?.Get<UILabel>() is not { } label) return;
            label.SetLiteral(text ?? "");
            label.Owner.SetActive_EX(shown);
        }
    }

    void Follow(SceneObject item)
    {
        // The field keeps only the plate followed last, name or HP bar; the handler stays set on
        // both.
        _healthFollowTarget = item.Get<MyUIFollowTarget>();
        _healthFollowTarget?.handler = HpUpdateHandler;
    }

    public void SetNicknameVisible(bool state)
    {
        if (GoName.Alive()) GoName.SetActive_EX(state);
        // The alert mark follows the name both ways, so a hit that brings up the name brings up an
        // existing mark too.
        if (gth.Alive()) gth.SetActive_EX(state);
    }

    public override void SetVisible(bool v)
    {
        base.SetVisible(v);
        if (v && isTransparent) gameObject?.SetLayer(Layers.Transparent);
        // The names of ordinary monsters wait for a hit.
        if (GoName.Alive()) GoName.SetActive_EX(v && Quality == Boss);
        // Hiding also takes the alert mark away; showing again does not bring it back.
        if (!v) SetNicknameVisible(false);
    }

    // HP

    public override void InitHealthView()
    {
        base.InitHealthView();
        if (!healthView.Alive()) return;
        foreach (string part in (ReadOnlySpan<string>)["naili", "shield", "icon", "health/line"]) healthView.Find(part)?.LocalScale = Vector3.Zero;
        Follow(healthView);
    }

    /// <summary>The bar stays with a body that was thrown into the air.</summary>
    void HpUpdateHandler(MyUIFollowTarget target)
    {
        // At or below its rest height the body needs no correction, and the plate's position is
        // left alone.
        if (!body.Alive() || body.LocalPosition.Y <= OrignalLocalPos.Y || target is not { gameCamera: { } scene, uiCamera: { } ui, target: { } point }) return;
        // The lift is local and must be scaled to the world: a body raised by 2 at a RealScale of
        // 1.5 lifts the plate's point by 3.
        var thrown = new Vector3(0, (body.LocalPosition.Y - OrignalLocalPos.Y) * RealScale, 0);
        target.Owner.Position = ui.ViewportToWorld(scene.WorldToViewport(point.Position + thrown));
    }

    public override void DelayChangeHp()
    {
        if (!_healthSlider.Alive()) return;
        _healthSlider.value = HpShare.Of(BaseRoleVo);
        // A missing record fails this pattern just as 0 HP does, so both go on to hide bar, name
        // and mark.
        if (BaseRoleVo is { CurHp: > 0 })
        {
            if (gth.Alive()) gth.SetActive_EX(false);
            return;
        }
        SetHealthVisible(false);
        SetNicknameVisible(false);
        DamageCheck.Instance.ShowOtherHead = false;
    }

    /// <summary>A hit shows who was hit, for a while. A boss has its bar at the top of the screen.</summary>
    public void ShowInfo()
    {
        if (BaseRoleVo is { isHide: true } || NoBeFind || IsDie)
        {
            SetHealthVisible(false);
            return;
        }
        SetHealthVisible(Quality != Boss);
        // A boss leaves before the timer is set, so its name is not hidden after InfoTime.
        if (Quality == Boss) return;
        // Whoever is fought has a name, also the ranks that get no plate at their birth.
        if (!GoName.Alive()) InitMonsterNickname();
        SetNicknameVisible(true);
        // A new hit restarts the wait: after hits at 0 and 3 the info goes at 8, not at 5.
        CancelHideInfo();
        hideHealthTimerId = Platform.Timers.After(InfoTime, HideInfo);
    }

    public void HideInfo()
    {
        SetHealthVisible(false);
        SetNicknameVisible(false);
        // The timer has run, so its id is forgotten and a later cancel does not use it.
        hideHealthTimerId = 0;
    }

    public void CancelHideInfo()
    {
        Platform.Timers.Cancel(hideHealthTimerId);
        hideHealthTimerId = 0;
    }

    // Marks

    public void InitGTH()
    {
        if (IsDetroyed) return;
        if (!gth.Alive()) gth = AddOverPlate("gantanhao", HudView.Type.Monster);
        gth?.Get<MyUIFollowTarget>()?.handler = HpUpdateHandler;
        SetGTHVisible(false);
    }

    /// <summary>It has noticed somebody.</summary>
    public void SetGTHVisible(bool val)
    {
        if (gth.Alive() && !IsDetroyed) gth.SetActive_EX(val);
    }

    public void InitGoLifeTime()
    {
        if (!GoLifeTime.Alive())
        {
            GoLifeTime = AddToPlate("lifeTime", HudView.Type.Monster);
            // A new plate has no number yet; without this reset CountDownLeftTime would skip the
            // text if the time equals the last one shown.
            shownLifeTime = -1;
            LifeTimeLabel = GoLifeTime?.Find("text")?.Get<UILabel>();
        }
        GoLifeTime?.SetActive_EX(false);
    }

    public void CountDownLeftTime(int time)
    {
        if (!GoLifeTime.Alive()) return;
        GoLifeTime.SetActive_EX(true);
        if (time == shownLifeTime) return;
        shownLifeTime = time;
        LifeTimeLabel?.text = time.ToString();
    }

    int shownLifeTime = -1;

    /// <summary>The next one of its kind may live for ever.</summary>
    void HideLifeTime()
    {
        if (GoLifeTime.Alive()) GoLifeTime.SetActive_EX(false);
    }

    public void InitDigTime() { }

    /// <summary>The plate of a miner; other players' can be plundered.</summary>
    public void InitMiningInfo(bool state)
    {
        if (!go_miner.Alive()) go_miner = AddToPlate("MinerInfo", HudView.Type.Monster);
        if (!go_miner.Alive()) return;
        go_miner.SetActive_EX(true);
        if (go_miner.Find("icon") is { } icon)
        {
            icon.SetActiveByScale(state);
            // It pulses by its scale, which would show it again.
            icon.Get<TweenScale>()?.Enabled = state;
            if (state) icon.Get<UISprite>()?.SetItemIcon(MiningIcon);
            // The digger below it takes a click as well.
            foreach (var node in (SceneObject?[])[icon, icon.Find("digger")]) node?.GetOrAdd<UIButton>().onClick = OnClickMiner;
        }
        if (go_miner.Find("name")?.Get<UILabel>() is not { } name || Monster is not { } monster) return;
        name.SetLiteral(monster.miner);
        // Levels outside 1 to 4 have no look, and the label keeps the colours it has.
        if (MinerLook(monster.minerLvl) is not { } look) return;
        name.applyGradient = true;
        (name.gradientBottom, name.gradientTop, name.effectColor) = look;
    }

    static void OnClickMiner(SceneObject icon) => MiningPillageView.Instance.OpenView();

    static (Color32 Bottom, Color32 Top, Color32 Edge)? MinerLook(int level) => level switch
    {
        1 => (new(65, 187, 204), new(104, 246, 150), new(7, 97, 20)),
        2 => (new(102, 190, 231), new(134, 236, 255), new(14, 50, 123)),
        3 => (new(227, 144, 25), new(255, 199, 119), new(116, 52, 17)),
        4 => (new(245, 95, 111), new(255, 170, 161), new(116, 17, 17)),
        _ => null,
    };

    // Title of a boss that several servers fight for

    public void CheckCrossBossInfo()
    {
        if (CrossBossCfg is not { } boss) return;
        if (!crossBossTitleGo.Alive() && !MakeCrossBossTitle(boss)) return;
        // Having exactly the vigour needed is enough.
        bool enough = WorldServerModel.Instance.remainFightVig >= boss.vigour;
        if (enough == shownVigour) return;
        shownVigour = enough;
        lab_vig?.text = string.Format(vigStr, enough ? "5cd85c" : "ff2d2d", boss.vigour);
    }

    /// <summary>
    /// Which colour the label shows now; null means not written yet, which differs from both
    /// answers and forces the first write.
    /// </summary>
    bool? shownVigour;

    bool MakeCrossBossTitle(SysCrossBoss boss)
    {
        // The new plate brings a new label, which must be written even if the answer is the same
        // as before.
        shownVigour = null;
        crossBossTitleGo = AddToPlate("", HudView.Type.Npc);
        if (!crossBossTitleGo.Alive()) return false;
        crossBossTitleGo.Find("go_cross")?.LocalPosition = new(0, CrossBossTitleHeight, 0);
        // A plate that lacks a label or icon still counts as made, so it is not built again at the
        // next check.
        if (crossBossTitleGo.Find("go_cross/lab_timer")?.Get<UILabel>() is not { } name) return true;
        name.text = boss.name;
        lab_vig = crossBossTitleGo.Find("go_cross/sp_vig/lab_vig")?.Get<UILabel>();
        if (crossBossTitleGo.Find("go_cross/sp_vig")?.Get<UISprite>() is not { } icon) return true;
        icon.SetItemIcon(VigourIcon);
        // Needs the text set above, as the width comes from it: a name 120 wide puts the icon 70
        // to the right of the label's position.
        icon.Owner.LocalPosition = name.Owner.LocalPosition + new Vector3(name.width * 0.5f + 10, 0, 0);
        return true;
    }

    public void DisposeCrossBossTitleGo()
    {
        Destroy(ref crossBossTitleGo);
        lab_vig = null;
    }

    public override void DisposeHudview()
    {
        base.DisposeHudview();
        Destroy(ref gth);
        Destroy(ref GoLifeTime);
        Destroy(ref go_miner);
        DisposeCrossBossTitleGo();
    }

    // Speech

    public override void InitSpeakView()
    {
        InitPivot();
        base.InitSpeakView();
        if (!speakObject.Alive()) return;
        speakObject.Find("gantanhao")?.SetActive_EX(false);
        // Stays hidden until Say has a phrase for it.
        speakObject.SetActive_EX(false);
    }

    /// <summary>Says something that fits, if it is time; answers whether it did.</summary>
    public bool SpeakWordByState() => !MapMode.InStory && ActState switch
    {
        ActionState.DEATH => SpeakDeathWords(),
        ActionState.IDLE or ActionState.RUN or ActionState.IDLECITY => SpeakIdleWords(),
        _ => SpeakFightWords(),
    };

    /// <summary>
    /// Idle and fight words have separate shared times, so idle chatter does not hold back another
    /// monster's fight words.
    /// </summary>
    public bool SpeakIdleWords() => SpeakAny(SysMonsterVo?.idle_speak, ref publicIdelSpeakTime, IdleGap);
    public bool SpeakFightWords() => SpeakAny(SysMonsterVo?.fight_speak, ref publicFightSpeakTime, FightGap);

    bool SpeakAny(string? words, ref double publicTime, float gap)
    {
        double now = Platform.Clocks.Game;
        if (words is null or "" or NoWords || now <= nextSpeakTime || now < publicTime) return false;
        // The first time only sets the next.
        bool first = nextSpeakTime == 0;
        // The next turn comes 4 to 6 later, at 14 to 16 if it is 10 now. It is set before the
        // checks below, so a turn lost to birth or to a silent phrase is used up as well.
        nextSpeakTime = now + 4 + Platform.Random.NextDouble() * 2;
        if (first || IsBorning) return false;
        string[] phrases = words.Split('|', StringSplitOptions.RemoveEmptyEntries);
        // A "0" among the phrases is a chance to stay silent: "Hi|0" speaks in about half of the
        // turns.
        if (phrases.Length == 0 || phrases[Platform.Random.Next(phrases.Length)] is not { } phrase || phrase == NoWords) return false;
        RemoveMonsterWord();
        Say(phrase);
        // Reached only after a phrase was chosen; silent turns do not hold the others back.
        publicTime = now + gap;
        return true;
    }

    public bool SpeakDeathWords()
    {
        if (_hasSpeakDeathWord) return false;
        RemoveMonsterWord();
        // Must follow RemoveMonsterWord, which clears this flag. It is set even when there are no
        // words, so that the next call returns at once.
        _hasSpeakDeathWord = true;
        if (SysMonsterVo?.death_speak is null or "" or NoWords) return false;
        Say(SysMonsterVo.death_speak);
        return true;
    }

    void Say(string phrase)
    {
        InitSpeakView();
        if (!speakObject.Alive()) return;
        // InitSpeakView leaves the bubble hidden, so it is switched on only after that call.
        speakObject.SetActive_EX(true);
        SpeakLabel?.text = phrase;
        FitBubble();
        SpeakTimer = Platform.Timers.After(WordTime, RemoveMonsterWord);
    }

    public void RemoveMonsterWord()
    {
        // Runs from the timer and also directly before a new phrase. There the old timer has to
        // go: with phrases at 0 and 1 it would hide the second at 2 instead of 3.
        CancelRemoveWord();
        if (speakObject.Alive()) speakObject.SetActive_EX(false);
        _hasSpeakDeathWord = false;
    }

    public void CancelRemoveWord()
    {
        Platform.Timers.Cancel(SpeakTimer);
        SpeakTimer = 0;
    }
}

/*
 * Plays a repeating mock fight on a stage while its view is open. StagedFight drives it: opening
 * resets the beats and calls SetStage, each Update calls Fight and then releases waiting labels,
 * and closing drops the figures and the queue. SkillShow fills in the stage and the fight for a
 * hero, a master and four monsters, with beats of one, two and three seconds. The sealed views add
 * the asset, the words and the size and rise of the labels.
 */
namespace Realm.Game.Modules.Skills.Shows;

/// <summary>A staged fight on fixed beats. Its numbers wait in a line, and a few of them rise at a time.</summary>
public abstract class StagedFight<T, THero> : BaseView<T> where T : class, new() where THero : ActionDisplay
{
    protected const string StrokeText = "1_61_61_61_6";
    protected const float OverTheMonster = 115;

    const float LabelsEvery = 0.1f;
    const uint SkillsOfAJob = 10000;

    protected readonly record struct ItemInfo(string text, Vector3 pos);

    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("stage")] protected ShowStage stage;

    protected THero? display;
    protected MonsterDisplay? monster;
    protected double time, bossTime, monsterTime;

    readonly Queue<ItemInfo> item = [];
    double itemTime;

    protected abstract int LabelsAtOnce { get; }
    protected virtual float LabelRise => 165;
    protected virtual float LabelScale => 1;

    public override void HandleAfterOpenView()
    {
        // The time since negative infinity is infinite, so each beat is due in the first Update
        // after opening.
        time = bossTime = monsterTime = itemTime = double.NegativeInfinity;
        // Figures are placed only when no hero stands there yet, so they are not added twice.
        if (display == null) SetStage();
    }

    public override void Update()
    {
        // Without a hero there is no fight, as after closing, when display is null again.
        if (display == null) return;
        Fight(display);
        // The beat is used up even if no label waits, so a new label may wait up to 0.1 seconds.
        if (!IsDue(ref itemTime, LabelsEvery)) return;
        for (int i = 0; i < LabelsAtOnce && item.TryDequeue(out var next); i++) SetItem(next);
    }

    public override void HandleBeforeCloseView()
    {
        (display, monster) = (null, null);
        // Labels that still wait must not rise in a later showing.
        item.Clear();
        base.HandleBeforeCloseView();
    }

    protected abstract void SetStage();
    protected abstract void Fight(THero hero);

    protected static bool IsDue(ref double last, float every)
    {
        if (Platform.Clocks.Game - last < every) return false;
        // The next beat counts from now and not from when this one was due. A beat of 1 second
        // taken at 1.03 comes again no earlier than 2.03, and a long frame causes no burst of
        // missed beats.
        last = Platform.Clocks.Game;
        return true;
    }

    /// <summary>Not after the stage has been cleared.</summary>
    protected void Later(float seconds, Action action) => display!.gameObject!.Scope.After(seconds, action);

    /// <summary>
    /// For job 2 this is skill 20001.
    /// </summary>
    protected static void Strike(THero hero) => hero.UseSkillForce(MeVo.instance.job * SkillsOfAJob + 1);
    protected void Queue(string text, float x, float y) => item.Enqueue(new(text, new(x, y, 0)));
    void SetItem(ItemInfo label) => stage.ShowLabel(label.text, label.pos, label.pos + new Vector3(0, LabelRise, 0), LabelScale);
}

/// <summary>Shows a skill that strikes everybody: the hero's copy stands between four monsters and their master.</summary>
public abstract class SkillShow<T> : StagedFight<T, RoleDisplay> where T : class, new()
{
    const uint Boss = 341011, Skill = 50801, BossBlow = 41610, MonsterBlow = 41001;
    const float SkillEvery = 3, BossEvery = 2, StrokeEvery = 1, SkillLands = 0.8f, SkillEnds = 2, HeroX = -70, BossX = 285;
    const float OverTheOthers = 70;
    const int Hits = 5, Struck = 2;

    /// <summary>
    /// The order matters, because QueueOver takes entries from the front. The first two stand
    /// between the hero at -70 and the master at 285, so they get the numbers of a plain stroke;
    /// the last two stand behind the hero.
    /// </summary>
    static readonly (uint Id, float X)[] Others = [(410031, 45), (410171, 160), (410111, -300), (410201, -190)];

    [Child("skillMask")] protected SceneObject skillMask;

    readonly List<MonsterDisplay> monsterList = [];

    protected override int LabelsAtOnce => 5;
    protected abstract string SkillText { get; }
    /// <summary>The light of the skill stays on between its uses.</summary>
    protected virtual bool KeepsMask => false;

    protected override void SetStage()
    {
        (display, monster) = (stage.AddHero(HeroX), stage.AddMonster(Boss, BossX));
        // OfType drops a monster that the stage could not give. Its numbers still rise, since
        // QueueOver goes by Others and not by this list.
        monsterList.AddRange(Others.Select(other => stage.AddMonster(other.Id, other.X)).OfType<MonsterDisplay>());
        skillMask.Active = KeepsMask;
    }

    protected override void Fight(RoleDisplay hero)
    {
        if (IsDue(ref time, SkillEvery))
        {
            hero.UseSkillNoneAction(Skill);
            // The skill starts now, lands after 0.8 seconds and loses its light after 2, so one
            // use is over before the next begins at 3.
            Later(SkillLands, Burst);
            // Sets KeepsMask rather than false, so a show with a lasting light does not go dark
            // here.
            Later(SkillEnds, () => skillMask.Active = KeepsMask);
        }
        // The beat is tested first, so it runs on even without a master.
        if (IsDue(ref bossTime, BossEvery) && monster != null)
        {
            monster.UseSkillForce(BossBlow);
            hero.StartShowModelBeAttackedEffect();
        }
        if (!IsDue(ref monsterTime, StrokeEvery)) return;
        Strike(hero);
        QueueOver(Struck, StrokeText);
        foreach (var other in monsterList) other.UseSkillForce(MonsterBlow);
        hero.StartShowModelBeAttackedEffect();
    }

    void Burst()
    {
        skillMask.Active = true;
        // Five hits over five figures make 25 labels. With five released every 0.1 seconds and
        // nothing else waiting, each hit rises as a row of its own.
        for (int hit = 0; hit < Hits; hit++) QueueOver(Others.Length, SkillText);
        stage.HitAll(Skill);
    }

    /// <summary>A number for the master, and for so many of the others.</summary>
    void QueueOver(int others, string text)
    {
        Queue(text, BossX, OverTheMonster);
        foreach (var (_, x) in Others.AsSpan(0, others)) Queue(text, x, OverTheOthers);
    }

    public override void HandleBeforeCloseView()
    {
        // The stage is set anew after closing, and AddRange would otherwise append to the old
        // monsters.
        monsterList.Clear();
        base.HandleBeforeCloseView();
    }
}

/// <summary>The whole show, with the skill's icon and words.</summary>
public sealed class SkillShowView : SkillShow<SkillShowView>
{
    /// <summary>
    /// The words come from this row, not from the row of the skill that is performed; if it is
    /// missing, the text stays empty.
    /// </summary>
    const uint Described = 50806;
    const string Icon = "40004";

    public override string url => "UI/SkillShowView/SkillShowView.assetbundle";

    [Child("Sprite")]    UISprite skill_icon;
    [Child("desc")]      UILabel desc;
    [Child("skilldesc")] UILabel skill_desc;

    protected override string SkillText => Word("SkillShowView_100");
    protected override float LabelScale => 0.8f;

    public override void HandleAfterOpenView()
    {
        // The base sets the stage; the lines after it only add the icon and the words.
        base.HandleAfterOpenView();
        skill_icon.SetSkillIcon(Icon);
        (desc.text, skill_desc.text) = (Word("SkillShowView_200"), RoleSkillModel.Row(Described)?.desc ?? "");
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // Comes after the base has cleared this stage, so the other show is tried only when this
        // one has been taken down.
        GratiaGiftShopMode.Instance.TryOpenSKillShowView_1();
    }
}

/// <summary>The show without words, beside the gift that it belongs to.</summary>
public sealed class SkillShowView_1 : SkillShow<SkillShowView_1>
{
    public override string url => "UI/SkillShowView/SkillShowView_1.assetbundle";
    public override bool IgnoresKeys => true;

    protected override string SkillText => Word("SkillShowView_1_100");
    protected override bool KeepsMask => true;
    protected override float LabelRise => 50;
    protected override float LabelScale => 0.5f;
}

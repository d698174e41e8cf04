/*
 * Plays a looping demonstration on a ShowStage: Update starts a blow every two seconds and a
 * shield every eight, and delayed calls land the blow and take the shield away. havBuff links the
 * two rhythms, as it decides which text rises when a blow lands. The subclasses give the layout,
 * the text for an unshielded hit and the end point of its rise; the full one adds the skill's
 * words and leads on to another window when it closes.
 */
namespace Realm.Game.Combat.Shows;

/// <summary>Shows what a shield is worth: a monster strikes the hero's copy again and again, while the buff comes and goes.</summary>
public abstract class BuffShow<T> : BaseView<T> where T : class, new()
{
    const uint Monster = 341011, Blow = 41610, Shield = 31001;
    const float BuffEvery = 8, BuffLasts = 4, BlowEvery = 2, BlowLands = 0.5f;
    const string ShieldedText = "1_11_11_11_1";

    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("stage")] ShowStage stage;

    RoleDisplay? display;
    MonsterDisplay? monster;
    uint buffLvl;
    bool havBuff;
    /// <summary>
    /// Both clocks start when the object is made, not when the window opens. Made and opened at 0,
    /// the shield comes at 4 from the opening hook and again at 8, goes at 12, and from then on is
    /// up for four seconds out of eight.
    /// </summary>
    double bossTime = Platform.Clocks.Game, monsterTime = Platform.Clocks.Game;

    protected abstract string UnprotectedText { get; }
    protected abstract Vector3 LabelEnd { get; }

    public override void OpenView()
    {
        (havBuff, buffLvl) = (false, 1);
        base.OpenView();
    }

    public override void HandleAfterOpenView()
    {
        MoneyView.Instance.CloseView();
        (display, monster) = (stage.AddHero(-145), stage.AddMonster(Monster, 95));
        // Needs display, so the actors are placed first. It gives the viewer a shield before the
        // first full round of eight seconds.
        Later(BuffLasts, AddBuff);
    }

    /// <summary>
    /// Hangs the call on the hero's copy and not on the window; it may only be used while display
    /// is set.
    /// </summary>
    void Later(float seconds, Action action) => display!.gameObject!.Scope.After(seconds, action);

    public override void Update()
    {
        // AddMonster gives null for a monster without a row, and closing clears both actors; in
        // either case the loop rests.
        if (display == null || monster == null) return;
        double now = Platform.Clocks.Game;
        if (now - bossTime >= BuffEvery)
        {
            bossTime = now;
            AddBuff();
            Later(BuffLasts, RemoveBuff);
        }
        if (now - monsterTime < BlowEvery) return;
        monsterTime = now;
        monster.UseSkillForce(Blow);
        display.StartShowModelBeAttackedEffect();
        // The number waits half a second for the stroke to arrive.
        Later(BlowLands, ShowDamage);
    }

    void AddBuff()
    {
        BuffMode.Instance.AddBuff(Shield, buffLvl, display!, false, display, 0, null);
        havBuff = true;
    }

    void RemoveBuff()
    {
        BuffMode.Instance.RemoveBuff(Shield, display!, false, buffLvl);
        havBuff = false;
    }

    /// <summary>
    /// havBuff is read when the blow lands: one begun at 11.8 lands at 12.3, and shows as
    /// unshielded if the shield went at 12.
    /// </summary>
    void ShowDamage() => stage.ShowLabel(havBuff ? ShieldedText : UnprotectedText, new(-145, 70, 0), LabelEnd);

    public override void HandleBeforeCloseView()
    {
        (display, monster) = (null, null);
        base.HandleBeforeCloseView();
    }
}

/// <summary>The whole show, with the skill's icon and words.</summary>
public sealed class BuffShowView : BuffShow<BuffShowView>
{
    const uint Skill = 50906;
    const string Icon = "50901";

    public override string url => "UI/SkillShowView/SkillShowView.assetbundle";

    [Child("title")]     UILabel title;
    [Child("Sprite")]    UISprite skill_icon;
    [Child("desc")]      UILabel desc;
    [Child("skilldesc")] UILabel skill_desc;

    protected override string UnprotectedText => Word("BuffShowView_200");
    protected override Vector3 LabelEnd => new(-145, 235, 0);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        title.text = Word("BuffShowView.Title");
        skill_icon.SetSkillIcon(Icon);
        (desc.text, skill_desc.text) = (Word("BuffShowView_100"), BaseDataMgr.instance.GetSysSkillBaseVo(Skill)?.desc ?? "");
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // Comes after the base has let go of the actors, so this show is over before the next
        // window is tried.
        GratiaGiftShopMode.Instance.TryOpenSKillShowView_2();
    }
}

/// <summary>The show without words, beside the gift that it belongs to.</summary>
public sealed class BuffShowView_1 : BuffShow<BuffShowView_1>
{
    public override string url => "UI/SkillShowView/SkillShowView_1.assetbundle";
    public override bool IgnoresKeys => true;

    protected override string UnprotectedText => Word("BuffShowView_1_100");
    protected override Vector3 LabelEnd => new(0, 235, 0);
}

/*
 * Holds one boss model and its place in a ring of three. GuildBossView calls Init and then Set,
 * which loads the model. A tap on a boss at the back only asks the view to turn; the view then
 * calls ChangePos on its items, and the one that arrives in front reports itself as selected.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Guild.Boss;

/// <summary>A boss on the page of the guild. Where several are shown, they stand in a ring that a tap turns.</summary>
public sealed class GuildBossItem : Component
{
    /// <summary>
    /// Place 0 is in front, 1 at the back left and 2 at the back right, matching the order of the
    /// places array.
    /// </summary>
    const int Places = 3, Front = 0, RightBack = 2, Alive = 100000, ModelSize = 70, ModelAngle = 150, Tilt = 345;
    const float TurnSeconds = 0.4f;
    static readonly Vector3[] places = [new(40, -15, -100), new(-130, 15, 100), new(210, 15, 100)];
    static readonly Vector3 stand = new(0, -100, 0);

    SceneObject modelBg = null!;
    BaseDisplay? display;
    /// <summary>It does not move.</summary>
    bool changeFinish = true;
    bool isInit;
    Action<bool>? changeSelect;
    Action<SysFamilyBoss, GuildBossState>? changeSelectOnFinish;
    GuildBossState state;
    int pos;

    public SysFamilyBoss? GuildBossVo { get; private set; }

    public void Init()
    {
        // The view calls this after each opening, but the button needs its handler only once.
        if (isInit) return;
        (isInit, modelBg) = (true, Owner);
        (Owner.Get<Button>() ?? Owner.GetBelow<Button>())?.onClick = EnterOnClick;
    }

    public void Set(SysFamilyBoss vo, int pos, GuildBossState state, Action<bool> ChangeSelect, Action<SysFamilyBoss, GuildBossState> ChangeSelectOnFinish)
    {
        (GuildBossVo, this.pos, changeSelect, changeSelectOnFinish) = (vo, pos, ChangeSelect, ChangeSelectOnFinish);
        Owner.LocalPosition = places[pos];
        UpdateBossState(state);
    }

    public void UpdateBossState(GuildBossState s)
    {
        state = s;
        UpdateBossMode();
    }

    void UpdateBossMode()
    {
        // One model serves all states, so a later change of state does not load it again.
        if (display != null || GuildBossVo == null) return;
        var vo = new MonsterVo { monsterId = GuildBossVo.id, Type = DisplayType.MONSTER, Name = "monster", CurHp = Alive };
        display = DisplayCreater.CreateMonster(vo, call: LoadMonsterCallback);
    }

    void LoadMonsterCallback(BaseDisplay loaded)
    {
        // Loading may end after the page was closed; the model then has no place to stand and is
        // disposed of at once.
        if (!GuildBossView.Instance.IsOpened || !Owner.Alive())
        {
            loaded.Dispose();
            return;
        }
        loaded.AddToUINode(modelBg, stand, ModelSize, ModelAngle, XRotation: Tilt);
        modelBg.LocalScale = ScaleAt(pos);
    }

    /// <summary>
    /// The table gives percent: 120 becomes a scale of 1.2.
    /// </summary>
    Vector3 ScaleAt(int place) => new((place == Front ? GuildBossVo!.monster_scale1 : GuildBossVo!.monster_scale2) / 100f);

    void EnterOnClick(SceneObject go)
    {
        // Taps are ignored during a turn and on the boss in front.
        if (changeFinish && pos != Front) changeSelect?.Invoke(pos == RightBack);
    }

    public void ChangePos(bool left)
    {
        changeFinish = false;
        // Left adds 1 and right adds 2, modulo 3. From 2, left gives 0; from 1, right gives 0. The
        // tapped boss thus comes to the front.
        pos = (pos + (left ? 1 : Places - 1)) % Places;
        TweenPosition.Begin(Owner, TurnSeconds, places[pos]);
        TweenScale.Begin(Owner, TurnSeconds, ScaleAt(pos));
        Main.Session.After(TurnSeconds, finish);
    }

    void finish()
    {
        changeFinish = true;
        if (pos == Front && Owner.Alive() && GuildBossVo is { } boss) changeSelectOnFinish?.Invoke(boss, state);
    }

    public void Destroy()
    {
        display?.Dispose();
        // Set to null so that the next Set loads a model again.
        display = null;
    }
}

/*
 * Runs the screen of a plundering duel. Opening draws the player and the opponent held by
 * LootModel and starts the clock. Update then follows both sides' health and magic each frame, and
 * once a beat lowers whichever countdown is active: the duel's, which ends in a reported loss, or
 * that of the result panel, which ends in leaving. Both use Idle when not running.
 */
namespace Realm.Game.Modules.Arena.Plunder;

/// <summary>The duel for somebody's score: both sides with their pets, and two minutes, after which it is lost.</summary>
public sealed class LootBattleView : BattleNodeView<LootBattleView>
{
    const int Seconds = 120, SecondsToLeave = 10, Idle = -1;
    const float BarTime = 0.5f;

    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("time/dik/time")]     UILabel m_endTime;
    [Child("reward")]            SceneObject m_rewardPanel;
    [Child("reward/mask")]       Button mask;
    [Child("reward/bg_")]        UISprite bg_;
    [Child("reward/tex_faild")]  SceneObject tex_faild;
    [Child("reward/lab_scoreK")] UILabel lab_scoreK;
    [Child("reward/score/Label")] UILabel m_rewardScore;
    [Child("reward/win/title")]  UILabel m_resultTips;
    [Child("reward/score/time")] UILabel m_exitTime;

    readonly SecondBeat timer = new(byRealTime: false);
    /// <summary>The pets of both sides.</summary>
    readonly Dictionary<ulong, UISprite> hp = [], otherHp = [];
    Side? mine, other;
    int time = Idle, exitTime = Idle;

    static LootModel Model => LootModel.Instance;

    public override void Init()
    {
        mine = new(FindChild("touxiang")!);
        // Both sides have the same layout under different nodes, so one class binds either of
        // them.
        other = new(FindChild("dzfc&fyb_touxiang")!);
        mask.onClick = _ => OnExitClick();
        m_rewardPanel.Active = false;
    }

    public override void HandleAfterOpenView()
    {
        // The head of the main screen stands in the same corner.
        if (MainTopLeftView.Instance.IsOpened) MainTopLeftView.Instance.CloseView();
        mine!.Show(MeVo.instance, hp);
        other!.Show(Model.vsPlayerAttr, otherHp);
        m_exitTime.text = Word("LootBattleView_200");
        m_rewardPanel.Active = false;
        (time, exitTime) = (Seconds, Idle);
        m_endTime.text = TimeUtil.GetTimeMmss(time);
        timer.Restart();
    }

    public override void HandleBeforeCloseView()
    {
        (time, exitTime) = (Idle, Idle);
        DamageinfoView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void Update()
    {
        mine?.Follow(MeVo.instance);
        other?.Follow(Model.vsPlayerAttr);
        if (!timer.IsDue()) return;
        // The clock stops as soon as the model has a result, whoever reported it, so a decided
        // duel cannot run out into a loss.
        if (time > 0 && !Model.HasResult)
        {
            // Written before the count goes down, so the last beat shows one second left and
            // reports the loss.
            m_endTime.text = TimeUtil.GetTimeMmss(time);
            if (--time == 0) LootControl.Instance.SendLootInfo(0);
        }
        // Stays off until ShowResult sets it to 10; the beats then show 9 down to 0, and at 0 the
        // player leaves.
        if (exitTime <= 0) return;
        m_exitTime.text = $"{--exitTime}{Word("LootBattleView_100")}";
        if (exitTime == 0) OnExitClick();
    }

    public void UpdatePetHp(PetVo vo)
    {
        // The pet's side is not known here, so both tables are offered it.
        BattleView.ShowPetHp(vo, hp);
        BattleView.ShowPetHp(vo, otherHp);
    }

    /// <summary>For scripts, in the place of the window of results.</summary>
    public void ShowResult(uint result, ulong rewardScore)
    {
        m_rewardPanel.Active = true;
        m_resultTips.text = "";
        lab_scoreK.text = result == 1 ? Word("LootBattleView_300") : Word("LootBattleView_400");
        bg_.spriteName = result == 1 ? "tu_sjsl" : "tu_sjsb";
        tex_faild.Active = result != 1;
        m_rewardScore.text = $"{rewardScore}";
        exitTime = SecondsToLeave;
    }

    /// <summary>
    /// Reached by a click on the mask or by the countdown. Both clocks are stopped first, so that
    /// the beats after a click do not ask to leave again.
    /// </summary>
    public void OnExitClick()
    {
        (time, exitTime) = (Idle, Idle);
        CopyMode.Instance.ApplyQuitCopy();
    }

    /// <summary>One of the two duellists.</summary>
    sealed class Side
    {
        [Child("icon_touxiang")] UISprite icon;
        [Child("sld_hp")]        UISlider health;
        [Child("sld_hp/hp")]     UILabel healthLabel;
        [Child("sld_mp")]        UISlider magic;
        [Child("sld_mp/hp")]     UILabel magicLabel;
        [Child("noReborn")]      SceneObject level;
        [Child("pet")]           UIGrid pets;
        [Child("pet/0")]         SceneObject pet;

        (ulong Hp, ulong Mp) shown;

        public Side(SceneObject node) => Binder.Bind(this, node);

        public void Show(PlayerVo player, Dictionary<ulong, UISprite> hp)
        {
            icon.SetHeadIcon("", player.job, player.sex, player.ChangeJobLevel);
            BattleView.ShowDuellist(player, level, pets, pet, hp);
            Draw(player);
        }

        public void Follow(PlayerVo player)
        {
            // Redraws only when current health or magic differs from what was drawn; otherwise the
            // bars' tweens would start afresh each frame.
            if (shown != (player.CurHp, player.CurMp)) Draw(player);
        }

        void Draw(PlayerVo player)
        {
            shown = (player.CurHp, player.CurMp);
            healthLabel.text = $"{VoUtils.GetHpStringValue(player.CurHp)}/{VoUtils.GetHpStringValue(player.Hp)}";
            magicLabel.text = $"{player.CurMp}/{player.Mp}";
            // Hp is the maximum here: 300 of 1200 moves the bar to 0.25. A maximum of 0 is taken
            // as 1 to avoid dividing by zero.
            TweenSlider.Begin(health.Owner, BarTime, (float)player.CurHp / Math.Max(1, player.Hp));
            TweenSlider.Begin(magic.Owner, BarTime, (float)player.CurMp / Math.Max(1, player.Mp));
        }
    }
}

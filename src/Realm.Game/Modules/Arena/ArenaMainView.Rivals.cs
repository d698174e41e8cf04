/*
 * Draws the rivals that can be challenged and, after a win, plays the exchange of a beaten one for
 * a new one. ShowRankList turns ArenaMode's list into offers, one for each card, and at most one
 * of them carries the old rival. A Card owns two Faces, one for the current rival and one for the
 * old, and moves them past each other in timed steps. The field changing holds the game time at
 * which the exchange ends, and plain redraws wait for it so as not to cut the movement short.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Arena;

// The four rivals. Who is beaten slides out to the right, and the next one comes in from the left.
partial class ArenaMainView
{
    const float FirstPause = 0.5f, SecondPause = 0.2f, SlideSeconds = 0.3f, EffectSeconds = 1, Gap = 10;
    /// <summary>
    /// 0.5 + 0.2 + 0.3 + 1 makes 2 seconds; a change to the steps in Card.Show has to be carried
    /// over here.
    /// </summary>
    const float WholeChange = FirstPause + SecondPause + SlideSeconds + EffectSeconds;
    const string Arrival = "10547";

    /// <param name="Old">Whose place the rival has taken, if that is to be seen.</param>
    sealed record Offer(ChallengerVo Rival, ChallengerVo? Old);

    /// <summary>Until then a rival is on the way in, and the cards are left alone.</summary>
    double changing;

    /// <param name="newTarget">The card of a rival who has just come, counted from 1.</param>
    public void ShowRankList(byte newTarget)
    {
        double left = changing - Platform.Clocks.Game;
        if (newTarget == 0 && left > 0)
        {
            // A plain redraw is put off for the rest of the exchange: one that comes 0.6 seconds
            // in waits 1.4. It then draws the list as Mode has it at that moment.
            Opening.After((float)left, () => ShowRankList(0));
            return;
        }
        // Without a known old rival the new one is simply drawn, with no movement and no waiting.
        bool changes = newTarget != 0 && Mode.oldTarget != null;
        changing = changes ? Platform.Clocks.Game + WholeChange : 0;
        // newTarget counts from 1 and place from 0: a newTarget of 3 gives the old rival to the
        // card at place 2.
        grid.Fill<Card, Offer>([.. Mode.challengerList.Select((rival, place) => new Offer(rival, changes && place == newTarget - 1 ? Mode.oldTarget : null))]);
        sp_none.Active = Mode.challengerList.Count == 0;
    }

    sealed class Card : UIEntry<Offer>
    {
        [Child("state_cur")]       SceneObject current;
        [Child("state_old")]       SceneObject old;
        [Child("state_old/sp_bg")] UIWidget ground;
        [Child("effect")]          EffectSlot effect;

        readonly Face currentFace = new(), oldFace = new();

        protected override void Init()
        {
            currentFace.Init(current);
            oldFace.Init(old);
        }

        protected override void Show()
        {
            currentFace.Show(data.Rival, index);
            old.Active = data.Old != null;
            // Both faces go back to the middle first, since an earlier exchange may have left them
            // moved.
            Put(current, 0);
            Put(old, 0);
            if (data.Old == null) return;
            oldFace.Show(data.Old, index);
            // Figures are not cut off at the edge of the card: the old one is gone before it slides, and the new one comes with a burst of light.
            currentFace.ShowsFigure = false;
            // With a ground 200 wide, the new face waits at -210 and the old one leaves for 210.
            float way = ground.width + Gap;
            Put(current, -way);
            // Counted from the drawing, the old face slides off at 0.5 seconds and the new one
            // starts at 0.7. At 1.0 it has arrived: the old face is switched off, the figure
            // appears and the effect plays.
            Opening.After(FirstPause, () =>
            {
                oldFace.ShowsFigure = false;
                Slide(old, way);
                Opening.After(SecondPause, () =>
                {
                    Slide(current, 0);
                    Opening.After(SlideSeconds, () =>
                    {
                        (old.Active, currentFace.ShowsFigure) = (false, true);
                        effect.Play(Arrival, EffectSeconds);
                    });
                });
            });
        }

        static void Put(SceneObject face, float x)
        {
            // A slide still running would pull the face away from the position set next.
            face.Get<TweenPosition>()?.Enabled = false;
            face.LocalPosition = new(x, 0, face.LocalPosition.Z);
        }

        static void Slide(SceneObject face, float x) => TweenPosition.Begin(face, SlideSeconds, new(x, 0, face.LocalPosition.Z));
    }

    /// <summary>A card shows one rival on each of its two faces.</summary>
    sealed class Face
    {
        [Child("model")]           TurningModel model;
        [Child("head/touxiang")]   UISprite head;
        [Child("head/lv")]         UILabel level;
        [Child("Rank")]            UILabel place;
        [Child("fightPoint")]      UILabel fightPoint;
        [Child("fightPoint/desc")] UILabel fightCaption;
        [Child("name")]            UILabel name;
        [Child("background")]      UISprite gradeIcon;
        [Child("Dan")]             UILabel grade;
        [Child("Grid")]            RewardRow rewards;
        [Child("btn_fight")]       Button btn_fight;
        [Child("btn_fight/background")] UISprite buttonGround;
        [Child("result")]          UISprite result;
        [Child("result/word")]     UILabel verdict;

        (ulong, uint, uint, uint) looks;
        int index;

        public bool ShowsFigure { set => model.Owner.Active = value; }

        public void Init(SceneObject node)
        {
            Binder.Bind(this, node, nameof(ArenaMainView));
            // Set once for the life of the face. It reads the field index at the click, so Show
            // only has to keep that up to date.
            btn_fight.onClick = go => MapMode.Instance.CheckMapAction(() => Instance.StarteBattle(go, index), true);
        }

        public void Show(ChallengerVo rival, int index)
        {
            (this.index, ShowsFigure) = (index, true);
            ShowModel(rival);
            head.SetHeadIcon(rival.custumIcon, rival.job, rival.sex, rival.turnLvl);
            (level.text, place.text) = ($"{rival.level}", Word("ArenaMainView_600", rival.rank));
            name.SetLiteral(ArenaMode.GetChallengerName(rival));
            // Equal strength does not count as weaker: 5000 against 5000 gets the colours of a
            // stronger rival.
            bool weaker = MeVo.instance.fightPoint > rival.fightNum;
            fightPoint.text = (weaker ? "[00cc2d]" : "[ee7474]") + StringUtils.formatFight(rival.fightNum).Grouped();
            fightCaption.text = (weaker ? "[925d3c]" : "[ee7474]") + Word("ArenaMainView_900");
            var info = GetDanInfo(rival.dan);
            gradeIcon.spriteName = info.Icon;
            info.WriteTo(grade);
            rewards.Show(RewardOf(index));
            ShowButton(rival);
        }

        /// <summary>The list is drawn again and again; who stands there already stays.</summary>
        void ShowModel(ChallengerVo rival)
        {
            // The same role is built anew when its weapon, fashion or wing has changed.
            var wanted = (rival.roleId, rival.weapon, rival.fashion, rival.wing);
            if (model.Display != null && looks == wanted) return;
            looks = wanted;
            var copy = new PlayerVo { job = rival.job, sex = rival.sex, fashionId = rival.fashion };
            (copy.WeaponId, copy.WingId) = (rival.weapon, rival.wing);
            model.Show(DisplayCreater.CreatePlayer(copy));
        }

        /// <summary>The stronger half pays what the next grade would.</summary>
        static IEnumerable<(uint, ulong)> RewardOf(int index)
        {
            int dan = Mode.myArenaVo.dan;
            // Cards 0 and 1 take the player's own grade, 2 and 3 the one above: at grade 4 they
            // show the rewards of 4 and 5. If there is no row above, the own grade serves again,
            // and with no row at all the list is empty.
            if ((index >= 2 ? GradeOf(dan + 1) ?? GradeOf(dan) : GradeOf(dan)) is not { } row) return [];
            // During the first job change task the single award for a win is shown instead of the
            // usual list.
            return DropGoods.Of(ChangeJobTaskModel.Instance.IsInFirstChangeJobTask ? row.single_award_win : row.show);
        }

        void ShowButton(ChallengerVo rival)
        {
            // 0 means not fought yet and leaves the button; 1 shows the sign for a win, and any
            // other value the one for a defeat.
            bool open = rival.result == 0;
            (btn_fight.Owner.Active, result.Owner.Active) = (open, !open);
            (result.spriteName, verdict.text) = rival.result switch
            {
                0 => ("", ""),
                1 => ("tzcg_1", Word("ArenaRecordView.success")),
                _ => ("tzsb_1", Word("ArenaRecordView.fail")),
            };
            if (!open) return;
            // The weakest is the one to begin with.
            buttonGround.spriteName = index == 0 ? "btn_main3" : "btn_main2";
            int runs = Assistant.GetCurTimes(Function.Arena);
            // A count of 2 has a wording of its own; any other count is put in front of a common
            // word. Without the assistant the count is not shown.
            btn_fight.text = !HasAssistant ? Word("ArenaMainView_1200") : runs == 2 ? Word("ArenaMainView_1000") : runs + Word("ArenaMainView_1100");
            btn_fight.isEnabled = Instance.curRemainTime <= Instance.MaxTime;
        }
    }
}

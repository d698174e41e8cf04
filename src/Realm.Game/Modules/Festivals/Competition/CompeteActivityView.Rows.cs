/*
 * Builds the rows of the three lists in the races' window: the races at the left, the goals and
 * the prizes by rank. Goals and prizes come from the same table, SysListActivityVo, where rank 0
 * marks a goal. UpdateInfo calls UpdateRewardItem and UpdateRankItem for the chosen race, and
 * UpdateLeftItems fills the LeftItem rows. The records Entry, Goal and Tier carry a race with its
 * row, so that a list item can draw itself and send its request without asking the window.
 */
namespace Realm.Game.Modules.Festivals.Competition;

// What its lists are made of.
partial class CompeteActivityView
{
    /// <summary>The boards whose numbers grow large.</summary>
    static readonly HashSet<uint> compact = [20021, 20034, 20035];

    /// <summary>The texts of what a leader has reached; a thousand further is what it takes to get a place.</summary>
    static readonly Dictionary<uint, int> valueTexts = new()
    {
        [20001] = 1300, [20022] = 1400, [20023] = 1500, [20035] = 1600, [20021] = 1700, [20034] = 1800, [30044] = 1900, [20033] = 2000, [20036] = 2100,
    };

    /// <summary>
    /// Added to a number in valueTexts when nobody holds the place: 1300 becomes 2300.
    /// </summary>
    const int Threshold = 1000;

    /// <summary>
    /// The last test reads as (rank == 0) == goals, so true picks the goals and false all other
    /// rows.
    /// </summary>
    static List<SysListActivityVo> RowsOf(CompeteRankVo race, bool goals) =>
        BaseDataMgr.instance.GetDataListByType<SysListActivityVo>().FindAll(row => row.type == race.vo.type && row.rank == 0 == goals);

    /// <summary>What can be claimed stands first, what was claimed last.</summary>
    void UpdateRewardItem(CompeteRankVo race)
    {
        // The table says which goals exist, the server how far each one is; a goal that the server
        // did not list keeps a null state.
        var goals = RowsOf(race, goals: true).ConvertAll(row => new Goal(race, row, race.info.goalReward.Find(goal => goal.key == row.unikey)?.val));
        grid_reward.Fill<RewardItem, Goal>(goals.StableOrder((a, b) => (a.Order, a.Row.unikey).CompareTo((b.Order, b.Row.unikey))));
    }

    /// <summary>
    /// The prizes stay in the order of the table.
    /// </summary>
    void UpdateRankItem(CompeteRankVo race) => grid_ranking.Fill<RankRewardItem, Tier>(RowsOf(race, goals: false).ConvertAll(row => new Tier(race, row)));

    /// <summary>
    /// Chooses the text by the race's type and by whether there is a holder. For type 20022, data
    /// [70, 3] gives key 1400 with 70 and 3; null data with a threshold of 50 gives key 2400 with
    /// 50 and 0. The highest key is 2100 + 1000 = 3100, the upper bound in the attribute, so a
    /// larger number in valueTexts has to move that bound too.
    /// </summary>
    [TextKeys("CompeteActivityView_", 1300, 3100, 100)]
    static string ValueText(uint type, List<uint>? data, uint threshold)
    {
        // A type that valueTexts does not know has no text.
        if (!valueTexts.TryGetValue(type, out int text)) return "";
        string key = $"CompeteActivityView_{(data == null ? text + Threshold : text)}";
        // An empty list also falls back to the threshold, but keeps the key for a holder, as only
        // null changes the key.
        uint first = data?.ElementAtOrDefault(0) ?? threshold;
        // Compact boards pass one grouped number; the others pass two, the second being 0 if it is
        // missing.
        return compact.Contains(type) ? Word(key, VoUtils.GetStringValue(first).Grouped()) : Word(key, first, data?.ElementAtOrDefault(1) ?? 0);
    }

    /// <param name="Race">None: the first victories over bosses.</param>
    sealed record Entry(CompeteRankVo? Race, bool IsChosen);

    /// <param name="State">None: the server did not say.</param>
    sealed record Goal(CompeteRankVo Race, SysListActivityVo Row, uint? State)
    {
        /// <summary>
        /// A reached goal can no longer be claimed once its race is over.
        /// </summary>
        public bool CanClaim => State == (uint)StatusReward.Get && Race.info.state != Over;

        /// <summary>
        /// Ready is 0, unreached 1, claimed 2 and unknown 3. The end of the race does not count
        /// here, so a ready goal keeps its place at the top after it.
        /// </summary>
        public int Order => State switch { (uint)StatusReward.Get => 0, (uint)StatusReward.canNotGet => 1, null => 3, _ => 2 };
    }

    sealed record Tier(CompeteRankVo Race, SysListActivityVo Row);

    sealed class LeftItem : UIEntry<Entry>
    {
        [Child("on")]    SceneObject on;
        [Child("off")]   SceneObject off;
        [Child("icon")]  UISprite icon;
        [Child("name")]  UILabel name;
        [Child("doing")] UILabel doing;
        [Child("hhhd")]  RedDot hhhd;

        protected override void Show()
        {
            (on.Active, off.Active) = (data.IsChosen, !data.IsChosen);
            // An entry without a race stands for the page of the bosses and has its own icon, name
            // and red dot.
            if (data.Race is { } race) ShowRace(race);
            else
            {
                icon.spriteName = "icon_boss";
                name.text = Word("CompeteActivityView_100");
                doing.text = Word("CompeteActivityView.Runs");
                hhhd.Show(NewServerActivityMode.Instance.ShowTip(Function.FirstVictories));
            }
        }

        void ShowRace(CompeteRankVo race)
        {
            byte state = race.info.state;
            // What comes later is a surprise, but for the next one.
            bool isKnown = state != NotStarted || race.isNext || race.vo.day == LoginMode.Instance.serverOpenedDay + 1;
            icon.spriteName = state == NotStarted ? "icon_lock" : race.tex_flag ?? "";
            name.text = isKnown ? race.name : Word("CompeteActivityView_700");
            doing.text = state switch
            {
                NotStarted => Word("CompeteActivityView.Day", race.vo.day), Running => Word("CompeteActivityView.Runs"), _ => Word("CompeteActivityView.Over"),
            };
            // Set in both cases, so that a node once drawn as locked regains its full strength.
            node.Get<UIWidget>()!.alpha = state == NotStarted ? 0.6f : 1;
            hhhd.Show(Mode.CheckRankHHHDByType(race.rankType));
        }
    }

    sealed class RewardItem : UIEntry<Goal>
    {
        const string Shine = "100180";

        [Child("lab_rank")]      UILabel lab_rank;
        [Child("lab_rankDesc")]  UILabel lab_rankDesc;
        [Child("items")]         RewardRow items;
        [Child("lab_btn")]       UILabel lab_btn;
        [Child("btn_get")]       Button btn_get;
        [Child("btn_get/shine")] EffectSlot shine;

        protected override void Init() => btn_get.onClick = OnGetReward;

        protected override void Show()
        {
            // Cut at the first comma only, so the description may contain commas; without one it
            // is empty.
            string[] texts = data.Row.name.Split(',', 2);
            (lab_rank.text, lab_rankDesc.text) = (texts[0], texts.ElementAtOrDefault(1) ?? "");
            bool claimed = data.State == (uint)StatusReward.hadGet;
            items.Show(DropGoods.Of(data.Row.reward), taken: claimed);
            btn_get.SetActive(data.CanClaim);
            btn_get.text = Word("CompeteActivityView_1000");
            // The end of the race is told first, even for a claimed goal, whose items are still
            // drawn as taken.
            lab_btn.text = data.CanClaim ? "" : Word(data.Race.info.state == Over ? "CompeteActivityView_900"
                : claimed ? "CompeteActivityView_1100" : "CompeteActivityView_1200");
            shine.Show(Shine, data.CanClaim);
        }

        /// <summary>
        /// The type and the row's key name the goal. The window draws its lists again when
        /// ActivityMode reports GOAL_REWARD_STATE.
        /// </summary>
        void OnGetReward(SceneObject go) => ActivityControl.Instance.RequestGetGoalAward((ushort)data.Row.type, data.Row.unikey);
    }

    sealed class RankRewardItem : UIEntry<Tier>
    {
        const int Medals = 3;

        [Child("bg")]       UISprite itemBg;
        [Child("rank")]     UISprite rank;
        [Child("lab_rank")] UILabel lab_rank;
        [Child("lab_name")] UILabel lab_name;
        [Child("lab_lvl")]  UILabel lab_lvl;
        [Child("item")]     ItemContainer item;
        [Child("items")]    RewardRow items;
        [Child("btn_rank")] Button btn_rank;

        protected override void Init() => btn_rank.onClick = _ => ActivityControl.Instance.RequestRankInfo((ushort)data.Race.info.rankType);

        protected override void Show()
        {
            var (race, row) = data;
            // Rank is at least 1 here, because RowsOf left the rows with 0 to the goals; rank - 1
            // below is therefore a valid index from 0.
            bool hasMedal = row.rank <= Medals;
            rank.spriteName = hasMedal ? $"pm_{row.rank}" : "";
            // All tiers below the medals share one background.
            itemBg.spriteName = hasMedal ? $"dw_{row.rank}" : "dw_4";
            lab_rank.text = hasMedal ? "" : row.name;
            (lab_name.text, lab_lvl.text) = ("", "");
            // Medal rows name their holder; the lower ones show the table's name and a button that
            // asks for the whole ranking.
            btn_rank.SetActive(!hasMedal);
            // A missing or too short list of leaders gives null, and the place is then shown as
            // vacant.
            if (hasMedal) ShowHolder(race.rankRole?.ElementAtOrDefault(row.rank - 1));

            var prize = DropGoods.Of(row.reward);
            // The first of the goods fills the single slot, the others the row beside it.
            var (goods, count) = prize.FirstOrDefault();
            item.Show(goods, count);
            items.Show(prize.Skip(1));
        }

        void ShowHolder(PRankActivityRole? holder)
        {
            if (holder == null) lab_name.text = Word("CompeteActivityView_2200");
            else lab_name.SetLiteral(holder.roleName);
            // A level is told for itself, everything else by the numbers that are compared.
            List<uint>? values = holder == null ? null : data.Row.type == 20001 ? [holder.lvl] : holder.data;
            // Null values make ValueText tell the tier's threshold. In type 20001 a holder of
            // level 80 gives key 1300 with 80; a vacant place with ranking_list 60 gives key 2300
            // with 60.
            lab_lvl.text = ValueText((uint)data.Row.type, values, data.Row.ranking_list);
        }
    }
}

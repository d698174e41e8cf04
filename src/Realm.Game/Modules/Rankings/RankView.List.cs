/*
 * Draws the list of a ranking and the figure of its chosen row. Show fixes which ranking is on the
 * screen, and the rows, the selection and the figure then read the model by ShownTypeId, so they
 * stay with that list while another one is awaited. Select is the way to a new row: it refills the
 * lines, takes the looks from the model into cacheData and lets ShowModelInfo build the figure
 * from them after a delay.
 */
namespace Realm.Game.Modules.Rankings;

// The list, and the figure beside it.
partial class RankView
{
    /// <summary>
    /// The figure appears at 0.5 of the 1 second that the burst lasts, so the light covers its
    /// arrival.
    /// </summary>
    const float ModelDelay = 0.5f, EffectSeconds = 1;
    const string ChangeEffect = "10485";

    /// <summary>The looks of whoever is chosen.</summary>
    PRoleDisplay? cacheData;

    public BaseDisplay? Figure => go_modelPos.Display;

    /// <summary>
    /// A list with rows goes through Select, which fills the lines itself; an empty one must be
    /// filled and its figure cleared here.
    /// </summary>
    void Show(RankType type, byte job, bool restSV)
    {
        (curType, curJob) = (type, job);
        int own = Model.GetMyPos(ShownTypeId);
        bool isGuild = type == RankType.Guild;
        lab_self_rank.text = own == 0 ? isGuild ? Word("RankView_200") : Word("RankView_400")
            : isGuild ? Word("RankView_300", own) : Word("RankView_500", own);
        if (restSV) sv_.ResetPosition();
        // In an empty list this stays -1, which keeps the honour button hidden.
        curSelectIndex = -1;
        int count = Model.GetRankMaxNum(ShownTypeId);
        if (count > 0) Select(0);
        else
        {
            FillList();
            cacheData = null;
            ShowModelInfo();
            UpdateWorkShipBtn();
        }
    }

    /// <summary>
    /// Runs again at each selection, because a line reads curSelectIndex only while it is being
    /// filled.
    /// </summary>
    void FillList() => grid.Fill<RankLine, (RankView, int)>([.. Enumerable.Range(0, Model.GetRankMaxNum(ShownTypeId)).Select(index => (this, index))],
        row => OnRankItemClick(row.Item2));

    void OnRankItemClick(int index)
    {
        // Another tap on the chosen row must not start the burst and the figure anew.
        if (index != curSelectIndex) Select(index);
    }

    void Select(int index)
    {
        curSelectIndex = index;
        FillList();
        // Null if no row has this place or the row brings no looks; the stage then stays empty.
        cacheData = Model.GetRankData(ShownTypeId, index)?.display.FirstOrDefault();
        ShowModelInfo();
        UpdateWorkShipBtn();
    }

    /// <summary>A tap on a head also asks who that is.</summary>
    void OnHead(int index)
    {
        OnRankItemClick(index);
        // The player's own row is selected but asks for no menu.
        if (Model.GetRankData(ShownTypeId, index) is { } row && row.userid != MeVo.instance.Id)
            ChatMode.Instance.requestChatRoleInfo(row.userid, ChatMode.ForMenu);
    }

    /// <summary>The figure comes out of a burst of light; one that was chosen meanwhile takes its place.</summary>
    void ShowModelInfo()
    {
        go_modelPos.Clear();
        lab_guildLeader.text = cacheData != null && curType == RankType.Guild ? Word("RankView_1200", ChatText.Name(cacheData.name)) : "";
        lab_rank_num.Owner.Active = cacheData != null;
        if (cacheData is not { } shown) return;
        lab_rank_num.Show(shown.fightPoint);
        changeEffect.Play(ChangeEffect, EffectSeconds);
        Opening.After(ModelDelay, () =>
        {
            // If row 0 is tapped and row 1 follows within 0.5 seconds, the first call finds other
            // looks here and leaves. A change of tab sets cacheData to null and stops it likewise.
            if (cacheData != shown) return;
            var looks = new PlayerVo
            {
                job = shown.job, sex = shown.sex, fashionId = shown.fashion, HeadId = shown.head, HairId = shown.hair, HatId = shown.hat,
                GlassesId = shown.glasses, FacepieceId = shown.mouth,
            };
            (looks.WeaponId, looks.WingId) = (shown.weapon, shown.wing);
            go_modelPos.Show(DisplayCreater.CreatePlayer(looks));
            (go_modelPos.Display as RoleDisplay)?.PlayShowAnimation();
        });
    }

    string ValueOf(PRank row)
    {
        // A uint holds at most 4,294,967,295. With a fightPoint of 5,000,000,000 the larger
        // number, from the looks, is shown.
        uint first = row.data.ElementAtOrDefault(0);
        return curType switch
        {
            // The number of the list ends at 32 bits.
            RankType.FightV => Word("RankView_600", CommonPart.Amount(Math.Max(first, row.display.FirstOrDefault()?.fightPoint ?? 0))),
            RankType.Lv => Word("RankView_700", first),
            RankType.Wing => Word("RankView_800", first, row.data.ElementAtOrDefault(1)),
            RankType.Mount => Word("RankView_900", first),
            RankType.Pet => Word("RankView_1000", CommonPart.Amount(first)),
            _ => Word("RankView_1100", CommonPart.Amount(first)),
        };
    }

    sealed class RankLine : UIEntry<(RankView View, int Index)>
    {
        [Child("")]           RankRow row;
        [Child("head")]       SceneObject go_head;
        [Child("sp_icon")]    Button sp_icon;
        [Child("sp_guild_1")] UISprite sp_guild_1;
        [Child("chosen")]     SceneObject chosen;

        /// <summary>
        /// The index is read at the tap, so a line that has been filled again answers for its
        /// present row.
        /// </summary>
        protected override void Init() => sp_icon.onClick = _ => data.View.OnHead(data.Index);

        protected override void Show()
        {
            var (view, index) = data;
            if (Model.GetRankData(view.ShownTypeId, index) is not { } entry) return;
            bool isGuild = view.curType == RankType.Guild;
            (go_head.Active, sp_guild_1.Owner.Active, sp_icon.Owner.Active) = (!isGuild, isGuild, !isGuild);
            // A guild's line shows classify where a player's shows the name.
            row.Show(entry.pos, isGuild ? entry.classify : entry.name, view.ValueOf(entry), mine: entry.userid == MeVo.instance.Id);
            if (isGuild) GuildMode.SetFlag(sp_guild_1, entry.data.ElementAtOrDefault(1));
            else if (entry.display is [var looks, ..]) row.ShowHead(looks.job, looks.sex, looks.customIcon);
            chosen.Active = index == view.curSelectIndex;
        }
    }
}

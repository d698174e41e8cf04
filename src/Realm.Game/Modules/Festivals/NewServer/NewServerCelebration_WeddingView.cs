/*
 * Shows the title a wedding brings and the couples who have married. Opening and UPDATE_WEDDING
 * both redraw the award and the list, but only opening scrolls to the top. The title is found
 * through the mode's award: its goods row must be a title card, and that card's other field names
 * the title row. One button claims the award or leads to the wedding, depending on the mode's tip
 * and on whether the player is married.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>The first weddings of a new server: who has married, and the title for everybody who does so in time.</summary>
public sealed class NewServerCelebration_WeddingView : BaseView<NewServerCelebration_WeddingView>
{
    /// <summary>
    /// The first two mark a goods row as a title card. Medals is the last rank shown by a picture
    /// instead of a number.
    /// </summary>
    const int TitleCard = 18, TitleCardSubtype = 12, Medals = 3;

    /// <summary>How a title is drawn.</summary>
    const uint AsText = 1, AsPicture = 2;

    const string Writing = "[73230e]";

    public override int panelID => Function.CelebrationWedding;

    [Child("time/lab_endTime")]              UILabel lab_endTime;
    [Child("go_card/btn_gotoMarry")]         Button btn_gotoMarry;
    [Child("go_card/lab_card_title")]        UILabel lab_card_title;
    [Child("go_card/lab_card_num")]          UILabel lab_card_num;
    [Child("go_card/lab_card_scroe")]        UILabel lab_card_scroe;
    [Child("go_card/lab_title")]             UILabel lab_title;
    [Child("go_card/sp_title")]              UISprite sp_title;
    [Child("go_card/go_effect")]             EffectSlot go_effPos;
    [Child("go_rank/lab_desc")]              UILabel lab_desc;
    [Child("go_rank/temp_rank")]             SceneObject temp_rank;
    [Child("go_rank/go_list/sv_rank")]       UIScrollView sv_rank;
    [Child("go_rank/go_list/sv_rank/grid_rank")] UIGrid grid_rank;

    static NewServerActivityMode Mode => NewServerActivityMode.Instance;

    public override void Init() => btn_gotoMarry.onClick = OnMarryBtnClick;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Opening.Repeat(1, 1, 0, ShowCD);
        ShowCD();
        ShowAward();
        ShowRankList(true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != NewServerActivityMode.UPDATE_WEDDING) return;
        ShowAward();
        ShowRankList(false);
    }

    public void ShowCD() => lab_endTime.text = Countdown.Clock(Mode.CD(Function.CelebrationWedding));

    // ---- the title

    /// <summary>The reward is a card that names its title.</summary>
    static SysTitleVo? Title => Mode.GetMarryAward() is { } award
        && BaseDataMgr.instance.getGoodsVo(award.id) is { type: TitleCard, subtype: TitleCardSubtype } card && uint.TryParse(card.other, out uint id)
        ? BaseDataMgr.instance.GetDataById<SysTitleVo>(id) : null;

    public void ShowAward()
    {
        // Held in a local because each read of Title repeats the lookups. It is null if there is
        // no award, the goods are no title card, the card's other field is not a number, or the
        // title row is missing.
        var title = Title;
        lab_card_num.text = "";
        lab_card_title.text = title == null ? "" : $"[96612d]{title.name}";
        lab_card_scroe.text = title == null ? "" : $"[62432D]{title.desc}";
        // Text, picture and effect exclude each other, and each one not in use is emptied, so
        // nothing of an earlier title remains.
        lab_title.text = title?.res_type == AsText ? title.name : "";
        // The colour is applied only if the table gives at least three parts; otherwise the label
        // keeps the colour it has.
        if (title is { res_type: AsText, color: [var red, var green, var blue, ..] }) lab_title.color = new((byte)red, (byte)green, (byte)blue);
        sp_title.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.TitleIcon);
        sp_title.spriteName = title?.res_type == AsPicture ? $"{title.res_id}" : "";
        // Any kind besides text and picture is drawn as an effect named by res_id. Without a title
        // the pattern does not match, and the effect is stopped.
        if (title is { res_type: not (AsText or AsPicture) }) go_effPos.Show($"{title.res_id}", true);
        else ClearEff();
        ShowButton();
    }

    void ClearEff() => go_effPos.Stop();

    void ShowButton()
    {
        bool waits = Mode.ShowTip(Function.CelebrationWedding), claimed = Mode.GetMarryAwardState() == (int)StatusReward.hadGet;
        // And binds tighter than or: a waiting award always enables the button, otherwise the
        // player must be unmarried and the award unclaimed. Someone married with nothing to claim
        // sees a disabled button.
        btn_gotoMarry.isEnabled = waits || !claimed && !MeVo.instance.IsMarry;
        // The order matters: waiting comes before claimed, and claimed before married, so a
        // married player who has the award sees the claimed caption.
        btn_gotoMarry.text = Word(waits ? "NewServerCelebration_WeddingView_200" : claimed ? "NewServerCelebration_WeddingView_300"
            : MeVo.instance.IsMarry ? "NewServerCelebration_WeddingView_400" : "NewServerCelebration_WeddingView_500");
    }

    public void OnMarryBtnClick(SceneObject go)
    {
        // Asks for the tip first, as ShowButton does, so the click does what the caption offers.
        if (Mode.ShowTip(Function.CelebrationWedding)) NewServerActivityControl.Instance.Request_29_130();
        else if (!MeVo.instance.IsMarry) MarryView.Instance.OpenView();
    }

    // ---- the couples

    public void ShowRankList(bool restSV)
    {
        if (restSV) sv_rank._Reset_(Vector3.Zero);
        var couples = Mode.GetMarryRankList() ?? [];
        // The index i counts rows and only alternates the backgrounds; the rank shown comes from
        // couple.pos.
        foreach (var (i, (row, couple)) in VoUtils.GetGameObjList(grid_rank, temp_rank, couples.Count).Zip(couples).Index())
        {
            // Picture and number complement each other: place 2 gets icon_LVtwo and no number,
            // place 4 gets no picture and the text 4.
            row.Find("sp_rank")!.Get<UISprite>()!.spriteName = GetRankSpName(couple.pos);
            row.Find("lab_rank")!.Get<UILabel>()!.text = Writing + GetRank(couple.pos);
            row.Find("lab_name")!.Get<UILabel>()!.text = Writing + Word("NewServerCelebration_WeddingView.Couple", UILabel.Literal(couple.nameA), UILabel.Literal(couple.nameB));
            row.Get<UISprite>()!.spriteName = i % 2 == 0 ? "wmhl_diban_3" : "wmhl_diban_4";
        }
        // The notice stands only while the list is empty and is cleared once a couple appears.
        lab_desc.text = couples.Count == 0 ? Writing + Word("NewServerCelebration_WeddingView.Vacant") : "";
        grid_rank.Reposition();
    }

    /// <summary>
    /// Covers the same places as Medals; changing one without the other would leave a place with
    /// both marks or neither.
    /// </summary>
    public string GetRankSpName(int rank) => rank switch { 1 => "icon_LVone", 2 => "icon_LVtwo", 3 => "icon_LVthree", _ => "" };

    /// <summary>The first places have a medal instead.</summary>
    public string GetRank(int rank) => rank is >= 1 and <= Medals ? "" : $"{rank}";
}

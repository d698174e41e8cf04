/*
 * Collects what a new guild needs and passes it to GuildMode.CreateGuild. The flag is held as four
 * numbers; picking a choice in any grid stores its number and runs UpdateFlag, which rebuilds all
 * the grids and the preview. The price depends on the number of guilds and is refreshed when that
 * number changes. Name and notice live in their input fields, and the name is checked when the
 * button is pressed.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Founding a guild: its name, its notice, and its flag from four choices. It stands in the finder.</summary>
public sealed class GuildCrateView : BaseView<GuildCrateView>
{
    /// <summary>
    /// Choices are numbered from 1 up to these counts. Each count must stay below 100 to fit its
    /// two digits in FlagId, every number needs a sprite, and GuildMode.colors needs at least as
    /// many entries as Colours.
    /// </summary>
    const int Shapes = 10, Colours = 8, Emblems = 10;
    const uint Price = 3100;

    public override bool IsLazyUI => true;

    [Child("mask")]                         Button mask;
    [Child("inp_zongpaimingcheng")]         UIInput inpGuildName;
    [Child("inp_menxun")]                   UIInput ipt_menxun;
    [Child("count")]                        UILabel labCount;
    [Child("diban/name_bg/presidentname")]  UILabel labName;
    [Child("diban/guildname")]              UILabel labGuildName;
    [Child("tili")]                         Cost cost;
    [Child("free")]                         SceneObject free;
    [Child("btn_create")]                   Button btnCreateGuild;
    [Child("tog_flag")]                     UIGrid gri_flag;
    [Child("tog_flagColor")]                UIGrid gri_flagColor;
    [Child("tog_icon")]                     UIGrid gri_icon;
    [Child("tog_iconColor")]                UIGrid gri_iconColor;
    [Child("flag")]                         UISprite sp_flag;

    /// <summary>The last notice that was allowed.</summary>
    string inputValue = "";
    /// <summary>
    /// All four start at 1 on each opening. A colour of 0 would index GuildMode.colors at -1.
    /// </summary>
    uint curFlag, curFlagColor, curIcon, curIconColor;

    public override void Init()
    {
        mask.onClick = OnClickClose;
        btnCreateGuild.onClick = CreateGuildClick;
        ipt_menxun.onChange = OnInputChange;
        (inpGuildName.characterLimit, inpGuildName.onChange) = (NameLength.Most, labGuildName.SetLiteral);
        gameObject!.ClosesOnEscape(CloseView, btnCreateGuild.PressByKey);
    }

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        labName.SetLiteral(MeVo.instance.Name ?? "");
        (curFlag, curFlagColor, curIcon, curIconColor) = (1, 1, 1, 1);
        UpdateFlag();
        UpdateCostInfo();
        // Checks the text already in the field and draws its counter, which would otherwise wait
        // for the first keystroke.
        OnInputChange(ipt_menxun.value);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GUILD_COUNT) UpdateCostInfo();
    }

    /// <summary>The first guilds of a world cost less.</summary>
    void UpdateCostInfo()
    {
        // Without a price row, or with an empty price list, the cost display is left as it stands.
        if (BaseDataMgr.instance.GetDataById<SysPriceVo>(Price) is not { diam: { Length: > 0 } prices } row) return;
        // The number of existing guilds is the index, held at the last entry: with three prices,
        // no guilds gives the first, and two or more give the third.
        uint price = prices[Math.Min(GuildMode.Instance.GuildCount, prices.Length - 1)];
        (cost.Owner.Active, free.Active) = (price > 0, price == 0);
        if (price > 0) cost.Show(VoUtils.GetMoneyId((uint)row.money), price);
    }

    // ---- the flag

    /// <param name="Sprite">What is offered, tinted with one of the flags' colours or left as it is.</param>
    sealed record Choice(string Sprite, Color32 Colour, bool Chosen, Action Choose);

    sealed class ChoiceItem : UIEntry<Choice>
    {
        [Child("icon")]     UISprite icon;
        [Child("chosen")]   SceneObject chosen;

        protected override void Show() => (icon.spriteName, icon.color, chosen.Active) = (data.Sprite, data.Colour, data.Chosen);
    }

    /// <summary>
    /// Redraws everything after one pick, because a colour also tints the shapes or emblems in the
    /// neighbouring grid and moves the chosen mark.
    /// </summary>
    void UpdateFlag()
    {
        Offer(gri_flagColor, Colours, "yanse", Color32.White, curFlagColor, choice => curFlagColor = choice);
        Offer(gri_flag, Shapes, "jz_qz", GuildMode.colors[(int)curFlagColor - 1], curFlag, choice => curFlag = choice);
        Offer(gri_iconColor, Colours, "yanse", Color32.White, curIconColor, choice => curIconColor = choice);
        Offer(gri_icon, Emblems, "jz_hw", GuildMode.colors[(int)curIconColor - 1], curIcon, choice => curIcon = choice);
        GuildMode.SetFlag(sp_flag, FlagId);
    }

    /// <summary>
    /// Packs the choices as decimal pairs in the order shape, colour, emblem, emblem colour: 3, 5,
    /// 10 and 2 give 3051002. SetFlag and CreateGuild both take this number.
    /// </summary>
    uint FlagId => curFlag * 1000000 + curFlagColor * 10000 + curIcon * 100 + curIconColor;

    void Offer(UIGrid grid, int count, string sprite, Color32 colour, uint chosen, Action<uint> choose)
    {
        var choices = new Choice[count];
        for (int i = 0; i < count; i++)
        {
            // Declared inside the loop so that each click handler keeps its own number; capturing
            // i would leave them all with its final value.
            uint choice = (uint)i + 1;
            choices[i] = new($"{sprite}{choice}", colour, choice == chosen, () =>
            {
                choose(choice);
                UpdateFlag();
            });
        }
        // The grid hands back the clicked record, whose Choose stores the number and triggers the
        // redraw.
        grid.Fill<ChoiceItem, Choice>(choices, static choice => choice.Choose());
    }

    // ---- words

    public void OnInputChange(string text)
    {
        // Checked gets the new text along with the last allowed one, and its result replaces both
        // the field and the remembered text, so the counter below matches what is on screen.
        ipt_menxun.value = inputValue = GuildNotice.Checked(text, inputValue, "GuildCrateView_100", "GuildCrateView_200");
        labCount.text = $"{inputValue.Length}/{ipt_menxun.characterLimit}";
    }

    public void CreateGuildClick(SceneObject go)
    {
        // Length and forbidden words are checked on the trimmed name, which is also the one sent.
        // Spaces around it therefore do not help to reach the least length.
        string name = inpGuildName.value.Trim();
        var (least, most) = NameLength;
        if (name.Length < least || name.Length > most) MessageManager.Show(Word("Guild.NameLengthInvalid", least, most));
        else if (ChatView.Instance.ContainsFilterName(name))
        {
            // A filtered name is wiped from the field, while one of the wrong length stays there
            // to be corrected.
            MessageManager.Show(Word("GuildView_1000"));
            inpGuildName.value = "";
        }
        else GuildMode.Instance.CreateGuild(name, FlagId, ipt_menxun.value);
    }

    /// <summary>
    /// Both bounds are included: 3 to 15 characters in the English version, 2 to 7 elsewhere. The
    /// upper one also limits the input field.
    /// </summary>
    internal static (int Least, int Most) NameLength => GameConst.IsEnglishVer() ? (3, 15) : (2, 7);
}

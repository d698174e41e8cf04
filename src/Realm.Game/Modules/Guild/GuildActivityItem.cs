/*
 * Shows one guild activity as a row with its text, count, price and button. SetInfo first puts the
 * shared parts back to a plain state and then lets the activity's id decide what to add, and
 * ButtonOnClick branches on the same ids. GuildActivityView calls SetInfo again whenever something
 * changes, and every second for the secret area, so it has to give the same result however often
 * it runs.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>One of the things that a guild does together, with the way to it.</summary>
public sealed class GuildActivityItem : UIEntry<SysGuildListVo>
{
    /// <summary>
    /// The kind of prayer that this row offers. Prices are listed from kind 1, so its price is at
    /// index 2.
    /// </summary>
    const byte GreatPrayer = 3;
    const int Frame = 3;
    /// <summary>A price stands beside the word on the button.</summary>
    static readonly Vector3 BesidePrice = new(-40, 0, 0);

    [Child("item/pzk")]                 UISprite frame;
    [Child("item/effect_background")]   UISprite ground;
    [Child("item/icon")]                UISprite icon;
    [Child("name")]                     UILabel labName;
    [Child("desc")]                     UILabel labDesc;
    [Child("ext")]                      UILabel labExt;
    [Child("cost")]                     UILabel labCost;
    [Child("cost/icon")]                UISprite costIcon;
    [Child("btn_open")]                 Button btnOpen;
    [Child("btn_open/hhhd")]            SceneObject hhhd;

    static GuildMode Mode => GuildMode.Instance;

    /// <summary>
    /// Both values are 0 without the row, and the price alone is 0 if its list is too short.
    /// </summary>
    static (uint Money, uint Price) PriceOfPrayer => BaseDataMgr.instance.GetDataById<SysPriceVo>(GuildMode.MONEYID_QIFU_CONSUME) is { } row
        ? ((uint)row.money, row.diam.ElementAtOrDefault(GreatPrayer - 1)) : default;

    protected override void Init() => btnOpen.onClick = ButtonOnClick;

    protected override void Show() => SetInfo(data);

    public void SetInfo(SysGuildListVo info)
    {
        (labName.text, labDesc.text) = (info.name, info.desc);
        // A case turns on only what it needs, so whatever an earlier call showed must be hidden
        // here first.
        labCost.Owner.Active = labExt.Owner.Active = hhhd.Active = false;
        btnOpen.isEnabled = true;
        // Other activities have no price, so their word goes back to the middle.
        btnOpen.label?.Owner.LocalPosition = info.id == GuildActivityView.Prayer ? BesidePrice : default;
        switch (info.id)
        {
            case GuildActivityView.SignIn:
                // The dot and the button go together: after signing in, both are off.
                hhhd.Active = btnOpen.isEnabled = Mode.canSign;
                btnOpen.text = Word(Mode.canSign ? "GuildActivityItem_700" : "GuildActivityItem_800");
                break;
            case GuildActivityView.Prayer: ShowPrayer(); break;
            case GuildActivityView.Quest:
                btnOpen.text = Word("GuildActivityItem_900");
                // Without a guild task the name stays without a count.
                if (TaskModel.Instance.GetTaskVoByType(TaskType.Guild1)?.taskCountInfo is { } rounds)
                    AddCount((rounds.total + 1u).Less(rounds.accept), rounds.total);
                break;
            case GuildActivityView.SecretArea: ShowSecretArea(info); break;
        }
        SetItemIcon();
    }

    /// <summary>
    /// Appends to the name, which is why SetInfo must write the plain name before each call;
    /// otherwise the counts would pile up.
    /// </summary>
    void AddCount(uint left, uint most) => labName.text += Word("GuildActivityItem.Count", left, most);

    void ShowPrayer()
    {
        hhhd.Active = Mode.CanPray;
        btnOpen.text = Word("GuildActivityItem_1000");
        var prayer = Mode.GetPrayInfoByType(GreatPrayer);
        byte most = prayer?.maxPrayTimes ?? 0;
        btnOpen.onlyRefuses = !Mode.CanPrayByType(GreatPrayer);
        // With 3 prayers allowed and 1 said, 2 are left. The floor of 0 comes before the cast,
        // since a negative number would turn into a huge uint. Without a record it reads 0 of 0.
        AddCount((uint)Math.Max(most - (prayer?.prayTimes ?? 0), 0), most);
        labCost.Owner.Active = true;
        labCost.text = $"{PriceOfPrayer.Price:N0}";
        costIcon.SetItemIcon(VoUtils.GetMoneyIcon(PriceOfPrayer.Money));
    }

    void ShowSecretArea(SysGuildListVo info)
    {
        labDesc.text = Word("GuildActivityItem_1100", info.desc, Mode.SAreaAssistRemainTimes());
        hhhd.Active = Mode.SAreaHHHD;
        // The first matching case below wins: an end time that is set, then no entries left, then
        // no waiting time. What remains is a wait, shown as a clock on a disabled button and kept
        // moving by the repeated SetInfo.
        AddCount(Mode.SAreaRemainTimes(), Mode.SAreaMaxTimes());
        (btnOpen.text, btnOpen.isEnabled) =
            Mode.SAreaEndTime() >= 1 ? (Word("GuildActivityItem_1300"), true)
            : Mode.SAreaRemainTimes() == 0 ? (Word("GuildActivityItem_1500"), false)
            : Mode.SAreaCD() < 1 ? (Word("GuildActivityItem_1400"), true)
            : (TimeUtil.GetTimeHhmmss(Mode.SAreaCD()), false);
    }

    void SetItemIcon()
    {
        // Reads the entry's own data and not the argument of SetInfo, so SetInfo must be given
        // that same row.
        icon.spriteName = data.icon;
        UIUtils.ShowFrame(frame, ground, Frame);
    }

    public void ButtonOnClick(SceneObject go)
    {
        switch (data.id)
        {
            case GuildActivityView.SignIn: GuildControl.Instance.Request_31_78(); break;
            case GuildActivityView.Prayer:
                // The prayer is sent from the callback of this question, not by the click itself.
                ConfirmMgr.Instance.ShowCommonAlert2(Word("GuildActivityItem_1600", PriceOfPrayer.Price, VoUtils.GetMoneyName(PriceOfPrayer.Money)),
                    ConfirmCommands.COSTVALUABLEGOLD, static () => Mode.Pray(GreatPrayer), "", null, "");
                break;
            case GuildActivityView.Quest:
                // The guild window is closed before the player is moved to the guild's map.
                GuildView.Instance.CloseView();
                MapMode.Instance.changeScene(GuildMode.guildMapId);
                break;
            case GuildActivityView.SecretArea when Mode.SAreaRemainTimes() == 0: MessageManager.Show(Word("GuildActivityItem_1800")); break;
            case GuildActivityView.SecretArea when Mode.SAreaCD() != 0: MessageManager.Show(Word("GuildActivityItem_1700")); break;
            case GuildActivityView.SecretArea when Mode.SAreaEndTime() != 0: GuildSecretAreaView.Instance.OpenView(); break;
            // Reached only with entries left, no waiting time and no end time set.
            case GuildActivityView.SecretArea: GuildSecretAreaTipsView.Instance.OpenView(); break;
        }
    }
}

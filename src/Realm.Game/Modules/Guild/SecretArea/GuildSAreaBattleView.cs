/*
 * Shows the damage ranking, the rewards and the inspiration button while the player fights the
 * guild's boss, and decides once per opening whether any of it is visible. A visible panel asks
 * the server for the ranking at intervals; the control hands the answer to GuildSecretAreaNewMode,
 * whose event brings it to DataUpdated and on to the labels. A hidden panel instead lets Update
 * try to recognise the fight by its monsters. ShowInfo guards the rest, since it can be true only
 * when pGuildAdventure is set.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>The fight against the guild's boss in the secret area: who has hurt it how much, and the way to be inspired. Other fights there have no panel.</summary>
public sealed class GuildSAreaBattleView : BattleNodeView<GuildSAreaBattleView>
{
    const int SecondsBetweenLists = 5;
    const uint Mine = 1;
    const string Value = "[00cc2d]";

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("left")]                 SceneObject left;
    [Child("left/me/lab_num")]      UILabel lab_num;
    [Child("left/me/lab_name")]     UILabel lab_name;
    [Child("left/me/lab_jifeng")]   UILabel lab_jifeng;
    [Child("left/rank/_sc/grid")]   UIGrid grid;
    [Child("left/Info/lab_info1")]  UILabel lab_info1;
    [Child("left/Info/lab_info2")]  UILabel lab_info2;
    [Child("left/Info/lab_info3")]  UILabel lab_info3;
    [Child("right")]                SceneObject right;
    [Child("right/tips")]           SceneObject tips;
    [Child("right/btn_inspire")]    Button btn_inspire;

    readonly SecondBeat beat = new(byRealTime: false);
    PGuildAdventure? pGuildAdventure;
    /// <summary>The player fights the guild's boss.</summary>
    bool ShowInfo;

    static GuildSecretAreaNewMode Mode => GuildSecretAreaNewMode.Instance;

    public override void Init() => btn_inspire.onClick = OnInspire;

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GeneralMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        pGuildAdventure = Mode.CurChallengeAdventure;
        // Whoever was only inspired for the boss may have gone to a floor below the hall.
        ShowInfo = pGuildAdventure?.Kind == AdventureType.guildEliteBoss && !GuildMode.Instance.IsSAreaMap(MapParser.Instance.MapId);
        left.Active = right.Active = tips.Active = ShowInfo;
        if (!ShowInfo) return;
        AskForRanking();
        Opening.Repeat(SecondsBetweenLists, SecondsBetweenLists, int.MaxValue, AskForRanking);
        ShowMonster();
        ShowInspiration();
        // Until the first ranking arrives, the player's own row shows the word for no place and
        // 0%.
        ShowOwn(0, 0);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (GuildSecretAreaNewMode, GuildSecretAreaNewMode.UPDATE_GUILDELITEBOSS): ShowRanking(); break;
            case (GeneralMode, GeneralMode.UPDATE_INSPIREINFO): ShowInspiration(); break;
        }
    }

    /// <summary>
    /// RecallFight searches monsters and lists, so the cheap tests come first. It also stores the
    /// fight it finds, and therefore does not report the same one again on the next beat.
    /// </summary>
    public override void Update()
    {
        // Then the whole panel of the fight has more to show.
        if (!ShowInfo && beat.IsDue() && Mode.RecallFight()) Main.Session.After(0, static () => MapControl.Instance.CheckBattleView());
    }

    void AskForRanking() => GuildSecretAreaNewControl.Instance.Sen177_8(pGuildAdventure!.id);

    void ShowRanking()
    {
        if (Mode.GuildEliteBossMsg is not { } msg) return;
        // The list is sorted in place, largest share first, because the index found below serves
        // as the place.
        msg.rank.StableSort(static (one, other) => other.type.CompareTo(one.type));
        grid.Fill<ShareItem, PKst>(msg.rank);
        // No own row gives -1, which becomes place 0 and share 0; a row at index 2 becomes place
        // 3.
        int own = msg.rank.FindLastIndex(static one => one.key == Mine);
        ShowOwn(own + 1, own < 0 ? 0 : msg.rank[own].type);
    }

    void ShowOwn(int place, uint share)
    {
        lab_num.text = place == 0 ? Word("GuildSAreaBattleView_100") : $"{place}";
        lab_name.SetLiteral(MeVo.instance.Name ?? "");
        lab_jifeng.text = share == 0 ? "0%" : Adventures.Share(share);
    }

    void ShowMonster()
    {
        // The first two gold entries fill the two labels. With no row or fewer than two entries
        // the labels stay as they are.
        if (pGuildAdventure!.MonsterRow?.gold is not [var own, var guild, ..]) return;
        lab_info2.text = $"{Word("GuildSAreaBattleView_400")}{Value}{own}";
        lab_info3.text = $"{Word("GuildSAreaBattleView_500")}{Value}{guild}";
    }

    void ShowInspiration()
    {
        // The mode may have forgotten the boss by now; then the one held so far is kept.
        pGuildAdventure = Mode.CurChallengeAdventure ?? pGuildAdventure;
        if (pGuildAdventure is not { } boss || !ShowInfo) return;
        // Each purchase is matched to its inspire row by currency, and its amount selects the
        // level of the buff. Purchases without a row or with amount 0 drop out. The query runs
        // only when the text below joins it.
        var effects = from bought in boss.luckyBag
            let step = BaseDataMgr.instance.GetItem<SysInspire>(row => row.type == (int)GeneralMode.InspireType.GuildSecretArea && row.money_type == bought.key)
            where step != null && bought.val > 0 select BaseDataMgr.instance.GetSysBuffVo((uint)step.buff_id, bought.val)?.desc;
        bool isInspired = boss.luckyBag.Exists(static bought => bought.val != 0);
        lab_info1.text = !isInspired ? Word("GuildSAreaBattleView_300")
            : $"{Word("GuildSAreaBattleView_200")}{Value}{string.Join(Word("GuildSAreaBattleView.And"), effects)}";
        GameUtils.SetBtnEffectVisible4(btn_inspire.Owner.GetOrAdd<UIButton>(), !isInspired);
    }

    void OnInspire(SceneObject go)
    {
        InspireGeneralView.Instance.OpenViewByType(GeneralMode.InspireType.GuildSecretArea, pGuildAdventure!.luckyBag, pGuildAdventure.id);
        tips.Active = false;
    }
}

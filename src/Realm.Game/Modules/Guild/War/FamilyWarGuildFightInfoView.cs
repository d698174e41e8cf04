/*
 * Lists the turns from the present one back to the first, each with the matches of the player's
 * guild, and takes bets on them. Opening asks for the state with request 55_1 and draws the cached
 * one at once; Update_55_1, which the model also raises after a bet, draws all again. Show fills
 * the TurnItems, each of them fills MatchItems, and a match's bet button leads to AskForBet, whose
 * two answers send request 55_11.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>The matches of the player's guild, the present turn first, and the bets on them.</summary>
public sealed class FamilyWarGuildFightInfoView : BaseView<FamilyWarGuildFightInfoView>
{
    const uint StakeSetting = 1086;
    /// <summary>
    /// The same two values serve for the bet that is sent, for betStatus and for isWin, so a bet
    /// can be compared with the result directly.
    /// </summary>
    const byte WeWin = 1, TheyWin = 2;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("list/sv_/grid_")] UIGrid turns;

    /// <summary>The latest turn that is listed, until the page opens anew.</summary>
    byte curTurn = 1;

    static FamilyWarModel Model => FamilyWarModel.Instance;

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    /// <summary>What is known stands there until the answer comes.</summary>
    public override void HandleAfterOpenView()
    {
        FamilyWarControl.Instance.Request_55_1();
        curTurn = Model.GetCurTurn();
        Show(curTurn);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == FamilyWarModel.Update_55_1) Show(curTurn);
    }

    /// <summary>
    /// Each entry carries its own turn and the latest one: turn 3 gives (3, 3), (2, 3), (1, 3).
    /// </summary>
    void Show(byte turn) => turns.Fill<TurnItem, (byte Turn, byte Last)>([.. Enumerable.Range(1, turn).Reverse().Select(one => ((byte)one, turn))]);

    /// <summary>What is won is twice the stake. The cross leaves without a bet.</summary>
    static void AskForBet()
    {
        // The request names only the side, not the match; the answer brings stage and round, by
        // which the model finds the match to mark. The factor is a ulong so that doubling a large
        // uint stake cannot wrap.
        uint stake = Misc.Num(StakeSetting);
        ConfirmMgr.Instance.ShowCommonAlert(Word("FamilyWarGuildFightInfoView_1200", VoUtils.GetStringValue(stake).Grouped(), VoUtils.GetStringValue(2ul * stake).Grouped()),
            ConfirmCommands.SELECT_ONE, static () => FamilyWarControl.Instance.Request_55_11(TheyWin), Word("FamilyWarGuildFightInfoView_1300"),
            static () => FamilyWarControl.Instance.Request_55_11(WeWin), Word("FamilyWarGuildFightInfoView_1400"));
    }

    /// <summary>A turn with its matches.</summary>
    sealed class TurnItem : UIEntry<(byte Turn, byte Last)>
    {
        [Child("lab_title")]      UILabel lab_title;
        [Child("lab_title/area")] UISprite area;
        [Child("grid_")]          UIGrid grid_;
        [Child("lab_none")]       UILabel lab_none;

        protected override void Show()
        {
            // Null means that no state has come yet, and the row is left as it is. An empty list
            // goes on: it clears the title and shows lab_none.
            if (Model.GetGuildMatchList(data.Turn) is not { } matches) return;
            var first = matches.FirstOrDefault();
            lab_title.text = first == null ? "" : Word("FamilyWarGuildFightInfoView_100");
            // Zones count from 1 but GetDjIcon from 0: zone 1 becomes index 0 and "dj_3", zone 4
            // becomes index 3 and "dj_C".
            area.spriteName = first == null ? "" : FamilyWarModel.GetDjIcon(first.warZoneId - 1);
            grid_.Fill<MatchItem, PGuildWarMatch>([.. matches.OrderBy(static match => match.round)]);
            lab_none.Owner.Active = first == null;
            lab_none.text = Word(Model.GetCurTurn() < data.Last ? "FamilyWarGuildFightInfoView_1800" : "FamilyWarGuildFightInfoView_1700");
        }
    }

    sealed class MatchItem : UIEntry<PGuildWarMatch>
    {
        const byte Open = 0, Closed = 3;
        const string Nobody = "[a9a9a9]";

        [Child("lab_turns")]     UILabel lab_turns;
        [Child("lab_selfName")]  UILabel lab_selfName;
        [Child("lab_selfScore")] UILabel lab_selfScore;
        [Child("lab_vsName")]    UILabel lab_vsName;
        [Child("lab_vsScore")]   UILabel lab_vsScore;
        [Child("sp_self")]       SceneObject sp_self;
        [Child("sp_vs")]         SceneObject sp_vs;
        [Child("betIcon")]       SceneObject betIcon;
        [Child("btn_bet")]       Button btn_bet;
        [Child("betState")]      UILabel betState;

        protected override void Init() => btn_bet.onClick = static _ => AskForBet();

        protected override void Show()
        {
            var match = data;
            bool hasOpponent = match.guildMatch != "", isPast = match.stage < Model.GetCurTurn(), isOpen = match.isWin == 0;
            // Below 0 the round is over, 0 is the present one, above 0 is still to come; only the
            // sign counts. It has meaning only within the present turn, so the switch tests isPast
            // first: round 3 of turn 1 is past even while turn 2 stands at round 1.
            int round = match.round.CompareTo(Model.GetCurRound());
            lab_turns.text = Word("FamilyWarGuildFightInfoView_200", match.round);
            lab_selfName.SetLiteral(GuildMode.GetGuildNameIcon(MeVo.instance.guildName).name);
            (lab_selfScore.text, lab_vsName.text) = (isPast, round) switch
            {
                (true, _) => (Word("FamilyWarGuildFightInfoView_300", match.score), Opponent("FamilyWarGuildFightInfoView_400")),
                (_, 0) => ("", Opponent(Model.GetEndTime() >= 1 ? "FamilyWarGuildFightInfoView_500" : "FamilyWarGuildFightInfoView_600")),
                (_, < 0) => (Word("FamilyWarGuildFightInfoView_700", match.score), Opponent("FamilyWarGuildFightInfoView_800")),
                _ => ("", Word("FamilyWarGuildFightInfoView_900")),
            };
            lab_vsScore.text = "";
            (sp_self.Active, sp_vs.Active) = (match.isWin == WeWin, hasOpponent && match.isWin == TheyWin);
            betIcon.Active = match.betStatus == Closed && (round <= 0 || isPast);
            // Enabled is narrower than visible: once a bet of 1 or 2 is placed the button stays in
            // view, disabled and with another text, while Closed hides it.
            btn_bet.isEnabled = isOpen && match.betStatus == Open && hasOpponent;
            btn_bet.Owner.Active = isOpen && match.betStatus != Closed && hasOpponent;
            btn_bet.text = Word(match.betStatus != Open ? "FamilyWarGuildFightInfoView_1100" : "FamilyWarGuildFightInfoView_1000");
            // This stays empty until the match is decided and unless a bet was placed. A betStatus
            // of 1 gives the text 1500 with isWin 1, and 1600 with isWin 2.
            betState.text = isOpen || match.betStatus is not (WeWin or TheyWin) ? ""
                : Word(match.betStatus == match.isWin ? "FamilyWarGuildFightInfoView_1500" : "FamilyWarGuildFightInfoView_1600");

            // Only the guild's name is made literal; the fallback has to keep its leading colour
            // code as markup.
            string Opponent(string missing) => hasOpponent ? UILabel.Literal(GuildMode.GetGuildNameIcon(match.guildMatch).name) : Nobody + Word(missing);
        }
    }
}

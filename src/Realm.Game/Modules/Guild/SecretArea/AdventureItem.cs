/*
 * Draws one find of the secret area as a list entry and carries out its button. Show clears the
 * entry, then a switch on data.Kind sets name, picture, power and button; for guildEliteBoss
 * ShowState adds how the boss stands, with a countdown drawn by ShowRest. Go switches on the same
 * Kind and EliteState, so that a click does what the button promises. A new kind needs a case in
 * both switches.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>Something that was found in the secret area, with the way to it.</summary>
public sealed class AdventureItem : UIEntry<PGuildAdventure>
{
    const int Always = int.MaxValue;

    [Child("item/icon")]  UISprite icon;
    [Child("item/tips")]  UISprite grade;
    [Child("item/dead")]  SceneObject dead;
    [Child("btn_go")]     Button btn_go;
    [Child("lab_name")]   UILabel lab_name;
    [Child("lab_power")]  UILabel lab_power;
    [Child("lab_shared")] UILabel lab_shared;

    /// <summary>
    /// RestLeft subtracts this in long, so a moment that has passed gives a negative number instead
    /// of wrapping: 100 - 130 is -30.
    /// </summary>
    static int Now => ServerTime.Instance.Timestamp;

    /// <summary>Seconds until the player may fight the guild's boss again.</summary>
    long RestLeft => data.RestsUntil - (long)Now;

    protected override void Init() => btn_go.onClick = _ => Go();

    protected override void Show()
    {
        (icon.grey, dead.Active) = (false, false);
        lab_power.text = btn_go.text = "";
        lab_shared.text = data.shareName != "" && data.Kind is AdventureType.luckyBag or AdventureType.guildCommonBoss
            ? Word("GuildSecretAreaNewView.Sharer", UILabel.Literal(data.shareName)) : "";
        // The two guild bosses set no grade of their own, so one left by an earlier find would
        // stay beside them without this.
        grade.ShowGrade("");
        Highlight(false);
        var monster = data.MonsterRow;
        switch (data.Kind)
        {
            case AdventureType.treasure: ShowThing("icon_baoxiang", "GuildSecretAreaNewView_1800", "GuildSecretAreaNewView_1700"); break;
            case AdventureType.luckyBag: ShowThing("kflb_4", "GuildSecretAreaNewView_1900", "GuildSecretAreaNewView_2000"); break;
            case AdventureType.commonBoss:
                ShowMonster(monster, data.IsCommon ? "" : Word("GuildSecretAreaNewView_2100"), OwnPower("GuildSecretAreaNewView_2300"));
                grade.ShowGrade(data.IsCommon ? Adventures.CommonGrade : Adventures.RareGrade);
                btn_go.text = Word("GuildSecretAreaNewView_2500");
                break;
            case AdventureType.eliteBoss:
                ShowMonster(monster, "", OwnPower("GuildSecretAreaNewView_2200"));
                grade.ShowGrade(Adventures.EliteGrade);
                btn_go.text = Word("GuildSecretAreaNewView_2400");
                break;
            case AdventureType.guildCommonBoss:
                ShowMonster(monster, monster.Warning(), Word("GuildSecretAreaNewView_2600", monster.Power(), monster.PowerColor()));
                btn_go.text = Word("GuildSecretAreaNewView_2700");
                break;
            case AdventureType.guildEliteBoss:
                ShowMonster(monster, monster.Warning(), Word("GuildSecretAreaNewView_2800", monster.Power(), monster.PowerColor()));
                ShowState();
                break;
            // Kind is cast from a plain number, so a value without a member can get here; it
            // leaves the entry blank.
            default: lab_name.text = icon.spriteName = ""; break;
        }

        string OwnPower(string word) => Word("GuildSecretAreaNewView.Power", LanguageManager.GetWord(word), monster.PowerColor(), monster.Power());
    }

    void ShowThing(string sprite, string name, string button)
    {
        icon.SetCommon(sprite);
        (lab_name.text, btn_go.text) = (LanguageManager.GetWord(name), LanguageManager.GetWord(button));
    }

    void ShowMonster(SysMonsterVo? monster, string epithet, string power)
    {
        // Callers build the power text even without a monster row, since the extension methods
        // accept null. It is dropped here, and the name comes out empty.
        icon.ShowHead(monster);
        (lab_name.text, lab_power.text) = (monster.TitleOf(epithet), monster == null ? "" : power);
    }

    void ShowState()
    {
        switch (data.EliteState)
        {
            case GuildEliteState.Open:
                btn_go.text = Word("GuildSecretAreaNewView_2900");
                // Drawn once right away, so that the label does not wait for the first tick.
                ShowRest();
                // At 0 the label still shows a time, and a further tick is needed to blank it at
                // -1. A rest that ended earlier needs no timer.
                if (RestLeft >= 0) Opening.Repeat(1, 1, Always, ShowRest);
                break;
            case GuildEliteState.Crowded:
                (btn_go.text, lab_shared.text) = (Word("GuildSecretAreaNewView_3200"), Crowd);
                break;
            case GuildEliteState.Fallen:
                icon.grey = dead.Active = true;
                (btn_go.text, lab_shared.text) = (Word("GuildSecretAreaNewView_3400"), Word("GuildSecretAreaNewView_3500"));
                break;
        }
    }

    string Crowd => data.FightersNow + Word("GuildSecretAreaNewView_3300");

    void ShowRest()
    {
        long left = RestLeft;
        lab_shared.text = left < 0 ? "" : Word("GuildSecretAreaNewView_3000") + TimeUtil.GetTimeHHMMSS((int)left);
        // The button lights up at 0, which is also when Go lets the player through; at 1 Go still
        // refuses with a message.
        Highlight(left < 1);
    }

    void Highlight(bool on) => GameUtils.SetBtnEffectVisible3(btn_go.Owner.GetOrAdd<UIButton>(), on);

    void Go()
    {
        var monster = data.MonsterRow;
        // A kind or an elite state without a case here makes the click do nothing.
        switch (data.Kind)
        {
            // A treasure is asked for straight from the list, with no view in between.
            case AdventureType.treasure: GuildSecretAreaNewControl.Instance.Sen177_3(data.id, GuildSecretAreaNewControl.CarryOut); break;
            case AdventureType.luckyBag: GuildLuckyBagView.Instance.OpenView(data); break;
            case AdventureType.commonBoss or AdventureType.eliteBoss or AdventureType.guildCommonBoss:
                GuildChallengeView.Instance.OpenView(data, data.Kind, monster);
                break;
            case AdventureType.guildEliteBoss when data.EliteState == GuildEliteState.Open:
                if (RestLeft > 0) MessageManager.Show(Word("GuildSecretAreaNewView_3100"));
                else GuildChallengeView1.Instance.OpenView(data, data.Kind, monster, false);
                break;
            case AdventureType.guildEliteBoss when data.EliteState == GuildEliteState.Crowded: MessageManager.Show(Crowd); break;
            case AdventureType.guildEliteBoss when data.EliteState == GuildEliteState.Fallen:
                // The last argument makes the view show how the fight ended instead of offering
                // one.
                GuildChallengeView1.Instance.OpenView(data, data.Kind, monster, true);
                break;
        }
    }
}

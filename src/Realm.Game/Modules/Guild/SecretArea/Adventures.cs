namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What the numbers of an adventure mean. One that is missing counts as 0.</summary>
public static class Adventures
{
    public const string CommonGrade = "dj_2", RareGrade = "dj_4", EliteGrade = "dj_3_1";

    const string TooStrong = "[DB0606]", Beatable = "[00cc2d]";
    const int RareWidth = 28, GradeWidth = 19, GradeHeight = 22, Medals = 3;
    const int Monster = 0, Common = 1, Hp = 1, Shield = 2, Rest = 3, Fighters = 4, State = 5;

    extension(PGuildAdventure adventure)
    {
        public AdventureType Kind => (AdventureType)adventure.type;

        public SysMonsterVo? MonsterRow => BaseDataMgr.instance.getSysMonsterVo(adventure.Arg(Monster));

        /// <summary>A monster like others of its kind. The rare one gives more.</summary>
        public bool IsCommon => adventure.Arg(Common) != 0;

        public uint HpLeft => adventure.Arg(Hp);
        public uint ShieldLeft => adventure.Arg(Shield);

        /// <summary>Until then the player must rest before the next fight against the guild's boss.</summary>
        public uint RestsUntil => adventure.Arg(Rest);

        public uint FightersNow => adventure.Arg(Fighters);
        public GuildEliteState EliteState => (GuildEliteState)adventure.Arg(State);

        uint Arg(int index) => index < adventure.arg.Count ? adventure.arg[index] : 0;
    }

    /// <summary>What the table advises for a fight against it.</summary>
    public static ulong Power(this SysMonsterVo? monster) => monster?.recommend_power.FirstOrDefault() ?? 0;

    public static bool IsTooStrong(this SysMonsterVo? monster) => MeVo.instance.FightPoint < monster.Power();

    /// <summary>The colour in which its power is written.</summary>
    public static string PowerColor(this SysMonsterVo? monster) => monster.IsTooStrong() ? TooStrong : Beatable;

    /// <param name="epithet">Before its name, with the blank that parts them.</param>
    public static string TitleOf(this SysMonsterVo? monster, string epithet = "") =>
        monster == null ? "" : Word("GuildSecretAreaNewView.Monster", epithet, monster.name, monster.lvl);

    /// <summary>Whoever is weaker than the table advises is warned by its name.</summary>
    public static string Warning(this SysMonsterVo? monster) => monster.IsTooStrong() ? Word("GuildSecretAreaNewView.TooStrong") : "";

    // ---- its picture

    public static void ShowHead(this UISprite icon, SysMonsterVo? monster) =>
        (icon.atlas, icon.spriteName) = (AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas), monster == null ? "" : $"{monster.icon}");

    /// <summary>How rare or strong it is, beside its head; nothing hides it.</summary>
    public static void ShowGrade(this UISprite sprite, string grade)
    {
        sprite.Owner.Active = grade != "";
        if (grade == "") return;
        sprite.SetCommon(grade);
        (sprite.width, sprite.height) = (grade == RareGrade ? RareWidth : GradeWidth, GradeHeight);
    }

    // ---- rankings

    /// <summary>A share in hundredths of a percent.</summary>
    public static string Share(uint share) => $"{share / 100f:N1}%";

    /// <summary>The first three have medals, the others a number.</summary>
    public static void ShowPlace(int place, UISprite medal, UILabel number)
    {
        bool hasMedal = place is > 0 and <= Medals;
        medal.Owner.Active = hasMedal;
        if (hasMedal) medal.spriteName = $"icon_lv{place}";
        number.text = hasMedal ? "" : $"{place}";
    }
}

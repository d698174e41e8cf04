/*
 * Gives each speech moment of two roles its sound ids, its chance in percent and its rest in
 * seconds. The BaseCommand constructor calls InitData, which hands these to Says, so a command is
 * ready as soon as it is created. SpeechMgr later calls Run, which rolls the chance, checks the
 * rest since this command last spoke, picks one id at random and passes it with roleType to
 * SoundMgr. Chance and rest hold per command, but while the sound of one command plays, SpeechMgr
 * starts no other.
 */
namespace Realm.Game.Resources;

public abstract class MagicCommand : BaseCommand
{
    /// <summary>
    /// Run passes this along with the id; the base returns an empty string, so a command derived
    /// straight from BaseCommand would name no folder.
    /// </summary>
    public override string roleType => "Magic";
}

public abstract class AssassinCommand : BaseCommand
{
    public override string roleType => "Assassin";
}

public sealed class MagicContinueMoveDirectionCommand : MagicCommand
{
    /// <summary>
    /// Called from the base constructor, before a constructor body here would run, so the values
    /// must not depend on one. A roll of up to 50 passes, and then 60 seconds must have gone by
    /// since the last line.
    /// </summary>
    public override void InitData() => Says(["20001", "20002"], percent: 50, rest: 60);
}

public sealed class MagicUseSkillAndMonsterOver7Command : MagicCommand
{
    /// <summary>
    /// A failed roll leaves lastRunTime alone, so the next call may roll again at once; the 20
    /// seconds count only from a spoken line.
    /// </summary>
    public override void InitData() => Says(["20003"], percent: 40, rest: 20);
}

public sealed class MagicAttackedAndMonster0to4Command : MagicCommand
{
    public override void InitData() => Says(["20004", "20005"], percent: 20, rest: 30);
}

public sealed class MagicAttackedAndMonster4to7Command : MagicCommand
{
    public override void InitData() => Says(["20006", "20007"], percent: 50, rest: 10);
}

public sealed class MagicAttackedAndHurtOverPercent10Command : MagicCommand
{
    public override void InitData() => Says(["20008", "20009"], percent: 40, rest: 20);
}

public sealed class MagicHPBelowPercent5Command : MagicCommand
{
    public override void InitData() => Says(["20010", "20011"], percent: 100, rest: 30);
}

public sealed class MagicKillBossCommand : MagicCommand
{
    /// <summary>
    /// A rest of 0 puts no wait between two lines, so two calls in a row can both be voiced unless
    /// a sound is still playing.
    /// </summary>
    public override void InitData() => Says(["20012", "20013", "20014", "20015"], percent: 100, rest: 0);
}

public sealed class MagicNormalSkillCycleCommand : MagicCommand
{
    public override void InitData() => Says(["20016"], percent: 100, rest: 60);
}

public sealed class MagicClearanceFailedCommand : MagicCommand
{
    public override void InitData() => Says(["20017"], percent: 100, rest: 60);
}

public sealed class MagicEnterCopyCommand : MagicCommand
{
    public override void InitData() => Says(["20018", "20019"], percent: 100, rest: 0);
}

public sealed class MagicGetBigRewardCommand : MagicCommand
{
    public override void InitData() => Says(["20020", "20021"], percent: 100, rest: 0);
}

public sealed class MagicBeautiCryCommand : MagicCommand
{
    /// <summary>
    /// These ids also belong to the commands for skill use and attacks, yet lastRunTime is kept per
    /// command: a line can come from here while its other command is resting.
    /// </summary>
    public override void InitData() => Says(["20003", "20004", "20005", "20006", "20007"], percent: 100, rest: 0);
}

public sealed class MagicWinCommand : MagicCommand
{
    public override void InitData() => Says(["20022"], percent: 100, rest: 0);
}

public sealed class AssassinEnterCopyCommand : AssassinCommand
{
    public override void InitData() => Says(["30001", "30002", "30003"], percent: 60, rest: 60);
}

public sealed class AssassinAttackedAndMonster0to4Command : AssassinCommand
{
    public override void InitData() => Says(["30004", "30005"], percent: 50, rest: 30);
}

public sealed class AssassinAttackedAndMonster4to7Command : AssassinCommand
{
    public override void InitData() => Says(["30006", "30007"], percent: 20, rest: 10);
}

public sealed class AssassinKillBossCommand : AssassinCommand
{
    public override void InitData() => Says(["30008", "30009", "30010", "30011"], percent: 100, rest: 0);
}

public sealed class AssassinWinCommand : AssassinCommand
{
    public override void InitData() => Says(["30012", "30013"], percent: 100, rest: 0);
}

public sealed class AssassinClearanceFailedCommand : AssassinCommand
{
    public override void InitData() => Says(["30014"], percent: 100, rest: 0);
}

public sealed class AssassinKnockedDownCommand : AssassinCommand
{
    public override void InitData() => Says(["30015", "30016", "30017"], percent: 100, rest: 0);
}

public sealed class AssassinDeadCommand : AssassinCommand
{
    public override void InitData() => Says(["30018"], percent: 100, rest: 0);
}

public sealed class AssassinNormalAttack1Command : AssassinCommand
{
    public override void InitData() => Says(["30019", "30020"], percent: 100, rest: 0);
}

public sealed class AssassinNormalAttack2Command : AssassinCommand
{
    public override void InitData() => Says(["30021", "30022"], percent: 100, rest: 0);
}

public sealed class AssassinNormalAttack3Command : AssassinCommand
{
    public override void InitData() => Says(["30023"], percent: 100, rest: 0);
}

public sealed class AssassinNormalAttack4Command : AssassinCommand
{
    public override void InitData() => Says(["30024", "30025"], percent: 100, rest: 0);
}

public sealed class AssassinSkill1Command : AssassinCommand
{
    public override void InitData() => Says(["30026"], percent: 60, rest: 30);
}

public sealed class AssassinSkill2Command : AssassinCommand
{
    public override void InitData() => Says(["30027", "30028"], percent: 80, rest: 30);
}

public sealed class AssassinSkill3Command : AssassinCommand
{
    public override void InitData() => Says(["30030", "30031"], percent: 60, rest: 30);
}

public sealed class AssassinSkill4Command : AssassinCommand
{
    /// <summary>
    /// Id 30029 sits here and 30030 with the third skill, so ids cannot be worked out from the
    /// skill number.
    /// </summary>
    public override void InitData() => Says(["30029"], percent: 50, rest: 30);
}

namespace Realm.Journeys.FirstHours;

/// <summary>
/// The first evening of somebody who leaves no dungeon to Auto, and so has to drink between the fights. Only a lord may take a second try.
/// </summary>
public sealed class EveningByHand : FirstEvening
{
    const int Tries = 2, Lord = 3;

    readonly Dictionary<string, int> falls = [];

    /// <summary>Who has fallen comes home late.</summary>
    protected override int LongestDelay => 5;

    protected override void FightOn(Func<bool> holds)
    {
        string name = MapParser.Instance.MapVo!.name;
        double began = Platform.Clocks.Game;
        var toll = FightByHand(() => !IsInDungeon || MapControl.Instance.isSceneFightOver || holds() || GuideScriptManager.IsInGuide);
        Picture($"{name} by hand: {Platform.Clocks.Game - began:0} s, least HP {toll.Least}%, {toll.Potions} potions");
        if (!Hero.IsDie) return;
        Require(Nearest() is { MonsterVo.SysMonsterVO.quality: Lord }, $"nobody but the lord of {name} beats a hero of level {Me.Level}");
        falls[name] = falls.GetValueOrDefault(name) + 1;
        Require(falls[name] < Tries, $"the lord of {name} falls in {Tries} tries");
        Opened<CopyFailView>().Button("Revive in town").Tap();
        Arrive(Maps.Town);
    }
}
